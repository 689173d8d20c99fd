#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

class Player;

// Decides when the hero drowns in deep water. If he walks into it, or it rises around him, he drowns at once. If a hit,
// a leap or a spell carries him from dry ground into it, he has a moment to climb out after he comes down.
class Foothold {
public:
    // Call it each tick. `dry`: true if the hero is over dry ground. Returns true if he drowns now.
    bool lost(const Player* hero, bool dry, double delta);

private:
    Vec2 _was_at;
    bool _was_dry = true;
    double _left = 0;  // s that the hero has left to climb out of the water
};

// Drowns the hero, whatever protects him. The death screen shows `cause`, a row of data/deaths.json.
void drown(Player* hero, Id cause = "tide"_id);
