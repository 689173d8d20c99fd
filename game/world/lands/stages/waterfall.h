#pragma once
#include "engine/canvas/sprite.h"

// Water that falls `body` px deep and foams where it lands. Its upper left corner is its place.
class Waterfall : public Sprite {
public:
    Waterfall(const Texture& picture, double body, double phase = 0);       // phase: so that no two fall in step
};
