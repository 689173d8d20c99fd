#pragma once
#include "engine/canvas/sprite.h"

class Monster;

// An axe that flies in a straight line, turning over, until it meets the hero or a wall or has flown its whole way.
class ThrownAxe : public Sprite {
public:
    ThrownAxe(Monster* thrower, Vec2 dir, double speed, double length, double ratio);

private:
    void _tick(double delta) override;
    Ref<Monster> _thrower;
    Vec2 _dir;
    double _speed, _left, _ratio;  // px/s; px; damage, see `Monster::hit_player`
    double _clock = 0;
};
