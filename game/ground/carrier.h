#pragma once
#include "engine/canvas/node2d.h"

// Something on which the hero can ride: the ferry. It calls Player::board() and Player::unboard().
class Carrier : public Node2D {
public:
    virtual Vec2 seat() const = 0;  // px in the level, position of the hero while he rides
};
