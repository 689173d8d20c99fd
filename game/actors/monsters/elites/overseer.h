#pragma once
#include "game/actors/monsters/ai/swarm.h"

// An elite that roars to make itself and the monsters of its family near it faster and immune to fear for a while.
class Overseer : public Swarm {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    double _rally_cd = 0;  // s
};
