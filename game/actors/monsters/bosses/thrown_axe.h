#pragma once
#include "engine/canvas/sprite.h"

class Monster;

// An axe that flies a straight line, turning over, until it meets the hero, a wall or its end.
class ThrownAxe : public Sprite {
public:
    ThrownAxe(Monster* thrower, Vec2 dir, double speed, double length, double ratio);

private:
    void _tick(double delta) override;
    Ref<Monster> _thrower;
    Vec2 _dir;
    double _speed, _left, _ratio;                       // px/s, px, a share of his life
    double _clock = 0;
};
