#include "game/actors/monsters/bosses/tusk.h"

#include "game/actors/anim/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void Tusk::_setup() {
    _slash_cd = 0;
    _leap_cd = 2;
    _screams = 0;
    _rage = false;
    lift(0);
}

Vec2 Tusk::_fight(double delta, Actor* target) {
    _slash_cd -= delta * _pace();
    _leap_cd -= delta;
    if (state == "slash"_id)
        _slash(target);
    else if (state == "leap_warn"_id) {
        anim->pose_stretch = -4;
        anim->jitter(1, 0.05);
        if (state_t >= CROUCH) {
            anim->pose_stretch = 0;
            Sfx::play("tusk_leap"_id);
            go("leap"_id);
        }
    } else if (state == "leap"_id)
        _leap();
    else if (state == "pant"_id) {
        anim->pose_stretch = int(state_t * 6) % 2 ? 0 : -1;
        if (state_t >= prm("pant"_id, 1))
            _reset_ai();
    } else if (state == "scream"_id) {
        anim->pose_stretch = 3;
        anim->jitter(1, 0.05);
        if (state_t >= SCREAM) {
            _reset_ai();
            _call_imps();
        }
    } else if (target)
        return _choose(target);
    return {};
}

Vec2 Tusk::_choose(Actor* target) {
    if (_screams < 3 && life <= max_life * SCREAMS[_screams]) {
        _screams++;
        Sfx::play("tusk_screech"_id);
        FxLib::rally(this, arena_radius, {1.0, 0.5, 0.15});
        go("scream"_id);
        return {};
    }
    if (!_rage && life <= max_life * 0.5) {
        _rage = true;
        set_tint({1.0, 0.6, 0.5});
        Sfx::play("tusk_roar"_id);
        FxLib::sparks(center(), {0, -1}, 14, PI);
    }
    Vec2 there = target->global_position();
    if (double d = dist_to(target); _leap_cd <= 0 && d >= tiles("leap_min"_id, 3) && d <= tiles("leap_max"_id, 7)) {
        _leap_cd = _rage ? prm("leap_cd_rage"_id, 4) : prm("leap_cd"_id, 6);
        _from = global_position();
        _to = there;
        face(_to);
        telegraph_circle(_to, tiles("leap_radius"_id, 1.5), prm("leap_warn"_id, 0.8));
        big_warning("leap"_id);
        go("leap_warn"_id);
        return {};
    }
    if (!in_reach(target, tiles("reach"_id, 1.3)))
        return chase(target, _pace());
    face(there);
    if (_slash_cd <= 0) {
        _dir = global_position().direction_to(there);
        _slashes = 0;
        part_raise(prm("windup"_id, 0.4) / _pace());
        go("slash"_id);
    }
    return {};
}

void Tusk::_slash(Actor* target) {
    anim->pose_lean = -3;
    if (state_t < prm("windup"_id, 0.4) / _pace() + _slashes * prm("slash_gap"_id, 0.25))
        return;
    double reach = tiles("reach"_id, 1.3);
    bool last = ++_slashes == 2;
    anim->kick(8, -2);
    part_swing(_slashes == 1 ? 60 : -80);
    Sfx::play("tusk_slash"_id);
    FxLib::enemy_cleave(global_position(), _dir, reach + radius, deg(50));
    if (last) {
        _slash_cd = prm("cooldown"_id, 1.6);
        _reset_ai();
    }
    if (target && in_reach(target, reach + 6))
        hit_player(target, prm("damage"_id, 0.06), 10, _dir);
}

void Tusk::_leap() {
    double u = std::min(state_t / (prm("leap_warn"_id, 0.8) - CROUCH), 1.0);
    set_position(_from.lerp(_to, u));
    lift(48 * std::sin(u * PI));
    if (u < 1)
        return;
    double r = tiles("leap_radius"_id, 1.5);
    Sfx::play("tusk_land"_id);
    GameFeel::shake(0.7);
    FxBoss::tusk_land(_to, r);
    _reset_ai();
    go("pant"_id);
    hit_circle(_to, r, prm("leap_damage"_id, 0.18), tiles("leap_knock"_id, 1.5));
}

// They climb out of four holes at the rim of the arena.
void Tusk::_call_imps() {
    int count = Random::shared().whole(int(prm("wave_min"_id, 6)), int(prm("wave_max"_id, 8)));
    for (int i = 0; i < count; i++) {
        Vec2 hole = arena_point(PI / 4 + i % 4 * PI / 2, 0.9);
        if (Monster* imp = call_minion("imp"_id, hole + Vec2::from_angle(between(0, TAU)) * 10))
            imp->rally_left = 5;
    }
}

void Tusk::_reset_ai() {
    if (state == "leap"_id)
        set_position(_to);
    lift(0);
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
}
