#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <string>

class Actor;

// Ground that hurts the enemies on it, twice a second.
class BurningGround : public Node2D {
public:
    bool poison = false;
    Id art;                                 // "toxic"
    double radius = 48;                     // px
    double duration = 4;                    // s
    std::function<void(Actor* enemy)> deal;
    std::string src;                        // as Combat::hit_src; taken when it is placed
};
