#pragma once
#include "engine/controls/label.h"
#include "game/core/slow_clock.h"

// The name of the game, cut in strokes. Its first stroke burns, and when the wind comes the coals in
// the others wake. Below it, after a moment, a line tells how it all began.
class TitleName : public Label {
public:
    static constexpr Vec2 SIZE{392, 112};            // of its picture

    TitleName();

private:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    Texture _letters, _coals;
    SlowClock _steps;
    double _clock = 0;
};
