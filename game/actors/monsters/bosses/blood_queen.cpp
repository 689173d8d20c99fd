#include "game/actors/monsters/bosses/blood_queen.h"

#include "game/actors/anim/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void BloodQueen::_setup() {
    phase = echo ? 2 : 1;
    _sweep_cd = 1;
    _arc_cd = 2;
    _rain_cd = echo ? 2.5 : 3;
    _charge_cd = echo ? 4 : 5;
    _imps_called = invulnerable = false;
    hover = 8;
    float_amp = 2;
    walks = false;
}

void BloodQueen::_on_notice() {
    Sfx::play("queen_laugh"_id);
}

Vec2 BloodQueen::_fight(double delta, Actor* target) {
    _sweep_cd -= delta;
    _arc_cd -= delta;
    _rain_cd -= delta;
    _charge_cd -= delta;
    if (state == "charge"_id)
        return _charge(delta);
    if (state == "sweep"_id) {
        anim->pose_lean = -4;
        if (state_t >= prm("sweep_warn"_id, 0.6)) {
            _sweep_cd = phase == 2 ? prm("sweep_cd2"_id, 2) : prm("sweep_cd"_id, 3);
            _reset_ai();
            anim->kick(8, -2);
            part_swing(80);
            Sfx::play("queen_slash"_id);
            swing(_dir, tiles("sweep_radius"_id, 2.5) + radius, deg(prm("sweep_angle"_id, 100) / 2), prm("damage"_id, 0.1), 20);
        }
    } else if (state == "arc"_id) {
        if (state_t >= ARC_WINDUP)
            _throw_arc(target);
    } else if (state == "scream"_id) {
        anim->jitter(1, 0.05);
        if (state_t >= SCREAM) {
            invulnerable = false;
            go("idle"_id);
        }
    } else if (state == "rain"_id) {
        anim->pose_stretch = 2;
        if (state_t >= prm("rain_warn"_id, 1)) {
            double r = tiles("rain_radius"_id, 1.2);
            _reset_ai();
            GameFeel::shake(0.5);
            for (Vec2 spot : strike_spots(r, prm("rain_damage"_id, 0.3))) {
                FxLib::glow(spot, r, {0.9, 0.1, 0.15}, true);
                FxBoss::blood_rain(spot, r);
            }
        }
    } else if (state == "charge_warn"_id) {
        anim->pose_lean = -4;
        if (state_t >= prm("charge_warn"_id, 0.8)) {
            anim->pose_lean = 4;
            Sfx::play("queen_charge"_id);
            start_run(_dir, tiles("charge_len"_id, 12));
            _trail_at = run_left();
            go("charge"_id);
        }
    } else if (state == "dizzy"_id) {
        anim->pose_lean = int(state_t * 4) % 2 ? -2 : 2;
        if (state_t >= DIZZY)
            _reset_ai();
    } else if (target)
        return _choose(target);
    return {};
}

Vec2 BloodQueen::_choose(Actor* target) {
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    double d = dist_to(target);
    face(there);
    if (phase == 1 && life <= max_life * 0.5) {
        _start_phase_2();
        return {};
    }
    if (phase == 1 && !_imps_called && life <= max_life * IMPS_AT)
        _call_imps();
    if (phase == 2 && _rain_cd <= 0) {
        _start_rain(target);
        return {};
    }
    if (phase == 2 && _charge_cd <= 0 && d > 2.5 * TILE) {
        _start_charge(toward);
        return {};
    }
    double reach = tiles("sweep_radius"_id, 2.5);
    if (d <= reach * 0.8 + radius) {
        if (_sweep_cd <= 0) {
            double warn = prm("sweep_warn"_id, 0.6);
            _dir = toward;
            telegraph_cone(_dir, reach + radius, deg(prm("sweep_angle"_id, 100) / 2), warn);
            part_raise(warn, -130);
            go("sweep"_id);
        }
        return {};
    }
    if (_arc_cd <= 0 && d > tiles("arc_min"_id, 4)) {
        part_raise(ARC_WINDUP);
        go("arc"_id);
        return {};
    }
    return chase(target);
}

