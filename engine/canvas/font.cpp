#include "engine/canvas/font.h"

#include "engine/app/log.h"
#include "engine/canvas/rendering/glyph_image.h"
#include "engine/files/mapped_file.h"
#include "engine/values/text.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include <algorithm>
#include <cmath>
#include <cstring>
#include <mutex>
#include <unordered_map>

namespace {

const char* const FONT_PATH = "assets/font/text.ttc";
// For a font size of 1: height of a line, and height of its part above the baseline.
constexpr double LINE = 1.2, ASCENT = 0.95;

struct Face {
    MappedFile file{FONT_PATH};
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    std::unordered_map<uint32_t, float> advances;  // see glyph_advance()
    std::mutex lock;  // for `face`, which the main thread and the thread that renders glyphs use

    Face() {
        if (FT_Init_FreeType(&library))
            library = nullptr;
        std::string_view bytes = file.bytes();
        if (!library || FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(bytes.data()),
                                           FT_Long(bytes.size()), 0, &face)) {
            face = nullptr;
            Log::error(std::string("font missing or broken: ") + FONT_PATH);
        }
    }
};

Face& font() {
    static auto* one = new Face;
    return *one;
}

// Returns true for Chinese characters and most of their punctuation, but also for Japanese and Korean ones.
bool is_wide(uint32_t c) { return c >= 0x2E80; }

// Returns true for punctuation that shouldn't begin a line.
bool is_closing(uint32_t c) {
    static const std::u32string SIGNS = U"，。、；：？！）】」』》〉”’…～·,.;:?!)]}%％°—";
    return SIGNS.find(char32_t(c)) != std::u32string::npos;
}
// Returns true for punctuation that shouldn't end a line.
bool is_opening(uint32_t c) {
    static const std::u32string SIGNS = U"（【「『《〈“‘([{";
    return SIGNS.find(char32_t(c)) != std::u32string::npos;
}

}  // namespace

bool Font::may_break(uint32_t before, uint32_t after) {
    if (before == ' ')
        return after != ' ';
    if (after == ' ' || is_closing(after) || is_opening(before))
        return false;
    return is_wide(before) || is_wide(after);
}

double glyph_advance(uint32_t character) {
    Face& f = font();
    auto [place, is_new] = f.advances.try_emplace(character, is_wide(character) ? 1.f : 0.55f);
    if (is_new && f.face) {
        std::scoped_lock held(f.lock);
        FT_Fixed units = 0;
        FT_UInt index = FT_Get_Char_Index(f.face, character);
        if (FT_Get_Advance(f.face, index, FT_LOAD_NO_SCALE, &units) == 0)
            place->second = float(units) / float(f.face->units_per_EM);
    }
    return place->second;
}

// Returns a glyph that is wider on all sides by `radius` px. It is drawn behind the glyph and shows as its outline.
// Each pixel gets the highest coverage that the glyph has within the radius.
static GlyphImage widened(const GlyphImage& from, double radius) {
    int border = int(std::ceil(radius));
    GlyphImage to;
    to.width = from.width + 2 * border;
    to.height = from.height + 2 * border;
    to.left = from.left - border;
    to.top = from.top + border;
    to.coverage.resize(size_t(to.width) * size_t(to.height));
    for (int dy = -border; dy <= border; dy++)
        for (int dx = -border; dx <= border; dx++) {
            int share = int(std::clamp(radius + 0.5 - std::hypot(dx, dy), 0.0, 1.0) * 256);
            if (!share)
                continue;
            for (int y = 0; y < from.height; y++) {
                const uint8_t* source = &from.coverage[size_t(y) * size_t(from.width)];
                uint8_t* target = &to.coverage[size_t(y + border + dy) * size_t(to.width) + size_t(border + dx)];
                for (int x = 0; x < from.width; x++)
                    target[x] = std::max(target[x], uint8_t(source[x] * share >> 8));
            }
        }
    return to;
}

GlyphImage render_glyph(uint32_t character, int pixels, int outline) {
    Face& f = font();
    GlyphImage image;
    std::unique_lock held(f.lock);
    if (!f.face || FT_Set_Pixel_Sizes(f.face, 0, FT_UInt(pixels)) ||
        FT_Load_Glyph(f.face, FT_Get_Char_Index(f.face, character),
                      FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT | FT_LOAD_RENDER))
        return image;
    const FT_Bitmap& bitmap = f.face->glyph->bitmap;
    image.width = int(bitmap.width);
    image.height = int(bitmap.rows);
    image.left = f.face->glyph->bitmap_left;
    image.top = f.face->glyph->bitmap_top;
    image.coverage.resize(size_t(image.width) * size_t(image.height));
    for (int y = 0; y < image.height; y++)
        std::memcpy(image.coverage.data() + size_t(y) * size_t(image.width), bitmap.buffer + y * bitmap.pitch,
                    size_t(image.width));
    held.unlock();
    return outline > 0 && image.width > 0 ? widened(image, outline / 2.0) : image;
}

double Font::width(std::string_view text, double size) {
    double sum = 0;
    for (uint32_t c : text::characters(text))
        sum += glyph_advance(c);
    return sum * size;
}

double Font::height(double size) { return std::ceil(size * LINE); }
double Font::ascent(double size) { return std::round(size * ASCENT); }

bool Font::has_glyph(uint32_t character) {
    std::scoped_lock held(font().lock);
    return font().face && FT_Get_Char_Index(font().face, character) != 0;
}

std::vector<std::string> Font::wrap(std::string_view text, double size, double width) {
    std::vector<std::string> lines;
    std::string line;                       // the current line up to the last place where it may end
    std::string word;                       // the characters after that place
    double line_width = 0, word_width = 0;  // for a font size of 1, like `max_width`
    double max_width = width / size + 1e-4;
    uint32_t last = 0;  // the previous character; 0 at the start and after a line feed

    auto end_line = [&] {
        while (!line.empty() && line.back() == ' ')
            line.pop_back();
        lines.push_back(line);
        line.clear();
        line_width = 0;
    };
    auto add_word = [&] {
        line += word;
        line_width += word_width;
        word.clear();
        word_width = 0;
    };
    for (uint32_t c : text::characters(text)) {
        if (c == '\n') {
            add_word();
            end_line();
            last = 0;
            continue;
        }
        if (last && may_break(last, c))
            add_word();
        double advance = glyph_advance(c);
        if (c != ' ' && line_width + word_width + advance > max_width) {
            if (line.empty())  // the word alone is wider than a line, so it is broken here
                add_word();
            if (!line.empty())
                end_line();
        }
        bool starts_broken_line = line.empty() && word.empty() && !lines.empty() && last;
        if (c != ' ' || !starts_broken_line) {
            word += text::from_character(c);
            word_width += advance;
        }
        last = c;
    }
    add_word();
    end_line();
    return lines;
}

std::string Font::fit(std::string_view text, double size, double width) {
    if (Font::width(text, size) <= width + 1e-4)
        return std::string(text);
    double left = width / size - glyph_advance(0x2026);
    std::string result;
    for (uint32_t c : text::characters(text)) {
        left -= glyph_advance(c);
        if (left < 0)
            break;
        result += text::from_character(c);
    }
    return result + "…";
}
