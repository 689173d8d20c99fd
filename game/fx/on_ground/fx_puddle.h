#pragma once
#include "engine/canvas/node2d.h"

// A puddle of water on the ground that dries up.
class FxPuddle : public Node2D {
public:
    double radius = 12;  // px
    double life = 2.5;   // s

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
