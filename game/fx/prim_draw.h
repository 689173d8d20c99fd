#pragma once
#include "engine/canvas/canvas.h"

// Plain shapes with exact edges, for everything that is drawn by hand: warnings on the ground,
// monsters' blows, hazards. `scale` squashes a shape about the origin: (1, 0.5) lays it flat.
class PrimDraw {
public:
    static void fill(Canvas& canvas, std::span<const Vec2> outline, Color color);      // convex
    static void seg(Canvas& canvas, Vec2 a, Vec2 b, Color color, double width, Vec2 scale = {1, 1}, Vec2 at = {});
    static void line(Canvas& canvas, std::span<const Vec2> points, Color color, double width = 1, bool closed = false);
    static void arc(Canvas& canvas, Vec2 center, double r, double from, double to, int points, Color color,
                    double width = 1, Vec2 scale = {1, 1});
    static void disc(Canvas& canvas, Vec2 center, double r, Color color, Vec2 scale = {1, 1}, int points = 32);
};
