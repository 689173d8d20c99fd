#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum class Align : uint8_t { LEFT, CENTER, RIGHT };

// The game's one font. Sizes are in base pixels; glyphs are made at the size they have on the
// device, so that small Chinese text stays sharp.
struct Font {
    static double width(std::string_view text, double size);
    static double height(double size);                       // of a line
    static double ascent(double size);                       // from the top of a line to its baseline
    static bool has_glyph(uint32_t character);
    // May a line end between these two? Between words and any two Chinese characters, but closing punctuation
    // doesn't begin one.
    static bool may_break(uint32_t before, uint32_t after);
    // Lines no wider than `width`.
    static std::vector<std::string> wrap(std::string_view text, double size, double width);
    static std::string fit(std::string_view text, double size, double width);    // cut with … when too long
};
