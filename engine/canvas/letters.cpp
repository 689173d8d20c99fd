#include "engine/canvas/letters.h"

#include "engine/canvas/glyphs.h"
#include "engine/canvas/graphics.h"
#include "engine/canvas/page_room.h"

#include <array>
#include <cstring>
#include <unordered_map>

namespace {

constexpr int WIDTH = PageRoom::SIZE, MOST_HEIGHT = 4096;      // px; it grows when a language needs it
constexpr int NEW_IN_A_FRAME = 60;

struct Sheet {
    int height = WIDTH;
    std::vector<uint8_t> cover = std::vector<uint8_t>(size_t(WIDTH) * size_t(WIDTH));
    PageRoom room;
    std::unordered_map<uint64_t, Glyph> glyphs;
    uint32_t generation = 1, uploaded = 0;
    int64_t frame = 1;
    int made = 0;                       // in this frame
    bool changed = false, missing = false, full = false;

    Sheet() { room.add_page(); }
    void make_room() {
        if (height == MOST_HEIGHT)
            return forget(frame);
        height *= 2;
        cover.resize(size_t(WIDTH) * size_t(height));
        while (room.pages() * WIDTH < height)
            room.add_page();
    }
    void forget(int64_t before) {       // those that no frame has needed since
        std::erase_if(glyphs, [&](auto& entry) {
            const Glyph& glyph = entry.second;
            if (glyph.drawn >= before)
                return false;
            if (glyph.width > 0)
                room.give_back({glyph.y / WIDTH, glyph.x - 1, glyph.y % WIDTH - 1}, int(glyph.width) + 2, int(glyph.height) + 2);
            return true;
        });
        generation++;
    }
};

Sheet& sheet() {
    static auto* one = new Sheet;
    return *one;
}

// Each page is a square, one below the other. The sheet keeps its height for the whole frame: words
// that stand in the picture already are measured by it.
PageSpot find_room(int width, int height) {
    Sheet& s = sheet();
    PageSpot spot = s.room.take(width, height);
    s.full = s.full || spot.page < 0;
    return spot;
}

// With a clear rim, so that a turned one doesn't show its neighbour. Letters are mostly light on dark: half
// covered pixels are strengthened, or thin strokes pale.
void put(const GlyphPicture& picture, int x, int y) {
    static const auto STRONGER = [] {
        std::array<uint8_t, 256> table{};
        for (size_t i = 0; i < 256; i++)
            table[i] = uint8_t(std::pow(double(i) / 255, 0.75) * 255 + 0.5);
        return table;
    }();
    for (int row = -1; row <= picture.height; row++)
        std::memset(&sheet().cover[size_t(y + row) * WIDTH + size_t(x - 1)], 0, size_t(picture.width) + 2);
    for (int row = 0; row < picture.height; row++) {
        uint8_t* to = &sheet().cover[size_t(y + row) * WIDTH + size_t(x)];
        const uint8_t* from = &picture.cover[size_t(row) * size_t(picture.width)];
        for (int i = 0; i < picture.width; i++)
            to[i] = STRONGER[from[i]];
    }
}

}  // namespace

const Glyph* letters::find(uint32_t character, int pixels, int edge) {
    Sheet& s = sheet();
    uint64_t key = uint64_t(character) << 32 | uint64_t(pixels) << 16 | uint64_t(edge);
    if (auto known = s.glyphs.find(key); known != s.glyphs.end())
        return &known->second;
    if (s.made >= NEW_IN_A_FRAME || s.full) {
        s.missing = true;
        return nullptr;
    }
    GlyphPicture picture;
    if (graphics::on()) {
        picture = draw_glyph(character, pixels, edge);
        s.made++;
    } else {                                    // only counting: its size is enough
        picture.width = picture.height = character == ' ' ? 0 : pixels;
        picture.top = pixels;
    }
    Glyph glyph;
    if (picture.width && picture.height) {
        PageSpot spot = find_room(picture.width + 2, picture.height + 2);
        if (spot.page < 0) {
            s.missing = true;
            return nullptr;
        }
        glyph = {spot.x + 1, spot.page * WIDTH + spot.y + 1, float(picture.left), float(picture.top), float(picture.width), float(picture.height)};
        if (graphics::on()) {
            put(picture, glyph.x, glyph.y);
            s.changed = true;
        }
    }
    glyph.drawn = s.frame;
    return &(s.glyphs[key] = glyph);
}

uint32_t letters::generation() { return sheet().generation; }
int64_t letters::frame() { return sheet().frame; }
float letters::per_x() { return FULL / WIDTH; }
float letters::per_y() { return FULL / float(sheet().height); }
bool letters::missing() { return sheet().missing; }

void letters::begin_frame() {
    Sheet& s = sheet();
    if (std::exchange(s.full, false))
        s.make_room();
    s.frame++;
    s.made = 0;
    s.missing = false;
}

bool letters::upload() {
    Sheet& s = sheet();
    if (!s.changed || !graphics::on())
        return false;
    s.changed = false;
    graphics::set_letters(WIDTH, s.height, s.cover.data());
    return std::exchange(s.uploaded, s.generation) != s.generation;
}

void letters::reset() {
    Sheet& s = sheet();
    s.forget(s.frame + 1);
    s.changed = s.missing = s.full = false;
    s.made = 0;
}
