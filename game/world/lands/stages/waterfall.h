#pragma once
#include "engine/canvas/sprite.h"

// A waterfall that is `body` px high, with foam at its foot. The node's position is its upper left corner.
class Waterfall : public Sprite {
public:
    // `phase`: offset of the animation, so that neighbouring waterfalls don't move alike.
    Waterfall(const Texture& picture, double body, double phase = 0);
};
