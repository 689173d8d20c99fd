#pragma once
#include "game/core/slow_clock.h"
#include "game/world/lands/land_part.h"

// Base class of effects that drift through the air over the whole screen, such as ash or fog. To save
// battery, they aren't redrawn in every frame.
class AirPart : public LandPart {
public:
    explicit AirPart(double every = 0.1) : _every(every) {}  // s between two redraws
    void run(double delta) final;

protected:
    virtual void _move(double seconds) {}  // called before each redraw
    virtual void _draw_over(Canvas& canvas, Rect seen) = 0;
    double _clock = 0;  // s for which the air has moved

private:
    void _draw(Canvas& canvas) final;
    SlowClock _steps;
    const double _every;
    double _since = 0;  // s since the last redraw
};
