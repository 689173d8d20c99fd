#pragma once
#include "game/core/slow_clock.h"
#include "game/world/lands/land_part.h"

// Something that hangs, sinks or drifts over a land wherever one looks. It needs no more than some pictures a
// second, around what is seen.
class AirPart : public LandPart {
public:
    explicit AirPart(double every = 0.1) : _every(every) {}        // s, in steps of the slow clock
    void run(double delta) final;

protected:
    virtual void _move(double seconds) {}                           // before each picture
    virtual void _draw_over(Canvas& canvas, Rect seen) = 0;
    double _clock = 0;                                              // s

private:
    void _draw(Canvas& canvas) final;
    SlowClock _steps;
    const double _every;
    double _since = 0;                                              // s
};
