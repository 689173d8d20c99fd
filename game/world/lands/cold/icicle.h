#pragma once
#include "engine/canvas/sprite.h"

// An icicle that falls from the roof of a cave and hurts the bodies below it, also monsters.
class Icicle : public Sprite {
public:
    static constexpr double RADIUS = 22;  // px from the point of impact within which it hurts
    explicit Icicle(int level);

protected:
    void _ready() override;

private:
    static constexpr double WARN = 1, FALL = 0.18;  // s of the warning; s of the fall
    static constexpr double HIGH = 220;             // px above the ground from which it falls
    void _tick(double delta) override;
    void _crash();
    int _level;
    double _age = 0;  // s since the warning began
};
