#include "game/world/things/prop_sprite.h"

#include "game/combat/combat.h"

void PropSprite::_ready() {
    if (!fade)
        set_mode(DISABLED);            // most things never change
}

void PropSprite::_frame(double delta) {
    double wanted = 1;
    if (Actor* hero = Combat::player.get()) {
        Vec2 d = hero->global_position() - global_position();
        if (d.y > -height + 6 && d.y < -2 && std::abs(d.x) < half_w - 2)
            wanted = 0.45;
    }
    modulate.a = float(move_toward(modulate.a, wanted, 4 * delta));
}
