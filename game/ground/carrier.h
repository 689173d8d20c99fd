#pragma once
#include "engine/canvas/node2d.h"

// Something that the hero can ride, such as a ferry. It calls his board() and unboard().
class Carrier : public Node2D {
public:
    virtual Vec2 seat() const = 0;  // where the hero stands on it
};
