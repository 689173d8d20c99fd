#pragma once
#include "engine/canvas/node2d.h"

// The hole in the floor's light into which a shadow sinks, and out of which one rises.
class ShadowPuddle : public Node2D {
public:
    double r = 18;                      // px
    double k = 1;                       // 0 to 1, how far it has opened

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _smoke = 0;
};
