#pragma once
#include "engine/canvas/canvas.h"

#include <string_view>

// The font of damage numbers: digits, a few capital letters and signs, of 3 x 5 pixels with a thin outline. Other
// characters are drawn as spaces.
class PixelFont {
public:
    static constexpr Color OUTLINE{0.05, 0.03, 0.03, 0.9};
    static void draw(Canvas& canvas, std::string_view text, Vec2 upper_left, int scale, Color color);
    // Width of a text without its outline, px.
    static double text_width(std::string_view text, double scale);
};
