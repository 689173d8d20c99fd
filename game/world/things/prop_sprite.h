#pragma once
#include "engine/canvas/sprite.h"

// A thing that stands in the land. Where a hero could vanish behind it, it turns see-through.
class PropSprite : public Sprite {
public:
    bool fade = false;
    double half_w = 16, height = 32;   // px
    PropSprite() { centered = false; }

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
};
