#include "game/world/things/standing_sprite.h"

StandingSprite::StandingSprite(const std::string& picture, Vec2 at) {
    centered = false;
    set_position(at);
    set_image(picture);
}

void StandingSprite::set_image(const std::string& picture) {
    texture = Texture::load(picture);
    offset = Vec2(-texture.width() / 2.0, 4 - texture.height()).round();
}
