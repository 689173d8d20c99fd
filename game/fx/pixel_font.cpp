#include "game/fx/pixel_font.h"

#include "engine/values/text.h"

#include <algorithm>
#include <array>
#include <map>

namespace {

using Glyph = std::array<const char*, 5>;  // five rows of three pixels
struct Entry {
    char character;
    Glyph rows;
};

// clang-format off
constexpr Entry GLYPHS[] = {
    {'0', {"###", "# #", "# #", "# #", "###"}},
    {'1', {" # ", "## ", " # ", " # ", "###"}},
    {'2', {"###", "  #", "###", "#  ", "###"}},
    {'3', {"###", "  #", "###", "  #", "###"}},
    {'4', {"# #", "# #", "###", "  #", "  #"}},
    {'5', {"###", "#  ", "###", "  #", "###"}},
    {'6', {"###", "#  ", "###", "# #", "###"}},
    {'7', {"###", "  #", "  #", " # ", " # "}},
    {'8', {"###", "# #", "###", "# #", "###"}},
    {'9', {"###", "# #", "###", "  #", "###"}},
    {'D', {"## ", "# #", "# #", "# #", "## "}},
    {'P', {"###", "# #", "###", "#  ", "#  "}},
    {'S', {" ##", "#  ", " # ", "  #", "## "}},
    {'B', {"## ", "# #", "## ", "# #", "## "}},
    {'L', {"#  ", "#  ", "#  ", "#  ", "###"}},
    {'O', {"###", "# #", "# #", "# #", "###"}},
    {'C', {"###", "#  ", "#  ", "#  ", "###"}},
    {'K', {"# #", "# #", "## ", "# #", "# #"}},
    {'+', {"   ", " # ", "###", " # ", "   "}},
    {'-', {"   ", "   ", "###", "   ", "   "}},
    {'!', {" # ", " # ", " # ", "   ", " # "}},
};
// clang-format on

constexpr int EDGE = 1;  // width of the outline around a glyph, px

int glyph_index(uint32_t character) {
    auto found = std::ranges::find(GLYPHS, character, [](const Entry& entry) { return uint32_t(entry.character); });
    return found == std::end(GLYPHS) ? -1 : int(found - std::begin(GLYPHS));
}

Cell glyph_size(int scale) { return {3 * scale + 2 * EDGE, 5 * scale + 2 * EDGE}; }

// Returns a texture with all glyphs side by side, white with an outline. `PixelFont::draw` tints them.
Texture make_sheet(int scale) {
    Cell cell = glyph_size(scale);
    Image sheet(cell.x * int(std::size(GLYPHS)), cell.y);
    for (bool outline : {true, false})
        for (int i = 0; i < int(std::size(GLYPHS)); i++)
            for (int r = 0; r < 5; r++)
                for (int c = 0; c < 3; c++)
                    if (GLYPHS[i].rows[size_t(r)][c] == '#')
                        sheet.fill(Rect(i * cell.x + EDGE + c * scale, EDGE + r * scale, scale, scale)
                                       .grow(outline ? EDGE : 0),
                                   outline ? PixelFont::OUTLINE : WHITE);
    return Texture::make(sheet);
}

}  // namespace

void PixelFont::draw(Canvas& canvas, std::string_view text, Vec2 upper_left, int scale, Color color) {
    static auto* sheets = new std::map<int, Texture>;
    auto [sheet, is_new] = sheets->try_emplace(scale);
    if (is_new)
        sheet->second = make_sheet(scale);
    Vec2 size(glyph_size(scale).x, glyph_size(scale).y), at = upper_left - Vec2(EDGE, EDGE);
    for (uint32_t character : text::characters(text)) {
        if (int number = glyph_index(character); number >= 0)
            canvas.region(sheet->second, {at, size}, {Vec2(size.x * number, 0), size}, color);
        at.x += float(4 * scale);
    }
}

double PixelFont::text_width(std::string_view text, double scale) { return (text::length(text) * 4 - 1) * scale; }
