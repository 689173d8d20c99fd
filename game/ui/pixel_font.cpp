#include "game/ui/pixel_font.h"

#include "engine/values/text.h"

#include <array>

namespace {

using Glyph = std::array<const char*, 5>;      // rows of three cells
struct Entry {
    char character;
    Glyph rows;
};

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

const Glyph* glyph(uint32_t character) {
    for (const Entry& entry : GLYPHS)
        if (uint32_t(entry.character) == character)
            return &entry.rows;
    return nullptr;
}

// Neighbouring cells of a row are one rectangle. Grown by a pixel all round, they are the outline.
void pass(Canvas& canvas, const std::vector<uint32_t>& characters, Vec2 at, double scale, Color color, double grown) {
    for (uint32_t character : characters) {
        if (const Glyph* rows = glyph(character))
            for (int r = 0; r < 5; r++)
                for (int c = 0; c < 3; c++) {
                    int first = c;
                    while (c < 3 && (*rows)[size_t(r)][c] == '#')
                        c++;
                    if (c > first)
                        canvas.rect(Rect(at + Vec2(first, r) * scale, Vec2((c - first) * scale, scale)).grow(grown), color);
                }
        at.x += float(4 * scale);
    }
}

}  // namespace

void PixelFont::draw(Canvas& canvas, std::string_view text, Vec2 upper_left, double scale, Color color, Color outline) {
    auto characters = text::characters(text);
    if (outline.a > 0)
        pass(canvas, characters, upper_left, scale, outline, 1);
    pass(canvas, characters, upper_left, scale, color, 0);
}

double PixelFont::text_width(std::string_view text, double scale) {
    return (text::length(text) * 4 - 1) * scale;
}
