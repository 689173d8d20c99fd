#include "game/actors/monsters/ai/fighter.h"

#include "engine/tree/tree.h"
#include "game/bodies/body_animator.h"

void Fighter::_reset_ai() {
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
}

Vec2 Fighter::_think(double delta, Actor* target) {
    _cd -= delta;
    return _fight(delta, target);
}

Vec2 Fighter::_fight(double delta, Actor* target) {
    if (_in_blow(target))
        return {};
    if (!aware || !target)
        return wander(delta);
    return _strike_in_reach(target) ? Vec2() : _approach(target);
}

Vec2 Fighter::_approach(Actor* target) {
    if (dist_to(target) > RING)
        return chase(target);
    bool room = _finds_room(target);
    if (!room)
        _slot += _prowl * Tree::TICK;
    Vec2 there = target->global_position();
    Vec2 off = Vec2::from_angle(_slot) * (room ? radius + target->radius + _reach() * 0.5 : _wait_at);
    Vec2 goal = Combat::clamp_walkable(there, there + off);         // on this side of a wall
    return global_position().distance_to(goal) < 4 ? Vec2() : dir_to(goal) * (move_speed * (room ? 1 : 0.7));
}

bool Fighter::_finds_room(const Actor* target) {
    static std::vector<Vec2> all;                   // where they are, taken once a tick
    static int64_t taken = -1;
    if (taken != tree().ticks()) {
        taken = tree().ticks();
        all.clear();
        for (Actor* actor : Combat::enemies())
            if (dynamic_cast<Fighter*>(actor))
                all.push_back(actor->global_position());
    }
    Vec2 there = target->global_position();
    double own = dist_to(target) - (_waits ? 0 : 8);          // who has a place keeps it
    auto before = std::ranges::count_if(all, [&](Vec2 other) { return other.distance_to(there) < own; });
    _waits = !elite && before >= ROOM;
    return !_waits;
}

bool Fighter::_in_blow(Actor* target) {
    if (state == "windup"_id) {
        anim->pose_lean = -2;
        anim->pose_stretch = 1;
        if (state_t >= prm("windup"_id, _blow.windup))
            _strike(target);
        return true;
    }
    if (state != "recover"_id)
        return false;
    if (state_t >= _blow.recover)
        go("idle"_id);
    return true;
}

bool Fighter::_strike_in_reach(Actor* target) {
    if (!in_reach(target, _reach()))
        return false;
    face(target->global_position());
    if (_cd <= 0)
        _start_attack(target);
    return true;
}

void Fighter::_start_attack(Actor*) {
    go("windup"_id);
    part_raise(prm("windup"_id, _blow.windup));
}

void Fighter::_strike(Actor* target) {
    anim->pose_lean = anim->pose_stretch = 0;
    anim->kick(5, -2);
    part_swing();
    sound("sfx_attack"_id, _blow.db, 0.12);
    _cd = prm("cooldown"_id, _blow.cooldown);
    go("recover"_id);
    if (target && in_reach(target, _reach() + _blow.slack))
        hit_player(target, prm("damage"_id, _blow.damage), _blow.knock);
}
