#include "game/actors/monsters/ai/swarm.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"

void Swarm::_setup() {
    Fighter::_setup();
    _pounce_cd = between(0, prm("pounce_cd"_id, 3));
}

Vec2 Swarm::_think(double delta, Actor* target) {
    _cd -= delta;
    _pounce_cd -= delta;
    if (state == "flee"_id) {
        if (state_t >= FLEE)
            go("idle"_id);
        return _flee_dir * move_speed;
    }
    if (state == "crouch"_id) {
        anim->pose_lean = -3;
        if (state_t >= CROUCH) {
            anim->pose_lean = 1;
            anim->kick(5, -2);
            go("pounce"_id);
        }
        return {};
    }
    if (state == "pounce"_id) {
        if (state_t < POUNCE && !(target && in_reach(target, _reach())))
            return _pounce_dir * (move_speed * POUNCE_SPEED);
        _strike(target);
        return {};
    }
    double pounce = tiles("pounce"_id, 0);
    if (pounce > 0 && state == "idle"_id && aware && target && _pounce_cd <= 0 && !in_reach(target, _reach() + TILE) &&
        in_reach(target, pounce)) {
        _pounce_cd = prm("pounce_cd"_id, 3);
        face(target->global_position());
        _pounce_dir = dir_to(target->global_position());
        part_raise(CROUCH);
        go("crouch"_id);
        return {};
    }
    Vec2 way = _fight(delta, target);
    if (state == "idle"_id && aware && target && way == Vec2() && _cd > 0)
        return _approach(target) * 0.5;  // between two attacks it makes room for the others
    return way;
}

Vec2 Swarm::_approach(Actor* target) {
    if (dist_to(target) > RING)
        return chase(target);
    Vec2 there = target->global_position(),
         off = Vec2::from_angle(_place_angle) * (radius + target->radius + _reach() * 0.5);
    Vec2 goal = Combat::clamp_walkable(there, there + off);  // never behind a wall
    return global_position().distance_to(goal) < 4 ? Vec2() : dir_to(goal) * move_speed;
}

void Swarm::_on_ally_died(Monster* other) {
    if (!aware || rally_left > 0 || state == "flee"_id || is_stunned() || !Random::shared().chance(prm("flee"_id)))
        return;
    Player* hero = _player();
    Vec2 from = hero ? hero->global_position() : other->global_position();
    _flee_dir = from.direction_to(global_position()).rotated(between(-0.6, 0.6));
    _stop_actions();
    part_swing(-30);
    sound("sfx_notice"_id, -2, 0.2);
    go("flee"_id);
}
