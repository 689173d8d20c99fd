#pragma once
#include "engine/canvas/node2d.h"

// A cord of flesh between two bodies. While it is slack, it sags and sways. The tighter it gets, the thinner and redder
// it is. It frees itself when one of the bodies is gone.
class FxCord : public Node2D {
public:
    Ref<Node2D> from_node, to_node;
    Vec2 from_offset;
    double tension = 0;  // 0 (slack) to 1 (tight)

protected:
    void _enter() override { top_level = true; }
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
