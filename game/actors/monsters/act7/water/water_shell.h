#pragma once
#include "engine/canvas/node2d.h"

// The bubble round a body of water that nothing can hurt. It is a child of the body's `bob`; `LivingWater`
// shows and hides it.
class WaterShell : public Node2D {
public:
    double k = 1;  // size of the body; 1 for the water lord

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
