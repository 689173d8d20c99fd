#pragma once
#include "engine/values/geometry.h"

class Node2D;

// What a hero is to find must be seen: no picture may lie over it.
struct InSight {
    // Whether one of these things is drawn over what has its foot there. Those whose own foot is above `behind` don't count.
    static bool covered(Vec2 foot, const Node2D* things, double behind = 0);
};
