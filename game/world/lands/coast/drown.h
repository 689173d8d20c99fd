#pragma once
#include "engine/values/geometry.h"

class Player;

// Whom a blow, a leap or a spell carries from dry ground over the water, it doesn't reach; who comes down in it has a
// moment to climb out.
class Foothold {
public:
    bool lost(const Player* hero, bool dry, double delta);

private:
    Vec2 _was_at;
    bool _was_dry = true;
    double _left = 0;                                       // s
};

// The sea takes him, whatever he wears. `cause` is what the death screen tells.
void drown(Player* hero, const char* cause = "被潮水淹没");
