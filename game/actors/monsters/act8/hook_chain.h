#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// Draws a thrown hook on its chain, from a monster's hand. It does no damage; the monster that throws it must
// do that.
class HookChain : public Node2D {
public:
    Ref<Monster> anchor;
    Vec2 dir{1, 0};
    double length = 160, reach = 1;  // px; share of the length that is visible, 0 to 1
    double life = -1;                // s; below 0: until it is freed

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
