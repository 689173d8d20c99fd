#pragma once
#include "engine/canvas/font.h"
#include "engine/canvas/material.h"
#include "engine/canvas/picture.h"

#include <memory>
#include <span>
#include <string_view>
#include <vector>

// What an item draws on. Its calls are kept and drawn every frame until the item asks for a
// redraw. Places are in the item's own space. Nothing is smoothed.
class Canvas {
public:
    // All that follows is drawn moved, turned and scaled like this.
    void set_transform(Vec2 at, double rotation = 0, Vec2 scale = {1, 1});
    void set_transform(const Transform& transform);
    void set_blend(Blend blend);                             // for what follows, instead of the item's own

    void rect(Rect area, Color color);
    void frame(Rect area, Color color, double width = 1);    // outline, inside the area
    void line(Vec2 from, Vec2 to, Color color, double width = 1);
    void polyline(std::span<const Vec2> points, Color color, double width = 1, bool closed = false);
    void arc(Vec2 center, double radius, double from, double to, int points, Color color, double width = 1);
    void ring(Vec2 center, double radius, Color color, double width = 1, int points = 32);
    void circle(Vec2 center, double radius, Color color, int points = 0);
    void polygon(std::span<const Vec2> points, Color color);                          // may be hollow, not crossing itself
    void polygon(std::span<const Vec2> points, std::span<const Color> colors);        // convex, a colour a corner

    void texture(const Texture& texture, Vec2 at, Color tint = WHITE);
    void texture(const Texture& texture, Rect to, Color tint = WHITE);
    // A part of a texture; a negative width or height of `to` mirrors it.
    void region(const Texture& texture, Rect to, Rect from, Color tint = WHITE, bool transpose = false);
    // Corners of `border` pixels stay, edges and middle are tiled.
    void nine_patch(const Texture& texture, Rect to, double border, Color tint = WHITE, bool middle = true);

    // `at` is the left end of the baseline. In a view, words are drawn after the enlargement, sharp.
    void text(Vec2 at, std::string_view text, double size, Color color, double outline = 0, Color outline_color = BLACK);
    // Aligned in an area of that width; `at` is its left end on the baseline.
    void text(Vec2 at, double width, Align align, std::string_view text, double size, Color color,
              double outline = 0, Color outline_color = BLACK);

    struct Body;                                             // known to engine/canvas alone
    Canvas();
    ~Canvas();
    Body& body() const { return *_body; }

private:
    std::unique_ptr<Body> _body;
};
