#pragma once
#include <cstdint>
#include <vector>

// A character of the font as pixels: how much of each one it covers.
struct GlyphPicture {
    int width = 0, height = 0;
    int left = 0, top = 0;              // from the pen on the baseline to its upper left corner; top counts upward
    std::vector<uint8_t> cover;
};

// edge: half pixels of outline; 0 is the character itself.
GlyphPicture draw_glyph(uint32_t character, int pixels, int edge);

double glyph_advance(uint32_t character);      // for a size of 1
