#include "game/actors/monsters/bosses/drown_hook.h"

#include "game/actors/monsters/bosses/chain_hook.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/ground/map_grid.h"

void DrownHook::_setup() {
    set_cooldown("swing"_id, 0.5);
    set_cooldown("hook"_id, 3);
    set_cooldown("dive"_id, prm("dive_cd"_id) * 0.6);
    _roars = 0;
}

Vec2 DrownHook::_fight(double, Actor* target) {
    if (state == "jump_in"_id || state == "jump_out"_id)
        _fly();
    else if (state == "hook_out"_id)
        _watch_hook(target);
    else if (state == "under"_id) {
        if (state_t >= UNDER)
            _rise((target ? target : this)->global_position());
    } else if (target)
        return _choose_move(target);
    return {};
}

Vec2 DrownHook::_choose_move(Actor* target) {
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    if (_roars < 2 && life <= max_life * ROARS[_roars]) {
        _roars++;
        Sfx::play("drown_hook_roar"_id);
        FxLib::rally(this, arena_radius * 0.7, {0.4, 0.8, 0.95});
        announce("roar"_id, ROAR, {.shivers = true}, [this] { _call_lurkers(); });
        return {};
    }
    if (is_ready("dive"_id)) {
        Vec2 water = _water_near(global_position());
        set_cooldown("dive"_id, water.finite() ? prm("dive_cd"_id) : 999);
        if (water.finite()) {
            _dive(water);
            return {};
        }
        // Without water he can't dive. The dive counts as used, otherwise it would stay overdue (`is_overdue`).
        mark_used("dive"_id);
    }
    if (is_ready("hook"_id) && distant_target(_player(), 3 * TILE, tiles("hook_len"_id)) && on_screen()) {
        _throw_hook();
        return {};
    }
    if (!in_reach(target, tiles("reach"_id)))
        return chase(target);
    face(there);
    if (is_ready("swing"_id))
        cut("swing"_id, toward, {.half_angle = SWING_HALF});
    return {};
}

// --- the hook on its chain

void DrownHook::_throw_hook() {
    Vec2 toward = global_position().direction_to(_player()->global_position());
    double warn = prm("hook_warn"_id), length = tiles("hook_len"_id);
    face(global_position() + toward);
    telegraph_line(toward, length, TILE, warn);
    part_aim(toward);
    big_warning("hook"_id);
    announce("hook_warn"_id, warn, {.lean = -4}, [=, this] {
        set_cooldown("hook"_id, prm("hook_cd"_id));
        Sfx::play("hook_throw"_id);
        anim->kick(6);
        auto* hook = new ChainHook;
        hook->owner = this;
        hook->dir = toward;
        hook->length = length;
        hook->speed = tiles("hook_speed"_id);
        hook->damage_ratio = prm("hook_damage"_id);
        _hook = hook;
        Combat::add_air(hook, global_position());
        go("hook_out"_id);
    });
}

// Called each tick while the hook is out. When it has pulled the hero close, the boss attacks at once, with a shorter
// warning. If the hook comes back and the boss hasn't attacked, he is out of breath.
void DrownHook::_watch_hook(Actor* target) {
    if (_hook && _hook->caught && target && in_reach(target, 44)) {
        Vec2 toward = global_position().direction_to(target->global_position());
        face(target->global_position());
        cut("swing"_id, toward, {.half_angle = SWING_HALF, .warn = prm("windup"_id) * 0.5});
    } else if (!_hook) {
        stagger("pant"_id, prm("pant"_id));
    }
}

// --- the dive

void DrownHook::_dive(Vec2 water) {
    FxLib::dust(global_position(), 6);
    mask = 0;
    _from = global_position();
    _to = water;
    face(water);
    go("jump_in"_id);
}

void DrownHook::_fly() {
    double u = std::min(state_t / JUMP, 1.0);
    set_position(_from.lerp(_to, u));
    lift(JUMP_HEIGHT * std::sin(u * PI));
    if (u < 1)
        return;
    if (state == "jump_out"_id)
        return _land_beside();
    FxLib::splash(_to, 1.5);
    hide_away(true);
    invulnerable = true;
    go("under"_id);
}

void DrownHook::_rise(Vec2 there) {
    Vec2 water = _water_near(there);
    set_position(water);
    _from = water;
    _to = there + there.direction_to(water) * TILE;
    _to = Combat::nearest_walkable(_to);
    double warn = prm("dive_warn"_id), r = tiles("burst_radius"_id);
    telegraph_circle(_to, r, warn + JUMP);
    FxLib::ripple(water, 20);
    Sfx::play("bubble"_id);
    big_warning("dive"_id);
    announce("rise_warn"_id, warn, {}, [this] {
        hide_away(false);
        mask = 0;  // he jumps over other bodies
        invulnerable = false;
        FxLib::splash(_from, 2);
        go("jump_out"_id);
    });
}

void DrownHook::_land_beside() {
    double r = tiles("burst_radius"_id);
    _reset_ai();
    GameFeel::shake(0.6);
    FxLib::enemy_slam(_to, r);
    FxLib::splash(_to, 2);
    FxBoss::hook_burst(_to, r);
    hit_circle(_to, r, prm("burst_damage"_id), 20, "burst"_id);
    stagger("pant"_id, prm("pant"_id));
}

void DrownHook::_after_move(double delta) {
    if (state != "rise_warn"_id)
        return;
    _bubbles_in -= delta;
    if (_bubbles_in > 0)
        return;
    _bubbles_in = 0.09;
    FxLib::bubbles(global_position(), 3);
}

// --- lurkers

void DrownHook::_call_lurkers() {
    Player* hero = _player();
    Vec2 around = hero ? hero->global_position() : global_position();
    for (int i = int(prm("call_count"_id)); i > 0; i--) {
        Vec2 at = _water_near(around + Vec2::from_angle(between(0, TAU)) * (3 * TILE));
        if (!at.finite())
            at = arena_point(between(0, TAU), 0.6);
        FxLib::splash(at);
        call_minion("lurker"_id, at, int(prm("call_cap"_id)));
    }
}

const std::vector<Vec2>& DrownHook::_arena_water() {
    const MapGrid& map = *Land::here().grid;
    if (!std::exchange(_water_searched, true))
        for (int y = 0; y < map.size.y; y++)
            for (int x = 0; x < map.size.x; x++)
                if (Vec2 at = MapGrid::center({x, y});
                    map.is_water({x, y}) && at.distance_to(arena_center) <= arena_radius)
                    _water.push_back(at);
    return _water;
}

Vec2 DrownHook::_water_near(Vec2 point) {
    const std::vector<Vec2>& all = _arena_water();
    auto nearest = std::ranges::min_element(all, {}, [point](Vec2 at) { return at.distance_squared_to(point); });
    return nearest == all.end() ? NOWHERE : *nearest;
}

// Puts him back on the ground if he is under water or in the air, and interrupts his move if it can be interrupted.
void DrownHook::_reset_ai() {
    if (hidden || state == "jump_in"_id || state == "jump_out"_id || mask == 0)
        hide_away(false);
    lift(0);
    invulnerable = false;
    Boss::_reset_ai();
}
