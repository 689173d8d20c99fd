#include "game/actors/monsters/ai/fighter.h"

#include "game/bodies/body_animator.h"

Vec2 Fighter::_think(double delta, Actor* target) {
    _cd -= delta;
    return _fight(delta, target);
}

Vec2 Fighter::_fight(double delta, Actor* target) {
    if (_continue_attack(target))
        return {};
    if (!aware || !target)
        return wander(delta);
    return _attack_in_reach(target) ? Vec2() : _approach(target);
}

bool Fighter::_continue_attack(Actor* target) {
    if (state == "windup"_id) {
        anim->pose_lean = -2;
        anim->pose_stretch = 1;
        if (state_t >= prm("windup"_id, _attack.windup))
            _strike(target);
        return true;
    }
    if (state != "recover"_id)
        return false;
    if (state_t >= _attack.recover)
        go("idle"_id);
    return true;
}

bool Fighter::_attack_in_reach(Actor* target) {
    if (!in_reach(target, _reach()))
        return false;
    face(target->global_position());
    if (_cd <= 0)
        _start_attack(target);
    return true;
}

void Fighter::_start_attack(Actor*) {
    go("windup"_id);
    part_raise(prm("windup"_id, _attack.windup));
}

void Fighter::_strike(Actor* target) {
    anim->pose_lean = anim->pose_stretch = 0;
    anim->kick(5, -2);
    part_swing();
    sound("sfx_attack"_id, _attack.db, 0.12);
    _cd = prm("cooldown"_id, _attack.cooldown);
    go("recover"_id);
    if (target && in_reach(target, _reach() + _attack.slack))
        hit_player(target, prm("damage"_id, _attack.damage), _attack.knock);
}
