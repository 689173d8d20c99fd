#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// The flying axe of the gear effect "guide_axe". It flies in a straight line and hits each enemy in its way once.
class GuideAxe : public Node2D {
public:
    Vec2 dir{1, 0};
    double speed = 320, length = 192;  // px/s, px
    double damage = 10;
    Id src;  // see `Hit::src`

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double HIT = 16;  // px, radius of the axe
    void _tick(double delta) override;
    Texture _axe;
    double _flown = 0, _age = 0;
    RefSet<Actor> _already_hit;
};
