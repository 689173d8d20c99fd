#pragma once
#include "engine/canvas/node2d.h"

#include <algorithm>

class FxLiquid;

// Water that comes in from the walls of a room until only `final_rect` is dry. It slows and hurts those on the hero's
// side who stand in it, until drain() is called. The node must be at the origin of the level.
class FloodRing : public Node2D {
public:
    static constexpr double TICK = 0.5;        // s between two hits
    static constexpr double DRAIN_TIME = 1.5;  // s from drain() until the water is gone

    Rect room, final_rect;        // px, in the level
    double time = 30;             // s from the start of the flood until only `final_rect` is dry
    double damage_ratio = 0.015;  // `EnemyHit::ratio` of each hit
    double slow = 0.3;            // share by which it slows
    int level = 1;                // of the attacker

    void drain();
    Rect safe_rect() const { return _safe; }  // the ground that is dry now

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double DRAW_EVERY = 0.1;  // s between two redraws
    void _frame(double delta) override;
    void _draw_foam(Canvas& canvas, Color water, Color foam) const;
    // 1, or the share of the water that is left while it drains away.
    double _water_left() const { return _drain_time < 0 ? 1 : std::max(1 - _drain_time / DRAIN_TIME, 0.0); }
    Rect _safe;
    FxLiquid* _surface = nullptr;
    double _age = 0, _next = 0, _redraw_in = 0;
    double _drain_time = -1;  // s since drain(); -1 before
};
