#include "game/actors/monsters/bosses/gravedigger.h"

#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void Gravedigger::_setup() {
    set_cooldown("bolt"_id, 1.5);
    set_cooldown("chant"_id, prm("raise_cd"_id) * 0.5);
    set_cooldown("burrow"_id, prm("burrow_cd"_id));
    _crowded_time = 0;
    _escort_called = false;
}

void Gravedigger::_on_notice() {
    Sfx::play("gravedigger_laugh"_id);
    if (std::exchange(_escort_called, true))
        return;
    for (int side : {-20, 20})
        call_minion("skeleton"_id, global_position() + Vec2(side, 16));
}

Vec2 Gravedigger::_fight(double delta, Actor* target) {
    if (state == "tunnel"_id)
        return _tunnel(target);
    if (state == "rise_warn"_id)
        return _come_up(delta);
    if (!target)
        return {};
    double reach = tiles("shovel_reach"_id);
    _crowded_time = dist_to(target) <= reach + radius ? _crowded_time + delta : 0;
    face(target->global_position());
    if (is_ready("burrow"_id) || _crowded_time >= MAX_CROWDED)
        _dig_in();
    else if (is_ready("chant"_id))
        _chant();
    else if (in_reach(target, reach))
        _swing_shovel(target);
    else if (is_ready("bolt"_id) && on_screen())
        _throw_bones(target);
    else
        return keep_distance(target, tiles("keep_near"_id), tiles("keep_far"_id));
    return {};
}

void Gravedigger::_throw_bones(Actor* target) {
    part_aim(global_position().direction_to(target->global_position()), 0.2);
    announce("bolt"_id, prm("bolt_windup"_id), {}, [this, target = Ref<Actor>(target)] {
        set_cooldown("bolt"_id, prm("bolt_cd"_id));
        if (!target)
            return;
        anim->kick(4);
        Sfx::play("bone_bolt"_id);
        Vec2 aim = global_position().direction_to(target->global_position());
        for (int side : {-1, 0, 1})
            shoot("bone"_id, aim.rotated(radians(side * prm("bolt_spread"_id))), prm("bolt_speed"_id),
                  prm("bolt_range"_id), prm("damage"_id), 30, "bolt"_id);
    });
}

void Gravedigger::_swing_shovel(Actor* target) {
    double reach = tiles("shovel_reach"_id) + radius, windup = prm("shovel_windup"_id);
    Vec2 dir = global_position().direction_to(target->global_position());
    telegraph_cone(dir, reach, PI / 4, windup);
    part_raise(windup, -130);
    announce("shovel"_id, windup, {.lean = -4}, [=, this] {
        anim->kick(8, -2);
        part_swing(80);
        Sfx::play("shovel_swing"_id);
        announce("breath"_id, prm("shovel_rest"_id), {}, nullptr);  // a pause, in which the hero can attack
        swing(dir, reach, PI / 4, prm("shovel_damage"_id), 16);
    });
}

void Gravedigger::_chant() {
    Sfx::play("chant"_id);
    part_raise(0.3, -130);
    announce("chant"_id, prm("chant"_id), {.shivers = true}, [this] { _raise_dead(); });
}

void Gravedigger::_raise_dead() {
    set_cooldown("chant"_id, prm("raise_cd"_id));
    Sfx::play("revive"_id);
    GameFeel::flash(SOUL, 0.12);
    for (int i = Random::shared().whole(int(prm("raise_min"_id)), int(prm("raise_max"_id))); i > 0; i--) {
        Vec2 grave = arena_point(between(0, TAU), between(0.4, 0.9));
        FxLib::glow(grave, 18, SOUL, true);
        call_minion("zombie"_id, grave, int(prm("raise_cap"_id)));
    }
    for (Monster* fallen : nearby_monsters(tiles("raise_range"_id), true))
        if (fallen->can_revive())
            fallen->revive();
}

void Gravedigger::_on_damaged(double damage, const Hit& hit) {
    Boss::_on_damaged(damage, hit);
    if (state != "chant"_id || life <= 0)
        return;
    set_cooldown("chant"_id, prm("raise_retry"_id));
    anim->flash(0.15, SOUL);
    FxLib::sparks(center(), hit.from.direction_to(global_position()), 8);
    Combat::damage_text(global_position() - Vec2(0, body_height + 10), "打断", SOUL);
    part_rest();
    _reset_ai();
}

void Gravedigger::_dig_in() {
    set_cooldown("burrow"_id, prm("burrow_cd"_id));
    _crowded_time = 0;
    Sfx::play("burrow_down"_id);
    FxLib::dust_ring(global_position(), 12);
    announce("sink"_id, SINK, {.stretch = 2 - body_height, .slowly = true}, [this] {
        hide_away(true);
        invulnerable = true;
        Sfx::play("burrow_move"_id);
        go("tunnel"_id);
    });
}

Vec2 Gravedigger::_tunnel(Actor* target) {
    _exit_point = global_position();
    if (target) {
        if (state_t < prm("burrow_chase"_id) && dist_to(target) > TILE / 2)
            return dir_to(target->global_position()) * tiles("burrow_speed"_id);
        _exit_point = target->global_position();
    }
    telegraph_circle(_exit_point, tiles("burrow_radius"_id), prm("burrow_warn"_id));
    big_warning("burrow"_id);
    go("rise_warn"_id);
    return {};
}

// Moves the boss under the ground to the middle of the marked circle, so fast that he is there when the warning ends.
// Then he breaks out.
Vec2 Gravedigger::_come_up(double delta) {
    double left = prm("burrow_warn"_id) - state_t, way = global_position().distance_to(_exit_point);
    if (left > 0)
        return global_position().direction_to(_exit_point) * (way / std::max(left, delta));
    double r = tiles("burrow_radius"_id);
    set_position(_exit_point);
    _reset_ai();
    Sfx::play("burrow_burst"_id);
    GameFeel::shake(0.6);
    FxLib::enemy_slam(_exit_point, r);
    FxBoss::grave_burst(_exit_point, r);
    stagger("daze"_id, prm("daze"_id));
    for (Actor* victim : friends_in(_exit_point, r)) {
        hit_player(victim, prm("burrow_damage"_id), 12);
        victim->launch(160);
    }
    return {};
}

void Gravedigger::_after_move(double) {
    if (state == "tunnel"_id && int(state_t * 12) % 2 == 0)
        FxLib::dust(global_position(), 1, 6);
    if (state == "chant"_id && int(state_t * 60) % 15 == 0)
        FxLib::glow(hand_pos(), 10, SOUL);
}

void Gravedigger::_reset_ai() {
    if (hidden)
        hide_away(false);
    invulnerable = false;
    Boss::_reset_ai();
}

// While the boss is under the ground, draws a heap of earth above him.
void Gravedigger::_draw_overlay(Canvas& canvas) {
    if (!hidden)
        return;
    canvas.set_transform({0, int(_clock * 4) % 2 ? 0 : -1}, 0, {1, 0.5});
    canvas.circle({}, 9, {0.32, 0.24, 0.16}, 20);
    canvas.circle({-2, -4}, 5, {0.45, 0.35, 0.24}, 16);
}
