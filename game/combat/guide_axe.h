#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// An axe that flies in a straight line through all enemies in its way.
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
    static constexpr double HIT = 16;  // px
    void _tick(double delta) override;
    Texture _axe;
    double _flown = 0, _age = 0;
    RefSet<Actor> _already_hit;
};
