#pragma once
#include "engine/canvas/font.h"
#include "engine/canvas/material.h"
#include "engine/canvas/texture.h"

#include <memory>
#include <span>
#include <string_view>
#include <vector>

// Records what an item draws. The record is used every frame until the item asks for a redraw. Positions are
// in the item's own coordinates. Edges aren't antialiased.
class Canvas {
public:
    // Moves, rotates and scales everything that is drawn afterwards.
    void set_transform(Vec2 at, double rotation = 0, Vec2 scale = {1, 1});
    void set_transform(const Transform& transform);
    void set_blend(Blend blend);  // for what is drawn afterwards, instead of the item's own

    void rect(Rect area, Color color);
    void frame(Rect area, Color color, double width = 1);  // outline, inside the area
    void line(Vec2 from, Vec2 to, Color color, double width = 1);
    void polyline(std::span<const Vec2> points, Color color, double width = 1, bool closed = false);
    void arc(Vec2 center, double radius, double from, double to, int points, Color color, double width = 1);
    void ring(Vec2 center, double radius, Color color, double width = 1, int points = 32);
    void circle(Vec2 center, double radius, Color color, int points = 0);
    // The polygon may be concave, but mustn't cross itself.
    void polygon(std::span<const Vec2> points, Color color);
    void polygon(std::span<const Vec2> points, std::span<const Color> colors);  // convex; a colour for each corner

    void texture(const Texture& texture, Vec2 at, Color tint = WHITE);
    void texture(const Texture& texture, Rect to, Color tint = WHITE);
    // A part of a texture; a negative width or height of `to` mirrors it.
    void region(const Texture& texture, Rect to, Rect from, Color tint = WHITE, bool transpose = false);
    // Draws a frame of any size: the corners of `border` px keep their size, edges and middle are tiled.
    void nine_patch(const Texture& texture, Rect to, double border, Color tint = WHITE, bool middle = true);

    // `at` is the left end of the baseline. Texts in a view are drawn after the view has been enlarged, so
    // they stay sharp.
    void text(Vec2 at, std::string_view text, double size, Color color, double outline = 0,
              Color outline_color = BLACK);
    // Aligns the text within `width`. `at` is the left end of this space, on the baseline.
    void text(Vec2 at, double width, Align align, std::string_view text, double size, Color color, double outline = 0,
              Color outline_color = BLACK);

    struct Body;  // defined in engine/canvas/graphics.h
    Canvas();
    ~Canvas();
    Body& body() const { return *_body; }

private:
    std::unique_ptr<Body> _body;
};
