#pragma once
#include "engine/canvas/node2d.h"

// What moves on a pool, a stream or a glowing stripe: it is laid over their plain shape, ends where that ends,
// and gives it a surface.
class FxLiquid : public Node2D {
public:
    FxLiquid(Color light, bool round, bool hot = false);
    Vec2 half;                          // px, to its edge
    double flow = 0;                    // px/s to the right
    Rect hole;                          // px from the middle, where the ground is dry

protected:
    void _enter() override { _show(); }
    void _draw(Canvas& canvas) override { canvas.rect({-half.x, -half.y, 2 * half.x, 2 * half.y}, _light); }

private:
    void _frame(double delta) override { _show(); }
    void _show();
    const Color _light;
    const bool _round, _hot;
    const double _seed;
    Vec2 _drawn;
};
