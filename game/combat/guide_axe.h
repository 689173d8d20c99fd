#pragma once
#include "engine/canvas/node2d.h"

#include <string>

// A spinning axe that flies straight and strikes everybody on its way once.
class GuideAxe : public Node2D {
public:
    Vec2 dir{1, 0};
    double speed = 320, length = 192;       // px/s, px
    double damage = 10;
    std::string src;                        // who deals it; empty: who threw it
};
