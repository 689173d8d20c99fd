#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <vector>

class Actor;
class Player;

// The flight of a monster that the hero has knocked away; a child of that monster. A monster that flies into a wall is
// stunned and takes `damage`, which can be 0. If it flies into another monster, this happens to both, and the other one
// can be knocked away in turn (see `chain`).
class KnockSlam : public Node {
public:
    Ref<Player> source;
    Vec2 dir;
    double damage = 0;
    double stun_time = 1;     // s
    int chain = 2;            // number of other monsters that can be knocked away one after the other
    bool wall_only = false;   // the monster flies past other monsters
    Color trail{1, 1, 1, 0};  // colour of the afterimages that the monster leaves; transparent: none
    Id src;                   // source of the damage that the collision deals, for `Hit::src`

    // Knocks the target away by `distance` px. Returns null if the target is dead or heavy, or if `dir` is zero.
    // If `wall_only` is true, or the distance is 0, the caller has already set the target in motion.
    static KnockSlam* launch(Actor* target, Player* hero, Vec2 dir, double distance, double damage, double stun,
                             int chain = 2, bool wall_only = false);

private:
    static constexpr double MAX_TIME = 0.7;   // s after which the flight ends
    static constexpr double STOP_SPEED = 45;  // px/s: a slower flight ends
    static constexpr double OTHER_PUSH = 56;  // px by which the other monster is knocked away in turn
    void _tick(double delta) override;
    void _leave_trail(Actor* actor, double delta);
    void _hit_wall(Actor* actor);
    void _hit_other(Actor* actor, Actor* other);
    void _hurt(Actor* actor, double amount);

    std::vector<Ref<Actor>> _others;  // monsters that it can fly into, chosen at the start
    RefSet<Actor> _involved;          // this monster, and the one that knocked it away: it can't fly into these
    double _age = 0, _trail_in = 0;   // s since the start, s until the next afterimage
};
