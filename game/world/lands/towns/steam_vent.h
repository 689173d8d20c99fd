#pragma once
#include "engine/canvas/node2d.h"

// A crack in a pipe or in the ground from which steam rises.
class SteamVent : public Node2D {
protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _drawn = 0;  // s since the vent was built: now, and at the last redraw
};
