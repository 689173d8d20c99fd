#pragma once
#include "engine/canvas/canvas.h"

// Draws two rings on the ground, and sparks that rise from them. They mark an object that the hero can use: a shrine,
// the altar or a sealed chest.
struct GroundRing {
    double radius;                          // px: smallest radius of the outer ring, which pulses
    Color color, inner_color, spark_color;  // of the outer ring, the inner ring and the sparks
    double inner_radius;                    // px
    double glow;                            // smallest opacity of the outer ring; it doubles in each pulse
    double spark_rate, sway_speed;   // how often per second each of the 3 sparks rises; how fast they sway, rad/s
    double spark_start, spark_rise;  // px above the ground where a spark begins; px that it rises

    void draw_rings(Canvas& canvas, double pulse) const;
    void draw_sparks(Canvas& canvas, double seconds) const;
};
