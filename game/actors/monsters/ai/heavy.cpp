#include "game/actors/monsters/ai/heavy.h"

#include "game/bodies/body_animator.h"
#include "game/combat/water_wave.h"
#include "game/fx/fx_lib.h"

void Heavy::_setup() {
    _chained = flag("chained"_id) && !aware;
    if (_chained)
        go("chained"_id);
    _punches = 0;
    _next_big = def.id("first_big"_id, "sweep"_id);
}

Vec2 Heavy::_think(double delta, Actor* target) {
    _cd -= delta;
    if (_chained && state != "break"_id) {
        if (aware) {
            anim->pose_stretch = 3;
            sound("sfx_notice"_id);
            go("break"_id);
        }
        return {};
    }
    if (state == "break"_id)
        _break_free();
    else if (state == "punch"_id)
        _punch(target);
    else if (state == "sweep"_id)
        _sweep(target);
    else if (state == "slam"_id)
        _slam(target);
    else if (state == "recover"_id) {
        anim->pose_stretch = int(state_t * 3) % 2 ? 0 : -1;
        if (state_t >= prm("recover"_id, 1.2)) {
            anim->pose_stretch = 0;
            go("idle"_id);
        }
    } else if (aware && target) {
        if (_punches >= 2 && dist_to(target) <= tiles("sweep_radius"_id, 2) * 0.8 + radius) {
            _start_big(target);
            return {};
        }
        if (!in_reach(target, tiles("punch_reach"_id, 1.2)))
            return chase(target);
        face(target->global_position());
        if (_cd <= 0) {
            _dir = global_position().direction_to(target->global_position());
            go("punch"_id);
        }
    }
    return {};
}

void Heavy::_break_free() {
    anim->jitter(2, 0.05);
    if (state_t < 1)
        return;
    _chained = false;
    anim->pose_stretch = 0;
    anim->kick(-4, -3);
    FxLib::chains_break(global_position());
    go("idle"_id);
}

void Heavy::_punch(Actor* target) {
    anim->pose_lean = -3;
    if (state_t < prm("punch_windup"_id, 0.35))
        return;
    anim->pose_lean = 0;
    anim->kick(7, -2);
    sound("sfx_attack"_id, -2);
    FxLib::dust(global_position() + _dir * 20, 6, 6, _dir);
    _punches++;
    _cd = 0.9 / attack_speed;
    go("idle"_id);
    if (target && in_reach(target, tiles("punch_reach"_id, 1.2) + 6))
        hit_player(target, prm("punch_damage"_id, 0.06), 16, _dir);
}

void Heavy::_start_big(Actor* target) {
    _punches = 0;
    _dir = global_position().direction_to(target->global_position());
    face(target->global_position());
    bool sweep = _next_big == "sweep"_id;
    _next_big = sweep ? "slam"_id : "sweep"_id;
    if (sweep)
        telegraph_cone(_dir, tiles("sweep_radius"_id, 2), radians(prm("sweep_angle"_id, 80) / 2),
                       prm("sweep_warn"_id, 0.8));
    else
        telegraph_circle(global_position(), tiles("slam_radius"_id, 2), prm("slam_warn"_id, 1));
    go(sweep ? "sweep"_id : "slam"_id);
    if (sweep)
        anim->pose("crouch"_id);
}

void Heavy::_sweep(Actor* target) {
    double warn = prm("sweep_warn"_id, 0.8), r = tiles("sweep_radius"_id, 2),
           half = radians(prm("sweep_angle"_id, 80) / 2);
    anim->pose_lean = std::round(-4 * std::min(state_t / warn, 1.0));
    if (state_t < warn)
        return;
    anim->pose_lean = 0;
    anim->kick(8, -3);
    FxLib::enemy_cleave(global_position(), _dir, r, half);
    go("recover"_id);
    if (target && dist_to(target) <= r + target->radius &&
        std::fabs(_dir.angle_to(target->global_position() - global_position())) <= half + cone_margin(r))
        hit_player(target, prm("sweep_damage"_id, 0.12), 32, _dir);
}

void Heavy::_slam(Actor* target) {
    double warn = prm("slam_warn"_id, 1), r = tiles("slam_radius"_id, 2);
    anim->pose_stretch = std::round(4 * std::min(state_t / warn, 1.0));
    if (state_t < warn)
        return;
    anim->pose_stretch = 0;
    anim->kick(1, -6);
    FxLib::enemy_slam(global_position(), r);
    if (flag("slam_wave"_id))
        _send_wave();
    go("recover"_id);
    if (target && dist_to(target) <= r + target->radius)
        hit_player(target, prm("slam_damage"_id, 0.15), 28);
}

void Heavy::_send_wave() {
    double r = tiles("slam_radius"_id, 2);
    auto* wave = new WaterWave;
    wave->level = level;
    wave->r0 = r;
    wave->r1 = tiles("wave_radius"_id, 6);
    wave->speed = tiles("wave_speed"_id, 4);
    wave->damage_ratio = prm("wave_damage"_id, 0.08) * damage_mult;
    wave->set_slow(def.list("wave_slow"_id));
    wave->fire = def.id("wave_style"_id) == "fire"_id;
    Combat::add_ground(wave, global_position());
    if (wave->fire)
        FxLib::fire_burst(global_position(), r);
    else
        FxLib::splash(global_position(), 1.6);
}

void Heavy::_reset_ai() {
    anim->pose_lean = anim->pose_stretch = 0;
    go(_chained ? "chained"_id : "idle"_id);
}

// While the giant is chained, draws a chain from each of its shoulders to a block in the ground.
void Heavy::_draw_overlay(Canvas& canvas) {
    if (!_chained)
        return;
    for (int side : {-1, 1}) {
        Vec2 from(10 * side, -14), to(30 * side, 4);
        for (int i = 0; i < 9; i++)
            canvas.rect({from.lerp(to, i / 8.0).round() - Vec2(1, 1), {4, 4}}, {0.08, 0.08, 0.1});
        for (int i = 0; i < 9; i++)
            canvas.rect({from.lerp(to, i / 8.0).round(), {2, 2}},
                        i % 2 ? Color(0.5, 0.51, 0.57) : Color(0.8, 0.82, 0.88));
        canvas.rect({to - Vec2(3, 2), {7, 5}}, {0.2, 0.19, 0.21});
        canvas.rect({to - Vec2(3, 2), {7, 1}}, {0.42, 0.41, 0.44});
    }
}
