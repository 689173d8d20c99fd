#pragma once
#include "engine/canvas/node2d.h"

// A fire as large as one likes, standing on its place: tongues rise, tear off and go out, sparks fly.
// One drawing, no particles.
class FxBlaze : public Node2D {
public:
    FxBlaze();
    Vec2 size{48, 64};                  // px
    double heat = 1;                    // 0 to 1: it dies down
    double wind = 0;                    // -1 to 1

protected:
    void _enter() override { _show(); }
    void _draw(Canvas& canvas) override { canvas.rect({-size.x / 2, -size.y, size.x, size.y}, WHITE); }

private:
    void _frame(double delta) override { _show(); }
    void _show();
    double _seed;
};
