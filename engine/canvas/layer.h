#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"

// Draws its child nodes on the screen, in base coordinates. Layers with a higher number cover those with a lower one:
// for example, the game world has -1, the HUD 1 and the popups 10.
class Layer : public Node {
public:
    explicit Layer(int number = 0) : number(number) { _draw_kind = LAYER; }
    int number;
    bool visible = true;
    Transform transform;  // from the coordinates of its items to base coordinates
};
