#pragma once
#include "engine/values/geometry.h"

class Node2D;

// Checks whether an object that the hero must find is hidden behind other objects.
struct InSight {
    // Returns true if a child of `things` is drawn over an object that stands at `foot`. Children whose y
    // position is less than `behind` are ignored.
    static bool covered(Vec2 foot, const Node2D* things, double behind = 0);
};
