#pragma once
#include "engine/canvas/font.h"
#include "engine/canvas/material.h"
#include "engine/canvas/texture.h"

#include <memory>
#include <span>
#include <string_view>
#include <vector>

// Records what an item draws. The recording is reused until the item is redrawn. Positions and sizes are in the item's
// own coordinates. The edges of shapes aren't antialiased.
class Canvas {
public:
    // Settings for what is drawn next on this canvas.
    void set_transform(Vec2 at, double rotation = 0, Vec2 scale = {1, 1});
    void set_transform(const Transform& transform);
    void set_blend(Blend blend);  // replaces the blend mode of the item's material

    void rect(Rect area, Color color);
    void frame(Rect area, Color color, double width = 1);  // the border of the area, drawn inside of it
    void line(Vec2 from, Vec2 to, Color color, double width = 1);
    void polyline(std::span<const Vec2> points, Color color, double width = 1, bool closed = false);
    // Draws a part of a ring, between two angles in radians. It consists of `points` - 1 straight pieces, or of fewer
    // if that is round enough.
    void arc(Vec2 center, double radius, double from, double to, int points, Color color, double width = 1);
    void ring(Vec2 center, double radius, Color color, double width = 1, int points = 32);
    // With 0 `points`, the circle gets as many corners as it needs to look round.
    void circle(Vec2 center, double radius, Color color, int points = 0);
    void polygon(std::span<const Vec2> points, Color color);  // may be concave, but its sides mustn't cross
    void polygon(std::span<const Vec2> points, std::span<const Color> colors);  // convex, with a colour for each corner

    void texture(const Texture& texture, Vec2 at, Color tint = WHITE);
    void texture(const Texture& texture, Rect to, Color tint = WHITE);
    // Draws the part `from` of a texture into the area `to`. A negative width or height of `to` mirrors the image;
    // `transpose` swaps its columns and rows.
    void region(const Texture& texture, Rect to, Rect from, Color tint = WHITE, bool transpose = false);
    // Draws a frame of any size from a small image: its corners (`border` px wide and high) aren't enlarged, and the
    // parts between them are repeated or stretched. Without `middle`, the inside of the frame stays empty.
    void nine_patch(const Texture& texture, Rect to, double border, Color tint = WHITE, bool middle = true);

    // `at` is the left end of the baseline. If a `ViewBox` shows the item's view, texts are usually drawn over the
    // enlarged view, and so stay sharp.
    void text(Vec2 at, std::string_view text, double size, Color color, double outline = 0,
              Color outline_color = BLACK);
    // Aligns the text within a space of this width, which begins at `at`.
    void text(Vec2 at, double width, Align align, std::string_view text, double size, Color color, double outline = 0,
              Color outline_color = BLACK);

    struct Recording;  // defined in engine/canvas/rendering/canvas_recording.h
    Canvas();
    ~Canvas();
    Recording& recording() const { return *_recording; }

private:
    std::unique_ptr<Recording> _recording;
};
