#pragma once
#include "engine/canvas/node2d.h"

// What moves on a pool, a stream or a glowing stripe: it is laid over their plain shape, ends where that ends,
// and gives it a surface.
class FxLiquid : public Node2D {
public:
    FxLiquid(Color light, bool round, bool hot = false, double flow = 0);       // flow: px/s to the right
    ~FxLiquid() override;
    void fill(double opacity);                     // it is the whole pool, not only its surface
    void strew() { set_input("ground"_id, -1); }        // no liquid at all: grains that lie there
    void cover(Vec2 half, Rect dry = {});          // px to its edge; where the ground in it is dry, from its middle

protected:
    void _draw(Canvas& canvas) override;

private:
    class Edge;
    const Color _light;
    Vec2 _half;
    Rect _dry;
    bool _spilt = false;                           // the whole pool
    bool _edged = false;                           // it has one, or is one
    Ref<FxLiquid> _edge;
};
