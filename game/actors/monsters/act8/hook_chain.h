#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// A hook on its chain, out of somebody's hand. It hurts nobody: who throws it sees to that.
class HookChain : public Node2D {
public:
    Ref<Monster> anchor;
    Vec2 dir{1, 0};
    double length = 160, reach = 1;                         // px; the share of it that is out
    double life = -1;                                       // s; less than 0: until it is taken away

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
