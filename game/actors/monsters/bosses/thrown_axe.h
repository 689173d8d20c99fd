#pragma once
#include "engine/canvas/sprite.h"

class Monster;

// An axe that the boss `Vasily` has thrown. It flies in a straight line for at most `length` px. The hero or an
// obstacle stops it. The axe doesn't hit the hero's allies.
class ThrownAxe : public Sprite {
public:
    ThrownAxe(Monster* thrower, Vec2 dir, double speed, double length, double ratio);

private:
    void _tick(double delta) override;
    Ref<Monster> _thrower;
    Vec2 _dir;
    double _speed, _left, _ratio;  // px/s; px that it still flies; damage, see `Monster::hit_player`
    double _clock = 0;
};
