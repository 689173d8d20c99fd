#pragma once
#include "engine/canvas/node2d.h"

#include <algorithm>

class FxLiquid;

// Water that rises from the walls of a room until only its middle is dry. It slows and hurts who
// stands in it, until it is drained. Its rectangles are places in the level: it stands at the origin.
class FloodRing : public Node2D {
public:
    static constexpr double TICK = 0.5;     // s
    static constexpr double DRAIN_TIME = 1.5;

    Rect room, final_rect;                  // px; the ground that stays dry at last
    double time = 30;                       // s until then
    double damage_ratio = 0.015;            // a tick
    double slow = 0.3;
    int level = 1;

    void drain();
    Rect safe_rect() const { return _safe; }

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double DRAW_EVERY = 0.1;           // s
    void _frame(double delta) override;
    void _draw_foam(Canvas& canvas, Color water, Color foam) const;
    double _left() const { return _draining < 0 ? 1 : std::max(1 - _draining / DRAIN_TIME, 0.0); }      // of the water
    Rect _safe;
    FxLiquid* _surface = nullptr;
    double _age = 0, _next = 0, _draw_in = 0;
    double _draining = -1;                  // s; less than 0: it doesn't
};
