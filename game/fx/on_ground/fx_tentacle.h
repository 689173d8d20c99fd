#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

// A tentacle that grows out of the ground, slaps down once and disappears. `on_slap` is called when it lands.
class FxTentacle : public Node2D {
public:
    double side = 1;                           // 1: it falls to the right, -1: to the left
    double rise_time = 0.25, hit_time = 0.33;  // time until it has its full height, and until it hits the ground, s
    std::function<void()> on_slap;

protected:
    void _ready() override;
};
