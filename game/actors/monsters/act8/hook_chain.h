#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// Draws a hook on a chain that a monster has thrown. This class does no damage; the monster must do that.
class HookChain : public Node2D {
public:
    Ref<Monster> anchor;  // the monster that holds the other end of the chain
    Vec2 dir{1, 0};
    double length = 160, reach = 1;  // px; share of that length at which the hook is now, 0 to 1
    double life = -1;                // s until it disappears; below 0: it stays until the monster frees it

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
