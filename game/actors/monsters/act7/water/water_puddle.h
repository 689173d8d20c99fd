#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

// What lies on the ground while a water fiend is down.
class WaterPuddle : public Node2D {
public:
    bool fade = false;                  // set it, and the puddle dries up and goes

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _shown = 0, _next = 0;
    std::vector<double> _rings;         // ages, s
};
