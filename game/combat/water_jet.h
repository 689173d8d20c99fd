#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

class Actor;

// A jet of water that washes the hero and his allies away. Its creator shows the warning.
class WaterJet : public Node2D {
public:
    Vec2 dir{1, 0};
    double length = 320, width = 32;      // px
    double delay = 1, hold = 1.1;         // s until it flows; s that it flows
    double damage_ratio = 0.1;            // see `EnemyHit::ratio`
    double knock = 64;                    // px
    double slow = 0.35, slow_time = 1.5;  // share, 0 for none; s
    int level = 1;                        // of the attacker
    Signal<Vec2> ended;                   // emitted when the jet stops, with the position of its far end

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double GROW = 0.18;  // s until the jet has its full length
    void _frame(double delta) override;
    double _reach() const { return length * std::min((_age - delay) / GROW, 1.0); }
    double _fade() const { return std::clamp((hold - (_age - delay)) / 0.2, 0.0, 1.0); }
    double _half_width() const { return width / 2 * (0.7 + 0.3 * _fade()); }  // px, half its width
    double _age = 0, _bubbles_in = 0;
    RefSet<Actor> _already_hit;
};
