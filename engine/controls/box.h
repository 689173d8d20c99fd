#pragma once
#include "engine/canvas/picture.h"
#include "engine/values/geometry.h"

class Canvas;

// Distances at the four edges of something.
struct Sides {
    double left = 0, top = 0, right = 0, bottom = 0;
    constexpr Sides() = default;
    constexpr Sides(double all) : left(all), top(all), right(all), bottom(all) {}
    constexpr Sides(double h, double v) : left(h), top(v), right(h), bottom(v) {}
    constexpr Sides(double l, double t, double r, double b) : left(l), top(t), right(r), bottom(b) {}
};

// What a box looks like: tiled from a picture, or plain with a border and round corners.
struct Box {
    Texture texture;
    double border = 0;                              // of the picture: px that are not tiled
    Color tint;                                     // of the picture
    Color fill = CLEAR, line = CLEAR;
    double line_width = 0, radius = 0;
    Sides inset;                                    // from its edge to what it holds
    Sides outset;                                   // drawn that much larger
    void draw(Canvas& canvas, Rect area) const;
    static Box plain(Color fill, Color line = CLEAR, double line_width = 0, double radius = 0, Sides inset = {});
    static Box picture(const std::string& path, double border, Sides inset, Color tint = WHITE);
};
