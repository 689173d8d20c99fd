#include "game/actors/monsters/ai/charger.h"

#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/game_feel.h"
#include "game/fx/fx_lib.h"

void Charger::_setup() {
    _cd = between(1, 2.5);
    _side = Random::shared().chance(0.5) ? 1 : -1;
    turn_to_move = true;
}

Vec2 Charger::_think(double delta, Actor* target) {
    _cd -= delta;
    _bite_cd -= delta;
    if (state == "warn"_id) {
        anim->pose_lean = 2;
        anim->pose_stretch = -2;
        if (state_t >= prm("warn"_id, 0.6))
            _begin_charge();
        return {};
    }
    if (state == "charge"_id)
        return _run(target);
    if (state == "slam_warn"_id) {
        anim->pose_stretch = 2;
        if (state_t >= prm("slam_warn"_id, 0.7)) {
            double r = tiles("slam_radius"_id, 2);
            anim->pose_stretch = 0;
            anim->kick(1, -5);
            part_swing(70);
            FxLib::enemy_slam(global_position(), r);
            GameFeel::shake(0.35);
            go("pant"_id);
            if (target && dist_to(target) <= r + target->radius)
                hit_player(target, prm("slam_damage"_id, 0.14), 14, {}, "slam"_id);
        }
        return {};
    }
    if (state == "pant"_id) {
        anim->pose_stretch = int(state_t * 6) % 2 ? 0 : -1;
        if (state_t >= prm("pant"_id, 0.8)) {
            anim->pose_stretch = 0;
            _bites = Random::shared().whole(1, 2);
            go("bite"_id);
        }
        return {};
    }
    if (state == "bite"_id || state == "bite_windup"_id)
        return _bite(target);
    if (state == "retreat"_id) {
        if (!target || state_t >= 1)
            go("idle"_id);
        return target ? -chase(target) : Vec2();
    }
    return _choose(delta, target);
}

Vec2 Charger::_choose(double delta, Actor* target) {
    if (!aware || !target)
        return wander(delta);
    double d = dist_to(target);
    if (_cd <= 0 && d > 2.5 * TILE && d < tiles("charge_len"_id, 6) * 1.1 && on_screen() &&
        take_turn(kind, STAGGER_MS)) {
        announce_charge(global_position().direction_to(target->global_position()));
        return {};
    }
    return circle_around(target, tiles("orbit"_id, 5), _side).normalized() * move_speed;
}

void Charger::announce_charge(Vec2 direction) {
    _dir = direction;
    set_facing(_dir.x);
    turn_to_move = false;
    go("warn"_id);
    telegraph_line(_dir, tiles("charge_len"_id, 6), TILE, prm("warn"_id, 0.6));
    part_aim(_dir, prm("warn"_id, 0.6));  // a monster with a lance lowers it
    sound("sfx_notice"_id, -3);
}

void Charger::announce_long_charge(Vec2 direction, double tiles, double warn) {
    def = def.deep_copy();
    def["warn"] = warn;
    def["charge_len"] = std::clamp(tiles + 3, 5.0, 11.0);
    announce_charge(direction);
}

void Charger::_begin_charge() {
    anim->pose_lean = 3;
    anim->pose_stretch = 0;
    _from = _trail_at = global_position();
    _hit = false;
    mask &= ~LAYER_PLAYER;
    go("charge"_id);
    part_aim(_dir, LONGEST);
    sound("sfx_charge"_id, -2);
}

Vec2 Charger::_run(Actor* target) {
    Vec2 here = global_position();
    double length = tiles("charge_len"_id, 6), run = here.distance_to(_from);
    if (!_hit && target && runs_into(target, _dir, length - run)) {
        _hit = true;
        GameFeel::shake(0.2);
        hit_player(target, prm("charge_damage"_id, 0.08), tiles("charge_knock"_id, 1.5), _dir);
        if (state != "charge"_id)  // a reaction to the hit, such as a stun, has stopped the charge
            return {};
    }
    if (run >= length || state_t > LONGEST) {
        _end_charge();
        if (def.has("slam_radius"_id)) {
            double warn = prm("slam_warn"_id, 0.7);
            telegraph_circle(here, tiles("slam_radius"_id, 2), warn);
            part_raise(warn, -120);
            go("slam_warn"_id);
        } else {
            go("pant"_id);
        }
        return {};
    }
    if (int(state_t * 30) % 2 == 0)
        FxLib::dust(here, 1, 3, -_dir);
    if (flag("charge_trail"_id) && here.distance_to(_trail_at) >= TILE)
        _drop_fire();
    return _dir * tiles("charge_speed"_id, 10);
}

void Charger::_drop_fire() {
    _trail_at = global_position();
    auto* fire = new BloodPool;
    fire->fire = true;
    fire->level = level;
    fire->radius = 14;
    fire->duration = 2.5;
    fire->damage_ratio = prm("charge_damage"_id, 0.08) * 0.15;
    fire->source = this;
    Combat::add_ground(fire, _trail_at);
}

void Charger::_end_charge() {
    anim->pose_lean = 0;
    mask |= LAYER_PLAYER;
    turn_to_move = true;
    _cd = prm("charge_cd"_id, 2.5) * between(0.9, 1.3);
    part_rest(0.3);
}

void Charger::_after_move(double) {
    if (state != "charge"_id)
        return;
    for (const Contact& contact : contacts())
        if (contact.is_wall && contact.normal.dot(_dir) < -0.25) {  // walls that it only brushes don't count
            _end_charge();
            FxLib::stun_hit(global_position() + _dir * radius, _dir);
            sound("sfx_stun"_id);
            anim->kick(-5, -3);
            knockback(-_dir, 12);
            double dazed = prm("stun"_id, 2);
            apply_vulnerable(0.5, dazed);
            go("idle"_id);
            return stun(dazed);
        }
}

Vec2 Charger::_bite(Actor* target) {
    double reach = tiles("reach"_id, 0.4);
    if (state == "bite_windup"_id) {
        anim->pose_lean = -2;
        if (state_t < prm("bite_windup"_id, 0.25))
            return {};
        anim->pose_lean = 0;
        anim->kick(5, -1);
        part_swing(20);
        sound("sfx_attack"_id, -3, 0.12);
        _bites--;
        _bite_cd = 0.8 / attack_speed;
        go("bite"_id);
        if (target && in_reach(target, reach + 6))
            hit_player(target, prm("damage"_id, 0.04));
        return {};
    }
    if (!target || _bites <= 0 || state_t > 3) {
        _side = -_side;
        go("retreat"_id);
        return {};
    }
    if (!in_reach(target, reach))
        return chase(target, 1.2);
    face(target->global_position());
    if (_bite_cd <= 0) {
        go("bite_windup"_id);
        part_raise(prm("bite_windup"_id, 0.25), -60);
    }
    return {};
}

void Charger::_reset_ai() {
    if (state == "charge"_id)
        _end_charge();
    turn_to_move = true;
    Monster::_reset_ai();
}
