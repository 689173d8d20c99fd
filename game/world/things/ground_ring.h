#pragma once
#include "engine/canvas/canvas.h"

// The ring on the ground and the rising motes by which one knows a thing that can be used: shrines,
// the altar, a sealed chest.
struct GroundRing {
    double radius;                 // px of the outer ring, at rest
    Color color, inner, mote;
    double inner_radius;
    double glow;                   // opacity at rest, and what a pulse adds
    double rate, speed, base, rise;

    void draw_rings(Canvas& canvas, double pulse) const;
    void draw_motes(Canvas& canvas, double seconds) const;
};
