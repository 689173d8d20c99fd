#pragma once
#include "engine/canvas/texture.h"
#include "engine/values/geometry.h"

class Canvas;

// Distances from the four edges of a rectangle.
struct Sides {
    double left = 0, top = 0, right = 0, bottom = 0;
    constexpr Sides() = default;
    constexpr Sides(double all) : left(all), top(all), right(all), bottom(all) {}
    constexpr Sides(double h, double v) : left(h), top(v), right(h), bottom(v) {}
    constexpr Sides(double l, double t, double r, double b) : left(l), top(t), right(r), bottom(b) {}
};

// How a rectangle is drawn: as a plain area that can have a border and round corners, with a frame made from an image,
// or both.
struct Box {
    Texture texture;
    double border = 0;  // px, width of the frame in `texture`: see Canvas::nine_patch()
    Color tint;         // of the texture
    Color fill = CLEAR, line = CLEAR;
    double line_width = 0, radius = 0;
    Sides inset;   // px from the edges to the content
    Sides outset;  // px by which the box is drawn larger than the control
    void draw(Canvas& canvas, Rect area) const;
    static Box plain(Color fill, Color line = CLEAR, double line_width = 0, double radius = 0, Sides inset = {});
    static Box textured(const std::string& path, double border, Sides inset, Color tint = WHITE);
};
