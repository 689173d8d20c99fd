#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"

// Draws its child nodes on the screen, in base coordinates. Layers with a higher number cover those with a lower one:
// -1 is the game world, 1 the HUD, 10 the popups.
class Layer : public Node {
public:
    explicit Layer(int number = 0) : number(number) { _draw_kind = LAYER; }
    int number;
    bool visible = true;
    Transform transform;  // from the coordinates of its items to base coordinates
};
