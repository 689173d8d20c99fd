#pragma once
#include "engine/values/geometry.h"

class Node2D;

// Checks whether an object that the hero must find is hidden behind other objects.
struct InSight {
    // Returns true if the picture of a child of `things` overlaps an object that stands at `foot`. Actors, such as
    // monsters, are ignored, and so are children whose y position isn't greater than `behind`.
    static bool covered(Vec2 foot, const Node2D* things, double behind = 0);
};
