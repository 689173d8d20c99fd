#pragma once
#include "engine/canvas/node2d.h"

class Boss;

// The edge of a boss's arena. The hero can walk across it to leave the fight, but attacks can't push him out. If no
// walls surround the arena, the part of the edge near the hero is drawn.
class ArenaRim : public Node2D {
public:
    ArenaRim(Boss* boss, bool drawn) : _boss(boss), _drawn(drawn) {}  // `drawn`: false if walls show the edge

private:
    static constexpr double NEAR = 64;   // px; the edge is visible while the hero is nearer to it than this
    static constexpr double HALF = 0.5;  // rad that are drawn to each side of the point nearest to the hero
    void _tick(double delta) override;
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    Ref<Boss> _boss;
    bool _drawn, _inside = false;  // `_inside`: the hero was in the arena at the last tick
    Vec2 _hero;                    // position relative to the centre of the arena
};
