#include "game/actors/monsters/bosses/tusk.h"

#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void Tusk::_setup() {
    set_cooldown("slash"_id, 0);
    set_cooldown("leap"_id, 2);
    _screams = 0;
    _is_enraged = false;
    lift(0);
}

Vec2 Tusk::_fight(double, Actor* target) {
    if (_in_flight()) {
        _fly();
        return {};
    }
    if (!target)
        return {};
    if (_screams < 3 && life <= max_life * SCREAMS[_screams]) {
        _scream();
        return {};
    }
    if (!_is_enraged && life <= max_life * 0.5)
        _enrage();
    if (Actor* prey = distant_target(target, tiles("leap_min"_id), tiles("leap_max"_id)); prey && is_ready("leap"_id)) {
        _leap(prey->global_position());
        return {};
    }
    if (!in_reach(target, tiles("reach"_id)))
        return chase(target, _speed());
    face(target->global_position());
    if (is_ready("slash"_id))
        _slash(target);
    return {};
}

void Tusk::_scream() {
    _screams++;
    Sfx::play("tusk_screech"_id);
    FxLib::rally(this, arena_radius, {1.0, 0.5, 0.15});
    announce("scream"_id, SCREAM, {.stretch = 3, .shivers = true}, [this] { _call_imps(); });
}

void Tusk::_call_imps() {
    int count = Random::shared().whole(int(prm("wave_min"_id)), int(prm("wave_max"_id)));
    for (int i = 0; i < count; i++) {
        Vec2 hole = arena_point(PI / 4 + i % 4 * PI / 2, 0.9);
        if (Monster* imp = call_minion("imp"_id, hole + Vec2::from_angle(between(0, TAU)) * 10))
            imp->rally_left = 5;
    }
}

void Tusk::_enrage() {
    _is_enraged = true;
    set_tint({1.0, 0.6, 0.5});
    Sfx::play("tusk_roar"_id);
    FxLib::sparks(center(), {0, -1}, 14, PI);
}

void Tusk::_slash(Actor* target) {
    double windup = prm("windup"_id) / _speed();
    Vec2 dir = global_position().direction_to(target->global_position());
    part_raise(windup);
    announce("slash"_id, windup, {.lean = -3}, [this, dir, target = Ref<Actor>(target)] {
        announce("slash"_id, prm("slash_gap"_id), {.lean = -3}, [this, dir, target] {
            set_cooldown("slash"_id, prm("cooldown"_id));
            _hit_once(target, dir, -80);
        });
        _hit_once(target, dir, 60);
    });
}

void Tusk::_hit_once(Actor* target, Vec2 dir, double swing) {
    double reach = tiles("reach"_id);
    anim->kick(8, -2);
    part_swing(swing);
    Sfx::play("tusk_slash"_id);
    FxLib::enemy_cleave(global_position(), dir, reach + radius, radians(50));
    if (target && in_reach(target, reach + 6))
        hit_player(target, prm("damage"_id), 10, dir);
}

void Tusk::_leap(Vec2 to) {
    set_cooldown("leap"_id, prm(_is_enraged ? "leap_cd_rage"_id : "leap_cd"_id));
    _from = global_position();
    _to = to;
    face(to);
    telegraph_circle(to, tiles("leap_radius"_id), prm("leap_warn"_id));
    big_warning("leap"_id);
    announce("leap_warn"_id, CROUCH, {.stretch = -4, .shivers = true}, [this] {
        Sfx::play("tusk_leap"_id);
        go("leap"_id);
    });
    anim->pose("crouch"_id);
}

void Tusk::_fly() {
    double u = std::min(state_t / (prm("leap_warn"_id) - CROUCH), 1.0);
    set_position(_from.lerp(_to, u));
    lift(48 * std::sin(u * PI));
    if (u < 1)
        return;
    double r = tiles("leap_radius"_id);
    Sfx::play("tusk_land"_id);
    GameFeel::shake(0.7);
    FxBoss::tusk_land(_to, r);
    _reset_ai();
    announce("pant"_id, prm("pant"_id), {.pants = true}, nullptr);
    hit_circle(_to, r, prm("leap_damage"_id), tiles("leap_knock"_id));
}

void Tusk::_reset_ai() {
    if (_in_flight())
        set_position(_to);
    lift(0);
    Boss::_reset_ai();
}
