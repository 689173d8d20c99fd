#pragma once
#include "engine/canvas/sprite.h"

// The sprite of an object that stands on the ground. It becomes transparent while it hides the hero, if it is large
// enough for that.
class PropSprite : public Sprite {
public:
    bool fade = false;                // can become transparent even if it is small
    double half_w = 16, height = 32;  // px: half the width of the object; its height
    PropSprite() { centered = false; }

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
};
