#pragma once
#include "game/actors/actor.h"

// The hired companion.
class Merc : public Actor {
public:
    void on_hit(Actor* target, double dealt) {}
};
