#pragma once
#include "engine/canvas/canvas.h"

#include <string_view>

// The font of damage numbers: digits and a few capital letters of 3 x 5 pixels with a thin outline.
// Characters that it doesn't have are drawn as spaces.
class PixelFont {
public:
    static constexpr Color OUTLINE{0.05, 0.03, 0.03, 0.9};
    static void draw(Canvas& canvas, std::string_view text, Vec2 upper_left, int scale, Color color);
    static double text_width(std::string_view text, double scale);
};
