#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <vector>

class Actor;
class Player;

// Rides on a monster that has been knocked away, and waits for what it flies against. A wall hurts
// and stuns it; another monster gets its share, and flies on in its turn.
class KnockSlam : public Node {
public:
    Ref<Player> source;
    Vec2 dir;
    double damage = 0;
    double stun_time = 1;                   // s
    int chain = 2;                          // how many more may be set flying
    bool wall_only = false;
    Color trail{1, 1, 1, 0};                // of the ghosts it leaves; clear: none
    Id src;                                 // as Blow::src

    // None for the dead, the heavy, and without a direction.
    static KnockSlam* launch(Actor* target, Player* hero, Vec2 dir, double distance, double damage, double stun, int chain = 2,
                             bool wall_only = false);

private:
    static constexpr double MAX_TIME = 0.7;             // s
    static constexpr double STOP_SPEED = 45;            // px/s
    static constexpr double OTHER_PUSH = 56;            // px
    void _tick(double delta) override;
    void _leave_trail(Actor* actor, double delta);
    void _hit_wall(Actor* actor);
    void _hit_other(Actor* actor, Actor* other);
    void _hurt(Actor* actor, double amount);

    std::vector<Ref<Actor>> _others;        // whom it may fly against, fixed at the launch
    RefSet<Actor> _involved;
    double _age = 0, _trail_in = 0;
};
