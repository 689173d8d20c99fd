#pragma once
#include "engine/canvas/node2d.h"

// A cord of flesh between two bodies. Slack it sags and sways, taut it is thin and red. It is gone
// when either of them is.
class FxCord : public Node2D {
public:
    Ref<Node2D> from_node, to_node;
    Vec2 from_offset;
    double tension = 0;                 // 0 to 1

protected:
    void _enter() override { top_level = true; }
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
