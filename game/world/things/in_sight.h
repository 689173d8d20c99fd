#pragma once
#include "engine/values/geometry.h"

class Node2D;

// Checks whether other objects hide an object that the hero must find.
struct InSight {
    // Returns true if the image of a child of `things` overlaps the middle of an object that stands at `foot`. Ignores
    // actors, such as monsters, and children whose y position isn't greater than `behind`.
    static bool covered(Vec2 foot, const Node2D* things, double behind = 0);
};
