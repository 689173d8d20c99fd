#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum class Align : uint8_t { LEFT, CENTER, RIGHT };

// The game's only font. Sizes are in base pixels. Glyphs are rendered in the size that they have on the
// device, so that small Chinese text stays sharp.
struct Font {
    static double width(std::string_view text, double size);
    static double height(double size);  // of a line
    static double ascent(double size);  // from the top of a line to its baseline
    static bool has_glyph(uint32_t character);
    // Returns true if a line may end between these two characters: between words and between Chinese characters, but
    // not before closing or after opening punctuation.
    static bool may_break(uint32_t before, uint32_t after);
    // Breaks a text into lines no wider than `width`.
    static std::vector<std::string> wrap(std::string_view text, double size, double width);
    static std::string fit(std::string_view text, double size, double width);  // shortens it with … if it is too wide
};
