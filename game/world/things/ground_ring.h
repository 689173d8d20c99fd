#pragma once
#include "engine/canvas/canvas.h"

// Draws a ring on the ground with rising sparks. It marks an object that the hero can use: a shrine, the
// altar or a sealed chest.
struct GroundRing {
    double radius;  // px of the outer ring, at rest
    Color color, inner, mote;
    double inner_radius;
    double glow;  // opacity at rest; twice as much at the peak of a pulse
    double rate, speed, base, rise;

    void draw_rings(Canvas& canvas, double pulse) const;
    void draw_motes(Canvas& canvas, double seconds) const;
};
