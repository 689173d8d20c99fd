#pragma once
#include "engine/canvas/node2d.h"

// What one sees round the elder eye when one is mad: a shell with a light for each blow that it still takes.
class EyeShield : public Node2D {
public:
    explicit EyeShield(int blows) : left(blows), _total(blows) { z = 1; }
    int left;
    void hit();
    void shatter();                             // it falls apart, and is gone

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr Vec2 SIZE{70, 56};         // px, from its middle
    void _frame(double delta) override;
    const int _total;
    double _clock = 0, _flash = 0;
    std::vector<double> _ripples;               // s that each still runs
};
