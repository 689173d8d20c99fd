#include "game/actors/monsters/ai/caster.h"

#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/combat/delayed_blast.h"
#include "game/fx/fx_lib.h"

void Caster::_setup() {
    if (!flag("grounded"_id)) {
        hover = 3;
        float_amp = 1.5;
        walks = false;
    }
    _cd = between(0.5, 1.5);
    _blink_cd = 0;
}

Vec2 Caster::_think(double delta, Actor* target) {
    _cd -= delta;
    _blink_cd -= delta;
    if (state == "bolt"_id) {
        _bolt(target);
        return {};
    }
    if (state == "pool"_id) {
        _pool();
        return {};
    }
    if (state == "recover"_id) {
        if (state_t >= 0.3)
            go("idle"_id);
        return {};
    }
    if (!aware || !target)
        return wander(delta);
    if (_blink_cd <= 0 && dist_to(target) < tiles("blink_range"_id, 2)) {
        _blink(target);
        return {};
    }
    face(target->global_position());
    if (_cd <= 0 && dist_to(target) <= tiles("bolt_range"_id, 8) * 0.9 && claim_shot(1)) {
        _start_cast(target);
        return {};
    }
    return keep_distance(target, tiles("keep_near"_id, 4), tiles("keep_far"_id, 6));
}

void Caster::_start_cast(Actor* target) {
    if (_next_pool) {
        _pool_at = target->global_position();
        telegraph_circle(_pool_at, tiles("pool_radius"_id, 1.2), prm("pool_warn"_id, 0.8));
        sound("sfx_pool"_id, -4, 0.08, "nun_whisper"_id);
        go("pool"_id);
    } else {
        part_raise(prm("bolt_windup"_id, 0.4), -120);
        go("bolt"_id);
    }
    _next_pool = !_next_pool;
}

void Caster::_bolt(Actor* target) {
    anim->pose_lean = 2;
    if (target) {
        _aim = global_position().direction_to(target->global_position());
        face(target->global_position());
    }
    if (state_t < prm("bolt_windup"_id, 0.4))
        return;
    anim->pose_lean = 0;
    anim->kick(3);
    part_swing(-20);
    sound("sfx_attack"_id, -3);
    shoot(def.id("bolt_kind"_id, "blood"_id), _aim, prm("bolt_speed"_id, 5), prm("bolt_range"_id, 8),
          prm("damage"_id, 0.04), 14);
    _after_cast();
}

void Caster::_pool() {
    anim->pose_stretch = 2;
    if (state_t < prm("pool_warn"_id, 0.8))
        return;
    anim->pose_stretch = 0;
    if (flag("pool_geyser"_id)) {
        auto* geyser = new DelayedBlast;
        geyser->style = "geyser";
        geyser->level = level;
        geyser->radius = tiles("pool_radius"_id, 1.2);
        geyser->delay = 0.05;
        geyser->damage_ratio = prm("pool_damage"_id, 0.2);
        geyser->source = this;
        elem_into(geyser, "pool"_id);
        Combat::add_ground(geyser, _pool_at);
    } else {
        auto* pool = new BloodPool;
        pool->poison = flag("pool_poison"_id);
        pool->fire = flag("pool_fire"_id);
        pool->shock = flag("pool_shock"_id);
        pool->level = level;
        pool->radius = tiles("pool_radius"_id, 1.2);
        pool->duration = prm("pool_time"_id, 3);
        pool->damage_ratio = prm("pool_damage"_id, 0.02);
        pool->source = this;
        elem_into(pool, "pool"_id);
        Combat::add_ground(pool, _pool_at);
    }
    _after_cast();
}

void Caster::_after_cast() {
    _cd = prm("cooldown"_id, 2) * between(0.9, 1.2);
    go("recover"_id);
}

void Caster::_blink(Actor* target) {
    _blink_cd = prm("blink_cd"_id, 5);
    _blink_look();
    sound("sfx_blink"_id, -2, 0.08, "nun_blink"_id);
    Vec2 hero = target->global_position(), away = hero.direction_to(global_position());
    if (away == Vec2())
        away = Vec2::from_angle(between(0, TAU));
    for (int i = 0; i < 6; i++) {
        Vec2 to = hero + away.rotated(between(-1, 1)) * (3.5 * TILE);
        if (Combat::is_walkable(to)) {
            set_position(to);
            break;
        }
    }
    _blink_look();
    anim->flash(0.1, to_color(value("blink_flash"_id), {1.0, 0.4, 0.4}));
    clear_telegraphs();
    go("recover"_id);
}

void Caster::_blink_look() {
    Id look = def.id("blink_fx"_id);
    if (look == "water"_id)
        FxLib::splash(center(), 0.8);
    else if (look == "ember"_id)
        FxLib::ember_puff(center());
    else if (look == "void"_id)
        FxLib::void_puff(center());
    else
        FxLib::blood_mist(center(), 18);
}
