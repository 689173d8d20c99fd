#pragma once
#include "engine/canvas/node2d.h"

// A circle that bursts after a warning and hits everybody inside once.
class DelayedBlast : public Node2D {
public:
    double radius = 44, delay = 0.7;        // px, s
    double damage_ratio = 0.1;
    int level = 1;
    Id style = "blast";                     // "blast", "spike", "geyser", "fire"
    Id elem;
    Id base_elem() const { return style == "fire" ? Id("fire") : elem; }
};
