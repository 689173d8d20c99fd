#pragma once
#include "engine/canvas/node2d.h"

// The moving surface of a pool, a stream or a glowing stripe on the ground. It is drawn over the
// plain shape that its owner draws, with the same size.
class FxLiquid : public Node2D {
public:
    FxLiquid(Color light, bool round, bool hot = false, double flow = 0);  // `flow`: px/s to the right
    ~FxLiquid() override;
    void fill(double opacity);                    // draws the whole pool, not only its surface
    void strew() { set_input("ground"_id, -1); }  // draws scattered grains instead of a liquid
    // `half` is half its size in px. `dry`, relative to its centre, is a part that stays free of liquid.
    void cover(Vec2 half, Rect dry = {});

protected:
    void _draw(Canvas& canvas) override;

private:
    class Edge;
    const Color _light;
    Vec2 _half;
    Rect _dry;
    bool _spilt = false;  // `fill` was called
    bool _edged = false;  // it has an edge node, or is one itself
    Ref<FxLiquid> _edge;
};
