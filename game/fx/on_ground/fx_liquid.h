#pragma once
#include "engine/canvas/node2d.h"

// The moving surface of a liquid on the ground, for example of a pool or a glowing stripe. It consists of waves only:
// the owner draws a plain shape of the same size below it, or calls `fill`.
class FxLiquid : public Node2D {
public:
    // `round`: an ellipse with an uneven edge instead of a rectangle; `hot`: like lava; `flow`: px/s to the right.
    FxLiquid(Color light, bool round, bool hot = false, double flow = 0);
    ~FxLiquid() override;
    void fill(double opacity);                          // from now on the liquid itself is drawn, not only its waves
    void draw_grains() { set_input("ground"_id, -1); }  // from now on scattered grains are drawn instead of a liquid
    // Sets the size. `half`: half the width and half the height, px; `dry`: an area without liquid, relative to the
    // centre.
    void resize(Vec2 half, Rect dry = {});

protected:
    void _draw(Canvas& canvas) override;

private:
    class Edge;
    const Color _light;
    Vec2 _half;
    Rect _dry;
    bool _is_filled = false;  // `fill` was called
    bool _has_edge = false;   // this liquid has an `Edge`, or is one
    Ref<FxLiquid> _edge;
};
