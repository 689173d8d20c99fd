#pragma once
#include "engine/canvas/node2d.h"

#include <algorithm>

class FxLiquid;

// Water that rises from the walls of a room until only its middle is dry. It slows and hurts the hero's side
// until it is drained. Its rectangles are in level coordinates, so the node stands at the level's origin.
class FloodRing : public Node2D {
public:
    static constexpr double TICK = 0.5;  // s
    static constexpr double DRAIN_TIME = 1.5;

    Rect room, final_rect;        // px; `final_rect`: the ground that stays dry
    double time = 30;             // s until only `final_rect` is dry
    double damage_ratio = 0.015;  // damage each tick, see `EnemyHit::ratio`
    double slow = 0.3;
    int level = 1;

    void drain();
    Rect safe_rect() const { return _safe; }

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double DRAW_EVERY = 0.1;  // s
    void _frame(double delta) override;
    void _draw_foam(Canvas& canvas, Color water, Color foam) const;
    // Share of the water that is left while it drains.
    double _water_left() const { return _drain_time < 0 ? 1 : std::max(1 - _drain_time / DRAIN_TIME, 0.0); }
    Rect _safe;
    FxLiquid* _surface = nullptr;
    double _age = 0, _next = 0, _redraw_in = 0;
    double _drain_time = -1;  // s; below 0: it isn't draining
};
