#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"

// Draws its child nodes on the screen, in base coordinates. Layers are drawn in the order of their numbers: -1 the
// world, 0 flashes, 1 the HUD, 10 popups.
class Layer : public Node {
public:
    explicit Layer(int number = 0) : number(number) { _look = LAYER; }
    int number;
    bool visible = true;
    Transform transform;  // of everything in the layer
};
