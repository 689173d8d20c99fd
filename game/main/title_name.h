#pragma once
#include "engine/controls/label.h"
#include "game/core/slow_clock.h"

// The name of the game on the title screen, painted in brush strokes. One stroke burns, and the wind makes others glow.
// After a moment, a line about the story appears below the name.
class TitleName : public Label {
public:
    static constexpr Vec2 SIZE{392, 112};  // px, size of the painted name

    TitleName();

private:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    Texture _letters, _coals;
    SlowClock _steps;
    double _clock = 0;
};