void BloodQueen::_start_phase_2() {
    phase = 2;
    invulnerable = true;
    clear_telegraphs();
    go("scream"_id);
    set_tint({1.0, 0.75, 0.75});
    Sfx::play("queen_scream"_id);
    GameFeel::shake(1);
    GameFeel::flash({0.9, 0.1, 0.1}, 0.35);
    _rain_cd = 2.5;
    _charge_cd = 6;
    double push = tiles("scream_push"_id, 3);
    FxLib::rally(this, push + radius, {0.9, 0.1, 0.15});
    FxLib::blood_mist(center(), 24);
    hit_circle(global_position(), push + radius, prm("scream_damage"_id, 0.05), push);
}

void BloodQueen::_call_imps() {
    _imps_called = true;
    Sfx::play("queen_laugh"_id);
    for (int i = 0; i < 4; i++) {
        Vec2 at = arena_point(PI / 4 + i * PI / 2, 0.85);
        auto* pool = new BloodPool;         // only to be seen
        pool->radius = 16;
        pool->duration = 2;
        pool->damage_ratio = pool->heal_ratio = 0;
        Combat::add_ground(pool, at);
        call_minion("imp"_id, at);
    }
}

void BloodQueen::_start_rain(Actor* target) {
    _rain_cd = prm("rain_cd"_id, 8) * (echo ? 0.8 : 1);
    double more = echo ? ECHO_RAIN : 1;
    int count = int(Random::shared().whole(int(prm("rain_min"_id, 8)), int(prm("rain_max"_id, 10))) * more);
    std::vector<Vec2> spots{target->global_position()};
    while (int(spots.size()) < count)
        spots.push_back(arena_point(between(0, TAU), std::sqrt(between(0, 1)) * 0.9));
    mark_spots(spots, tiles("rain_radius"_id, 1.2), prm("rain_warn"_id, 1));
    Sfx::play("blood_rain"_id);
    big_warning("rain"_id);
    go("rain"_id);
}

void BloodQueen::_start_charge(Vec2 dir) {
    _charge_cd = prm("charge_cd"_id, 7);
    _dir = dir;
    telegraph_line(_dir, tiles("charge_len"_id, 12), 2 * radius + 8, prm("charge_warn"_id, 0.8));
    big_warning("charge"_id);
    go("charge_warn"_id);
}

Vec2 BloodQueen::_charge(double delta) {
    double speed = tiles("charge_speed"_id, 14);
    switch (run(delta, speed, prm("charge_damage"_id, 0.35), 1.5 * TILE)) {
    case RUNS:
        if (echo && _trail_at - run_left() >= ECHO_TRAIL_STEP * TILE) {
            _trail_at = run_left();
            echo_trail(global_position());
        }
        return run_dir() * speed;
    case DONE:
        _reset_ai();
        return {};
    case WALL:
        break;
    }
    _reset_ai();
    Sfx::play("queen_stun"_id);
    GameFeel::shake(1);
    FxLib::dust_ring(global_position() + run_dir() * radius, 14);
    apply_vulnerable(0.5, DIZZY);
    go("dizzy"_id);
    return {};
}

void BloodQueen::_throw_arc(Actor* target) {
    _arc_cd = prm("arc_cd"_id, 3);
    _reset_ai();
    if (!target)
        return;
    part_swing(60);
    Sfx::play("queen_slash"_id);
    shoot("blood"_id, global_position().direction_to(target->global_position()), prm("arc_speed"_id, 6), 10, prm("damage"_id, 0.1), 20);
}

// The scream always runs its time: she can't be hurt until it is over.
void BloodQueen::_reset_ai() {
    end_run();
    anim->pose_lean = anim->pose_stretch = 0;
    if (state != "scream"_id)
        go("idle"_id);
}
