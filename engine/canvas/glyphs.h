#pragma once
#include <cstdint>
#include <vector>

// A rendered character: for each pixel, how much of it is covered.
struct GlyphImage {
    int width = 0, height = 0;
    int left = 0, top = 0;  // from the pen on the baseline to the upper left corner; top counts upwards
    std::vector<uint8_t> cover;
};

// Renders a character, or its outline if `edge` isn't 0. `edge` is the width of the outline in half pixels.
GlyphImage draw_glyph(uint32_t character, int pixels, int edge);

double glyph_advance(uint32_t character);  // width for a font size of 1
