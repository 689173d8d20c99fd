#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

class Actor;

// A jet of water that hurts the hero's side, slows it and pushes it away. Its creator must show a warning on the ground
// during `delay`.
class WaterJet : public Node2D {
public:
    Vec2 dir{1, 0};
    double length = 320, width = 32;      // px
    double delay = 1, hold = 1.1;         // s until it begins; s that it lasts
    double damage_ratio = 0.1;            // `EnemyHit::ratio` of the hit
    double knock = 64;                    // px by which it pushes
    double slow = 0.35, slow_time = 1.5;  // share by which it slows; s
    int level = 1;                        // of the attacker
    Signal<Vec2> ended;                   // the jet has stopped; with the position of its far end

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double GROW = 0.18;  // s until the jet has its full length
    void _frame(double delta) override;
    double _reach() const { return length * std::min((_age - delay) / GROW, 1.0); }
    double _fade() const { return std::clamp((hold - (_age - delay)) / 0.2, 0.0, 1.0); }
    double _half_width() const { return width / 2 * (0.7 + 0.3 * _fade()); }  // px
    double _age = 0, _bubbles_in = 0;
    RefSet<Actor> _already_hit;
};
