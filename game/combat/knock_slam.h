#pragma once
#include "game/actors/actor.h"

// Flings a body away; it is stunned where it lands, and so is whom it strikes.
class KnockSlam : public Node {
public:
    static KnockSlam* launch(Actor* target, Actor* source, Vec2 dir, double distance, double damage, double stun, int chain = 2,
                             bool wall_only = false) {
        target->stun(stun);
        return nullptr;
    }
};
