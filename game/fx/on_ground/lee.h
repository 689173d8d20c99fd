#pragma once
#include "engine/canvas/canvas.h"

// The safe area behind a shelter, drawn as a dark cone while an attack charges, so that the player
// sees where to stand. The canvas's origin must be the position from which the attack comes.
struct Lee {
    double angle, half;  // direction of the shelter, and half the angle that it covers, rad
    double distance;     // distance of the shelter, px

    void draw(Canvas& canvas, Color rim) const;
};
