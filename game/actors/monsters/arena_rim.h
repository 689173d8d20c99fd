#pragma once
#include "engine/canvas/node2d.h"

class Boss;

// The edge of a boss's arena. On open ground it is drawn near the hero when he comes close to it. The hero
// can walk across it to leave the fight, but attacks can't push him across.
class ArenaRim : public Node2D {
public:
    ArenaRim(Boss* boss, bool seen) : _boss(boss), _seen(seen) {}  // `seen`: draw the edge

private:
    static constexpr double NEAR = 64, HALF = 0.5;  // px from the hero to the edge; rad drawn to each side
    void _tick(double delta) override;
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    Ref<Boss> _boss;
    bool _seen, _inside = false;
    Vec2 _hero;  // position relative to the centre of the arena
};
