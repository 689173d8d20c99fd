#include "game/actors/monsters/ai/melee.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void Melee::_setup() {
    Fighter::_setup();
    if (!flag("rise"_id) || aware)
        return;
    hide_away(true);
    go("buried"_id);
}

Vec2 Melee::_think(double delta, Actor* target) {
    _cd -= delta;
    if (state == "buried"_id) {
        if (aware)
            _rise();
        return {};
    }
    if (state == "rise"_id) {
        double u = std::min(state_t, 1.0);
        anim->pose_stretch = -std::round((body_height - 2) * (1 - u));
        if (int(state_t * 10) % 3 == 0)
            FxLib::dust(global_position(), 1, 6);
        if (u >= 1)
            go("idle"_id);
        return {};
    }
    if (!aware && flag("rise"_id) && state == "idle"_id)
        return {};
    return _fight(delta, target);
}

void Melee::_rise() {
    hide_away(false);
    anim->pose_stretch = -(body_height - 2);
    go("rise"_id);
    Sfx::play("zombie_rise"_id, -2);
    FxLib::dust_ring(global_position(), 10, 4, 50);
    std::vector<Vec2> chips;
    for (int i = FxLib::n(6); i > 0; i--)
        chips.push_back(Vec2::from_angle(between(0, TAU)) * between(2, 8));
    FxLib::rocks(global_position(), chips, {}, 0.6);
}

void Melee::_reset_ai() {
    if (state != "buried"_id)
        Monster::_reset_ai();
}

// While the monster is buried, draws a small heap of earth with a piece of bone sticking out.
void Melee::_draw_overlay(Canvas& canvas) {
    if (state != "buried"_id)
        return;
    canvas.rect({-6, -1, 12, 2}, {0.27, 0.2, 0.14});
    canvas.rect({-4, -2, 8, 1}, {0.36, 0.28, 0.2});
    canvas.rect({1, -3, 1, 1}, {0.72, 0.76, 0.62});
}
