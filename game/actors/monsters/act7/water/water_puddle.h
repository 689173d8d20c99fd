#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

// The puddle that a beaten water fiend leaves.
class WaterPuddle : public Node2D {
public:
    bool fade = false;  // set it to let the puddle dry up

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _shown = 0, _next = 0;
    std::vector<double> _rings;  // their ages, s
};
