#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum class Align : uint8_t { LEFT, CENTER, RIGHT };

// The game's only font: measures texts and breaks them into lines. Widths have the same unit as `size`.
struct Font {
    static double width(std::string_view text, double size);
    static double height(double size);  // of a line
    static double ascent(double size);  // from the top of a line to its baseline
    static bool has_glyph(uint32_t character);
    // Returns true if a line may end between these two characters, such as between two Chinese ones, or between a space
    // and a letter.
    static bool may_break(uint32_t before, uint32_t after);
    // Breaks a text at its line feeds, and also where a line would become wider than `width`.
    static std::vector<std::string> wrap(std::string_view text, double size, double width);
    // Returns the text, shortened with … if it is wider than `width`.
    static std::string fit(std::string_view text, double size, double width);
};
