#pragma once
#include "engine/canvas/canvas.h"

// The area behind a shelter, where an attack can't reach the hero. It is drawn as a dark cone before the attack, so
// that the player sees where to stand.
struct Lee {
    double angle, half;  // direction of the shelter as seen from the attacker, and half the angle that it covers, rad
    double distance;     // from the attacker to the shelter, px

    void draw(Canvas& canvas, Color rim) const;  // the canvas's origin must be the attacker's position
};
