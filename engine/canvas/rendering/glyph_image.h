#pragma once
#include <cstdint>
#include <vector>

// A rendered character: for each pixel, how much of it is covered (0 to 255).
struct GlyphImage {
    int width = 0, height = 0;  // px
    int left = 0, top = 0;      // px, from the pen on the baseline to the upper left corner; `top` counts upwards
    std::vector<uint8_t> coverage;
};

// Renders a character at a font size of `pixels`. If `outline` isn't 0, the glyph becomes wider on all sides by that
// many half pixels: it is then drawn behind the text as its outline. Defined in engine/canvas/font.cpp.
GlyphImage render_glyph(uint32_t character, int pixels, int outline);

// Returns the distance to the next character for a font size of 1.
double glyph_advance(uint32_t character);
