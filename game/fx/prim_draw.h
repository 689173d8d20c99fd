#pragma once
#include "engine/canvas/canvas.h"

// Simple shapes with sharp edges, for example for warnings on the ground. A `scale` of (1, 0.5) makes a shape look as
// if it lay flat on the ground.
class PrimDraw {
public:
    static void fill(Canvas& canvas, std::span<const Vec2> outline, Color color);  // the outline must be convex
    // A line from `a` to `b`. First it is scaled around the origin, then moved by `at`.
    static void seg(Canvas& canvas, Vec2 a, Vec2 b, Color color, double width, Vec2 scale = {1, 1}, Vec2 at = {});
    static void line(Canvas& canvas, std::span<const Vec2> points, Color color, double width = 1, bool closed = false);
    static void arc(Canvas& canvas, Vec2 center, double r, double from, double to, int points, Color color,
                    double width = 1, Vec2 scale = {1, 1});
    static void disc(Canvas& canvas, Vec2 center, double r, Color color, Vec2 scale = {1, 1}, int points = 32);
};
