#include "game/actors/monsters/ai/burrower.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"

void Burrower::_setup() {
    Fighter::_setup();
    _wait = between(0, 1);
    _go_under();
}

void Burrower::_go_under() {
    _chase_t = 0;
    anim->pose_stretch = 0;
    hide_away(true);
    go("hide"_id);
}

Vec2 Burrower::_think(double delta, Actor* target) {
    _cd -= delta;
    _wait -= delta;
    if (state == "hide"_id)
        return _dig(delta, target);
    if (state == "warn"_id) {
        if (int(state_t * 10) % 2 == 0)
            FxLib::dust(global_position(), 1, 8);
        if (state_t >= prm("warn"_id, 0.8))
            _erupt(target);
        return {};
    }
    double sunk = -(body_height - 2);
    if (state == "rise"_id) {
        anim->pose_stretch = std::round(sunk * (1 - std::min(state_t / RISE, 1.0)));
        if (state_t >= RISE)
            go("recover"_id);
        return {};
    }
    if (state == "sink"_id) {
        anim->pose_stretch = std::round(sunk * std::min(state_t / SINK, 1.0));
        if (state_t >= SINK) {
            _wait = between(0.8, 1.6);
            _go_under();
        }
        return {};
    }
    _surface_t += delta;
    if (_continue_attack(target))
        return {};
    if (_surface_t >= prm("surface_time"_id, 5) || !aware || !target) {
        FxLib::dust_ring(global_position(), 10);
        go("sink"_id);
        return {};
    }
    return _attack_in_reach(target) ? Vec2() : chase(target);
}

Vec2 Burrower::_dig(double delta, Actor* target) {
    if (!aware || !target)
        return {};
    _chase_t += delta;
    _dust_in -= delta;
    if (_dust_in <= 0) {
        _dust_in = 0.2;
        FxLib::dust(global_position(), 1, 5);
    }
    bool near = dist_to(target) <= tiles("erupt_range"_id, 1.5) || _chase_t >= prm("chase"_id, 3.5);
    if (_wait <= 0 && near && on_screen() && _warn())
        return {};
    return dir_to(target->global_position()) * tiles("dig"_id, 3);
}

bool Burrower::_warn() {
    if (!take_turn("burrower_eruption"_id, ERUPT_GAP_MS))
        return false;
    double r = tiles("erupt_radius"_id, 1.3), warn = prm("warn"_id, 0.8);
    Sfx::play("burrow_rumble"_id, -4, 0.1);
    telegraph_circle(global_position(), r, warn);
    parts::Cracks cracks{.radius = r * 0.8, .count = 5, .hold = warn};
    if (elem_of() == "fire"_id)
        cracks.color = FxLib::EMBER, cracks.edge = FxLib::EMBER_DARK;
    parts::cracks(global_position(), cracks);
    go("warn"_id);
    return true;
}

void Burrower::_erupt(Actor* target) {
    double r = tiles("erupt_radius"_id, 1.3);
    hide_away(false);
    anim->pose_stretch = -(body_height - 2);
    sound("sfx_notice"_id, -3);
    FxLib::dust_ring(global_position(), 12, 6, 70);
    FxLib::sparks(global_position(), {0, -1}, 10);
    _surface_t = 0;
    _cd = prm("cooldown"_id, _attack.cooldown) * 0.6;
    go("rise"_id);
    if (target && dist_to(target) <= r + target->radius)
        hit_player(target, prm("erupt_damage"_id, 0.09), 14);
}

void Burrower::stun(double seconds) {
    if (!_moves_through_ground())
        Fighter::stun(seconds);
}

void Burrower::fear(double seconds, Vec2 from) {
    if (!_moves_through_ground())
        Fighter::fear(seconds, from);
}

void Burrower::_reset_ai() {
    if (hidden)
        return go("hide"_id);
    Monster::_reset_ai();
}
