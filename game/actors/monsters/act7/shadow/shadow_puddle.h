#pragma once
#include "engine/canvas/node2d.h"

// A dark hole in the floor, into which a shadow sinks or from which it rises.
class ShadowPuddle : public Node2D {
public:
    double r = 18;  // px, half its width when it is open
    double k = 1;   // 0 to 1, how far it has opened

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _smoke = 0;
};
