#include "game/actors/monsters/bosses/gravedigger.h"

#include "game/actors/anim/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void Gravedigger::_setup() {
    _bolt_cd = 1.5;
    _chant_cd = prm("raise_cd"_id, 12) * 0.5;
    _burrow_cd = prm("burrow_cd"_id, 10);
    _hugged = 0;
    _escorted = false;
}

void Gravedigger::_on_notice() {
    Sfx::play("gravedigger_laugh"_id);
    if (std::exchange(_escorted, true))
        return;
    for (int side : {-20, 20})
        call_minion("skeleton"_id, global_position() + Vec2(side, 16));
}

Vec2 Gravedigger::_fight(double delta, Actor* target) {
    _bolt_cd -= delta;
    _chant_cd -= delta;
    _burrow_cd -= delta;
    if (state == "idle"_id || state == "shovel"_id || state == "breath"_id)
        _hugged = target && dist_to(target) <= tiles("shovel_reach"_id, 1.5) + radius ? _hugged + delta : 0;
    if (state == "tunnel"_id)
        return _tunnel(target);
    if (state == "rise_warn"_id)
        return _come_up(delta);
    if (state == "bolt"_id) {
        if (state_t >= prm("bolt_windup"_id, 0.4))
            _throw_bones(target);
    } else if (state == "shovel"_id) {
        anim->pose_lean = -4;
        if (state_t >= prm("shovel_windup"_id, 0.5)) {
            _reset_ai();
            anim->kick(8, -2);
            part_swing(80);
            Sfx::play("shovel_swing"_id);
            go("breath"_id);                // now it is the turn of who stepped aside
            swing(_dir, tiles("shovel_reach"_id, 1.5) + radius, PI / 4, prm("shovel_damage"_id, 0.07), 16);
        }
    } else if (state == "chant"_id) {
        anim->jitter(1, 0.05);
        if (int(state_t * 8) % 2 == 0 && int((state_t - delta) * 8) % 2)
            FxLib::glow(hand_pos(), 10, SOUL);
        if (state_t >= prm("chant"_id, 1.5))
            _raise_dead();
    } else if (state == "sink"_id) {
        anim->pose_stretch = -std::round((body_height - 2) * std::min(state_t / SINK, 1.0));
        if (state_t >= SINK) {
            anim->pose_stretch = 0;
            hide_away(true);
            invulnerable = true;
            Sfx::play("burrow_move"_id);
            go("tunnel"_id);
        }
    } else if (state == "breath"_id) {
        if (state_t >= prm("shovel_rest"_id, 0.5))
            go("idle"_id);
    } else if (state == "daze"_id) {
        anim->pose_lean = -2;
        if (state_t >= prm("daze"_id, 1.5))
            _reset_ai();
    } else if (target)
        return _choose(target);
    return {};
}

Vec2 Gravedigger::_choose(Actor* target) {
    double reach = tiles("shovel_reach"_id, 1.5);
    if (_burrow_cd <= 0 || _hugged >= HUG) {
        _start_burrow();
        return {};
    }
    if (_chant_cd <= 0) {
        Sfx::play("chant"_id);
        part_raise(0.3, -130);
        go("chant"_id);
        return {};
    }
    face(target->global_position());
    if (in_reach(target, reach)) {
        double windup = prm("shovel_windup"_id, 0.5);
        _dir = global_position().direction_to(target->global_position());
        telegraph_cone(_dir, reach + radius, PI / 4, windup);
        part_raise(windup, -130);
        go("shovel"_id);
        return {};
    }
    if (_bolt_cd <= 0 && on_screen()) {
        part_aim(global_position().direction_to(target->global_position()), 0.2);
        go("bolt"_id);
        return {};
    }
    return keep_distance(target, tiles("keep_near"_id, 4), tiles("keep_far"_id, 6));
}

