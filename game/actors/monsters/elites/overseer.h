#pragma once
#include "game/actors/monsters/ai/swarm.h"

// Roars, and all of its family run faster and fear nothing for a while.
class Overseer : public Swarm {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    double _rally_cd = 0;                   // s
};
