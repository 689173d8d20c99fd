#include "game/actors/player/knock_slam.h"

#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_body/fx_afterimage.h"

KnockSlam* KnockSlam::launch(Actor* target, Player* hero, Vec2 dir, double distance, double damage, double stun,
                             int chain, bool wall_only) {
    if (!target || target->dead || target->heavy() || dir == Vec2())
        return nullptr;
    for (Node* child : target->children_copy())
        if (dynamic_cast<KnockSlam*>(child))
            child->queue_free();
    dir = dir.normalized();
    if (!wall_only && distance > 0)
        target->yank(dir, distance);
    auto* slam = new KnockSlam;
    slam->src = hero ? hero->damage_src : Id();
    slam->source = hero;
    slam->dir = dir;
    slam->damage = damage;
    slam->stun_time = stun;
    slam->chain = chain;
    slam->wall_only = wall_only;
    if (!wall_only)
        for (Actor* other : Combat::in_circle(target->global_position(), std::max(distance, 48.0) + 48))
            if (other != target)
                slam->_others.push_back(other);
    slam->_involved.add(target);
    return target->add_child(slam);
}

void KnockSlam::_tick(double delta) {
    auto* actor = dynamic_cast<Actor*>(parent());
    if (is_freeing())
        return;
    if (!actor || actor->dead)
        return queue_free();
    _age += delta;
    if (_age > MAX_TIME || (_age > 0.06 && actor->knock_speed() < STOP_SPEED))
        return queue_free();
    if (!Combat::is_walkable(actor->global_position() + dir * (actor->radius + 5))) {
        queue_free();
        return _hit_wall(actor);
    }
    if (trail.a > 0)
        _leave_trail(actor, delta);
    if (wall_only)
        return;
    for (auto& ref : _others) {
        Actor* other = ref;
        if (!other || other->dead || other->is_freeing() || _involved.has(other) ||
            actor->distance_to(other) > actor->radius + other->radius + 3)
            continue;
        queue_free();
        return _hit_other(actor, other);
    }
}

void KnockSlam::_leave_trail(Actor* actor, double delta) {
    _trail_in -= delta;
    if (_trail_in > 0)
        return;
    _trail_in = 0.045;
    FxAfterimage::snapshot(actor, trail);
    if (FxAtmos::spare())
        FxLib::dust(actor->global_position(), 2, 6, -dir);
}

void KnockSlam::_hit_wall(Actor* actor) {
    actor->stop_knock();
    _hurt(actor, damage * (source && source->has_effect("bash_knockback_collision"_id) ? 1.5 : 1));
    actor->stun(stun_time);
    FxArt::bump(actor->center() + dir * (actor->radius * 0.6), actor->global_position() + dir * actor->radius, -dir);
    Sfx::play("body_thud"_id, 0, 0.1);
    GameFeel::shake(0.3);
    GameFeel::hit_stop(2);
}

void KnockSlam::_hit_other(Actor* actor, Actor* other) {
    actor->stop_knock();
    Vec2 a = actor->global_position(), b = other->global_position();
    Vec2 push = a.direction_to(b).lerp(dir, 0.5).normalized();
    for (Actor* one : {actor, other}) {
        _hurt(one, damage);
        one->stun(stun_time);
    }
    FxArt::bump((actor->center() + other->center()) / 2, (a + b) / 2, push);
    Sfx::play("body_thud"_id, 0, 0.1);
    GameFeel::shake(0.25);
    GameFeel::hit_stop(2);
    if (chain <= 0)
        return;
    if (KnockSlam* next = launch(other, source, push, OTHER_PUSH, damage, stun_time, chain - 1)) {
        next->src = src;
        next->_involved.add(actor);
    }
}

void KnockSlam::_hurt(Actor* actor, double amount) {
    if (!actor->dead && amount > 0)
        actor->take_damage({amount, false, actor->global_position() - dir * 10, src});
}
