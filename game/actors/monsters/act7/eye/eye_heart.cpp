#include "game/actors/monsters/act7/eye/eye_heart.h"

#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/eye_colors.h"

void EyeHeart::_setup() {
    EyePiece::_setup();
    float_amp = 1;
    _glow = new SoftGlow;
    _glow->color = eye_colors::PALE;
    _glow->radius = 16;
    _glow->strength = 0.4;
    _glow->set_position({0, -12});
    add_child(_glow);
}

Vec2 EyeHeart::_think(double delta, Actor*) {
    _glow->strength = move_toward(_glow->strength, 0.35, 1.5 * delta);
    if ((_beat -= delta) > 0)
        return {};
    _beat = 0.9 - 0.62 * std::clamp(urgency, 0.0, 1.0);
    _glow->strength = 0.8;
    anim->kick(0, 3);
    anim->flash(0.08, {1, 0.6, 0.75});
    if (on_screen())
        Sfx::play("heart_beat"_id, -6 + 4 * urgency);
    return {};
}

void EyeHeart::_burst() {
    Sfx::play("heart_burst"_id);
    FxAtmos::blood(global_position(), 24, 16, last_hit_dir);
    FxLib::blood_mist(center(), 20);
    FxLib::glow(center(), 30, {1, 0.3, 0.4});
    GameFeel::shake(0.4);
}
