#pragma once
#include "engine/canvas/node2d.h"

// What the hero can ride: a ferry. It calls his board and unboard.
class Carrier : public Node2D {
public:
    virtual Vec2 seat() const = 0;          // where its rider stands
};
