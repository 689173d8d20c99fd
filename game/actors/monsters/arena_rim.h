#pragma once
#include "engine/canvas/node2d.h"

class Boss;

// Where a boss's arena ends. On open ground one sees it as the hero comes near: beyond it he is left alone.
// A push ends there: only his own steps lead him out of the fight.
class ArenaRim : public Node2D {
public:
    ArenaRim(Boss* boss, bool seen) : _boss(boss), _seen(seen) {}

private:
    static constexpr double NEAR = 64, HALF = 0.5;         // px from the hero to it; rad of it to each side of him
    void _tick(double delta) override;
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    Ref<Boss> _boss;
    bool _seen, _inside = false;
    Vec2 _hero;                                            // from the middle
};
