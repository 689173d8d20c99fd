#pragma once
#include "engine/values/geometry.h"

class Player;

// Decides when the hero drowns in deep water. If he walks into it, he drowns at once. If a hit, a leap or a spell
// carries him from dry ground into it, he has a moment to climb out after he comes down.
class Foothold {
public:
    // Call it each tick. `dry`: true if the hero is over dry ground. Returns true if he drowns now.
    bool lost(const Player* hero, bool dry, double delta);

private:
    Vec2 _was_at;
    bool _was_dry = true;
    double _left = 0;  // s that the hero has left to climb out
};

// Drowns the hero, whatever protects him. `cause` is shown on the death screen.
void drown(Player* hero, const char* cause = "被潮水淹没");
