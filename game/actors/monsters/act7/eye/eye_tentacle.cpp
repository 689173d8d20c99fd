#include "game/actors/monsters/act7/eye/eye_tentacle.h"

#include "game/actors/monsters/stage_boss.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"

void EyeTentacle::_setup() {
    EyePiece::_setup();
    _sway = between(0, TAU);
    tween("size"_id)
        .to(
            0.16, [this](double t) { bob->set_scale(Vec2(1, 1.15 * t)); }, Ease::OUT_QUAD)
        .to(0.12, [this](double t) { bob->set_scale(Vec2(1, 1.15 - 0.15 * t)); });
}

Vec2 EyeTentacle::_think(double delta, Actor* target) {
    double r = tiles("reach"_id);
    _sway += 2.2 * delta;
    _rest -= delta;
    if (state == "slap"_id) {
        anim->pose_lean = -3;
        if (state_t >= prm("windup"_id))
            _slap();
        return {};
    }
    anim->pose_lean = std::round(2 * std::sin(_sway));
    auto* lord = static_cast<StageBoss*>(eye.get());
    if (!target || _rest > 0 || (lord && (lord->casting == "dark"_id || lord->casting == "gaze"_id)) ||
        friends_in(global_position(), r).empty())
        return {};
    face(target->global_position());
    telegraph_circle(global_position(), r, prm("windup"_id));
    go("slap"_id);
    return {};
}

void EyeTentacle::_slap() {
    double r = tiles("reach"_id);
    _rest = prm("cooldown"_id);
    _reset_ai();
    anim->kick(6, -8);
    Sfx::play("swing_heavy"_id, -4);
    Sfx::play("tentacle_slap"_id, -2);
    FxLib::dust_ring(global_position(), 12, 10, r);
    FxArt::cracks(global_position(), "stone"_id, 0.8 * r, 5);
    GameFeel::shake(0.2);
    hit_circle(global_position(), r, prm("damage"_id), 14);
}

void EyeTentacle::_burst() {
    Sfx::play("tentacle_die"_id);
    FxAtmos::blood(global_position(), 20, 10, last_hit_dir);
    FxLib::blood_mist(center(), 10);
}

void EyeTentacle::_withdraw() { FxLib::dust(global_position(), 6); }
