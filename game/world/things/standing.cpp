#include "game/world/things/standing.h"

Standing::Standing(const std::string& picture, Vec2 at) {
    centered = false;
    set_position(at);
    look_like(picture);
}

void Standing::look_like(const std::string& picture) {
    texture = Texture::load(picture);
    offset = Vec2(-texture.width() / 2.0, 4 - texture.height()).round();
}
