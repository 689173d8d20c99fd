#pragma once
#include "engine/canvas/sprite.h"

// An icicle that falls from the roof of a cave and hurts everybody below, also monsters.
class Icicle : public Sprite {
public:
    static constexpr double RADIUS = 22;  // px
    explicit Icicle(int level);

protected:
    void _ready() override;

private:
    static constexpr double WARN = 1, FALL = 0.18;  // s
    static constexpr double HIGH = 220;             // px
    void _tick(double delta) override;
    void _crash();
    int _level;
    double _age = 0;  // s
};