void Gravedigger::_throw_bones(Actor* target) {
    _bolt_cd = prm("bolt_cd"_id, 2.5);
    _reset_ai();
    if (!target)
        return;
    anim->kick(4);
    Sfx::play("bone_bolt"_id);
    Vec2 aim = global_position().direction_to(target->global_position());
    for (int side : {-1, 0, 1})
        shoot("bone"_id, aim.rotated(deg(side * prm("bolt_spread"_id, 15))), prm("bolt_speed"_id, 5), prm("bolt_range"_id, 8),
              prm("damage"_id, 0.05), 30, "bolt"_id);
}

void Gravedigger::_raise_dead() {
    _chant_cd = prm("raise_cd"_id, 12);
    _reset_ai();
    Sfx::play("revive"_id);
    GameFeel::flash(SOUL, 0.12);
    for (int i = Random::shared().whole(int(prm("raise_min"_id, 3)), int(prm("raise_max"_id, 4))); i > 0; i--) {
        Vec2 grave = arena_point(between(0, TAU), between(0.4, 0.9));
        FxLib::glow(grave, 18, SOUL, true);
        call_minion("zombie"_id, grave, int(prm("raise_cap"_id, 6)));
    }
    for (Monster* fallen : nearby_monsters(tiles("raise_range"_id, 6), true))
        if (fallen->can_revive())
            fallen->revive();
}

void Gravedigger::_on_damaged(double damage, bool crit, Vec2 from) {
    Boss::_on_damaged(damage, crit, from);
    if (state != "chant"_id || life <= 0)
        return;
    _chant_cd = prm("raise_retry"_id, 4);
    anim->flash(0.15, SOUL);
    FxLib::sparks(center(), from.direction_to(global_position()), 8);
    Combat::damage_text(global_position() - Vec2(0, body_height + 10), "打断", SOUL);
    part_rest();
    _reset_ai();
}

void Gravedigger::_start_burrow() {
    _burrow_cd = prm("burrow_cd"_id, 10);
    _hugged = 0;
    Sfx::play("burrow_down"_id);
    FxLib::dust_ring(global_position(), 12);
    go("sink"_id);
}

Vec2 Gravedigger::_tunnel(Actor* target) {
    if (int(state_t * 12) % 2 == 0)
        FxLib::dust(global_position(), 1, 6);
    if (!target) {
        _burst = global_position();
    } else {
        if (state_t < prm("burrow_chase"_id, 3) && dist_to(target) > TILE / 2)
            return dir_to(target->global_position()) * tiles("burrow_speed"_id, 3.5);
        _burst = target->global_position();
    }
    telegraph_circle(_burst, tiles("burrow_radius"_id, 1.5), prm("burrow_warn"_id, 1));
    big_warning("burrow"_id);
    go("rise_warn"_id);
    return {};
}

// He comes up in the middle of the circle, however far he still has to dig.
Vec2 Gravedigger::_come_up(double delta) {
    double left = prm("burrow_warn"_id, 1) - state_t, way = global_position().distance_to(_burst);
    if (left > 0)
        return global_position().direction_to(_burst) * (way / std::max(left, delta));
    double r = tiles("burrow_radius"_id, 1.5), rest = prm("daze"_id, 1.5);
    set_position(_burst);
    _reset_ai();
    Sfx::play("burrow_burst"_id);
    GameFeel::shake(0.6);
    FxLib::enemy_slam(_burst, r);
    FxBoss::grave_burst(_burst, r);
    apply_vulnerable(0.5, rest);
    go("daze"_id);
    for (Actor* friend_ : friends_in(_burst, r)) {
        hit_player(friend_, prm("burrow_damage"_id, 0.2), 12);
        friend_->launch(160);
    }
    return {};
}

void Gravedigger::_reset_ai() {
    if (hidden)
        hide_away(false);
    invulnerable = false;
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
}

// A heap of earth that moves with him.
void Gravedigger::_draw_overlay(Canvas& canvas) {
    if (!hidden)
        return;
    canvas.set_transform({0, int(_clock * 4) % 2 ? 0 : -1}, 0, {1, 0.5});
    canvas.circle({}, 9, {0.32, 0.24, 0.16}, 20);
    canvas.circle({-2, -4}, 5, {0.45, 0.35, 0.24}, 16);
}
