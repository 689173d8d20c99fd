#pragma once
#include "engine/canvas/node2d.h"

// A banner in the ground and the circle in which it helps.
class WarBanner : public Node2D {
public:
    double radius = 80;                     // px
    double life = 10;                       // s
};
