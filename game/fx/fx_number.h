#pragma once
#include "engine/canvas/node2d.h"

#include <string>

// A number or a short word that pops out of a body.
class FxNumber : public Node2D {
public:
    static void show(Vec2 at, const std::string& text, bool crit, Color color) {}
};
