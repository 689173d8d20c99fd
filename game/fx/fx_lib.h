#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

// Effects drawn in code, one call for an event.
class FxLib {
public:
    static void dust(Vec2 pos, int count, double spread = 6, Vec2 push = {}) {}
};
