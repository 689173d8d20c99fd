#pragma once
#include "engine/canvas/canvas.h"

#include <string_view>

// Digits and a few capitals of 3 x 5 squares with a thin outline: the numbers that fly off a hit.
// Other characters are blanks.
class PixelFont {
public:
    static constexpr Color OUTLINE{0.05, 0.03, 0.03, 0.9};
    static void draw(Canvas& canvas, std::string_view text, Vec2 upper_left, int scale, Color color);
    static double text_width(std::string_view text, double scale);
};
