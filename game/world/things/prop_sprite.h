#pragma once
#include "engine/canvas/sprite.h"

// The sprite of a prop that stands on the ground. If `fade` is set, it turns transparent while it hides the hero.
class PropSprite : public Sprite {
public:
    bool fade = false;
    double half_w = 16, height = 32;  // px
    PropSprite() { centered = false; }

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
};
