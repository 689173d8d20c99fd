#pragma once
#include "engine/canvas/node2d.h"

// A standing fire of any size, with flames and sparks that rise. A shader draws all of it, without particles.
class FxBlaze : public Node2D {
public:
    FxBlaze();
    Vec2 size{48, 64};  // px
    double heat = 1;    // 0 (the fire is out) to 1 (it burns fully)
    double wind = 0;    // -1 (it blows to the left) to 1 (to the right)

protected:
    void _enter() override { _show(); }
    void _draw(Canvas& canvas) override { canvas.rect({-size.x / 2, -size.y, size.x, size.y}, WHITE); }

private:
    void _frame(double delta) override { _show(); }
    void _show();
    double _seed;
};
