#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <vector>

class Actor;
class Player;

// Follows a monster that the hero has knocked away until it hits something or slows down. If it hits a wall,
// it is damaged and stunned. If it hits another monster, both are damaged and stunned, and the other monster
// is knocked away as well.
class KnockSlam : public Node {
public:
    Ref<Player> source;
    Vec2 dir;
    double damage = 0;
    double stun_time = 1;     // s
    int chain = 2;            // number of further monsters that can be knocked away in the chain
    bool wall_only = false;   // only a wall counts; other monsters are ignored
    Color trail{1, 1, 1, 0};  // colour of the afterimages it leaves; transparent: none
    Id src;                   // source of its damage, for `Hit::src`

    // Returns null if the target is dead or heavy, or if `dir` is zero.
    static KnockSlam* launch(Actor* target, Player* hero, Vec2 dir, double distance, double damage, double stun,
                             int chain = 2, bool wall_only = false);

private:
    static constexpr double MAX_TIME = 0.7;   // s
    static constexpr double STOP_SPEED = 45;  // px/s
    static constexpr double OTHER_PUSH = 56;  // px
    void _tick(double delta) override;
    void _leave_trail(Actor* actor, double delta);
    void _hit_wall(Actor* actor);
    void _hit_other(Actor* actor, Actor* other);
    void _hurt(Actor* actor, double amount);

    std::vector<Ref<Actor>> _others;  // monsters that it can hit, chosen at the start
    RefSet<Actor> _involved;
    double _age = 0, _trail_in = 0;
};
