#include "engine/canvas/letters.h"

#include "engine/canvas/glyphs.h"
#include "engine/canvas/graphics.h"
#include "engine/canvas/made_ahead.h"
#include "engine/canvas/page_room.h"

#include <array>
#include <cstring>
#include <unordered_map>
#include <unordered_set>

namespace {

constexpr int WIDTH = PageRoom::SIZE;                       // px
constexpr int HEIGHT = 2 * WIDTH, MOST_HEIGHT = 4 * WIDTH;  // px; a full sheet grows up to MOST_HEIGHT
// Small letters rendered at once in a frame, enough for hits and counters. The thread renders the others.
constexpr int NEW_IN_A_FRAME = 16;

// The work of rendering a letter, as a number of small letters. A wide outline takes long, because for each
// of its pixels all pixels around it are compared.
int small_ones(int pixels, int edge) {
    int times = pixels * edge / 250;
    return 1 + times * times;
}

struct Sheet {
    int height = 0;
    std::vector<uint8_t> cover;
    PageRoom room;
    std::unordered_map<uint64_t, Glyph> glyphs;
    std::unordered_set<uint64_t> asked;  // requested from the thread
    uint32_t generation = 1, uploaded = 0;
    int64_t frame = 1;
    int made = 0;               // work done in this frame, as a number of small letters
    std::vector<bool> changed;  // bands that have changed since the last upload
    bool missing = false, full = false;

    Sheet() { grow(HEIGHT); }
    void grow(int to) {
        height = to;
        cover.resize(size_t(WIDTH) * size_t(height));
        changed.resize(size_t(height / letters::BAND));
        while (room.pages() * WIDTH < height)
            room.add_page();
    }
    void make_room() {
        if (height == MOST_HEIGHT)
            return forget(frame);
        grow(height * 2);
    }
    void forget(int64_t before) {  // removes letters that no frame since `before` has used
        std::erase_if(glyphs, [&](auto& entry) {
            const Glyph& glyph = entry.second;
            if (glyph.drawn >= before)
                return false;
            if (glyph.width > 0)
                room.give_back({glyph.y / WIDTH, glyph.x - 1, glyph.y % WIDTH - 1}, int(glyph.width) + 2,
                               int(glyph.height) + 2);
            return true;
        });
        generation++;
    }
};

Sheet& sheet() {
    static auto* one = new Sheet;
    return *one;
}

GlyphImage draw(uint64_t key) { return draw_glyph(uint32_t(key >> 32), int(key >> 16 & 0xffff), int(key & 0xffff)); }

MadeAhead<uint64_t, GlyphImage>& scribe() {
    constexpr size_t MOST = 1000;
    static auto* one = new MadeAhead<uint64_t, GlyphImage>(draw, MOST);
    return *one;
}

// The sheet consists of square pages, one below the other. It never grows during a frame, because the texture
// coordinates of letters already in the frame depend on its height.
PageSpot find_room(int width, int height) {
    Sheet& s = sheet();
    PageSpot spot = s.room.take(width, height);
    s.full = s.full || spot.page < 0;
    return spot;
}

// Copies a letter to the sheet. A transparent rim keeps rotated letters from showing their neighbours. Partly covered
// pixels are strengthened, because thin strokes would look pale: letters are mostly light on a dark ground.
void put(const GlyphImage& image, int x, int y) {
    static const auto STRONGER = [] {
        std::array<uint8_t, 256> table{};
        for (size_t i = 0; i < 256; i++)
            table[i] = uint8_t(std::pow(double(i) / 255, 0.75) * 255 + 0.5);
        return table;
    }();
    for (int row = -1; row <= image.height; row++) {
        sheet().changed[size_t((y + row) / letters::BAND)] = true;
        std::memset(&sheet().cover[size_t(y + row) * WIDTH + size_t(x - 1)], 0, size_t(image.width) + 2);
    }
    for (int row = 0; row < image.height; row++) {
        uint8_t* to = &sheet().cover[size_t(y + row) * WIDTH + size_t(x)];
        const uint8_t* from = &image.cover[size_t(row) * size_t(image.width)];
        for (int i = 0; i < image.width; i++)
            to[i] = STRONGER[from[i]];
    }
}

// Adds a letter to the sheet. Returns null if there is no space for it in this frame.
const Glyph* add(uint64_t key, const GlyphImage& image) {
    Sheet& s = sheet();
    Glyph glyph;
    if (image.width && image.height) {
        PageSpot spot = find_room(image.width + 2, image.height + 2);
        if (spot.page < 0)
            return nullptr;
        glyph = {spot.x + 1,         spot.page * WIDTH + spot.y + 1,
                 float(image.left),  float(image.top),
                 float(image.width), float(image.height)};
        if (graphics::on())
            put(image, glyph.x, glyph.y);
    }
    glyph.drawn = s.frame;
    return &(s.glyphs[key] = glyph);
}

}  // namespace

const Glyph* letters::find(uint32_t character, int pixels, int edge) {
    Sheet& s = sheet();
    uint64_t key = uint64_t(character) << 32 | uint64_t(pixels) << 16 | uint64_t(edge);
    if (auto known = s.glyphs.find(key); known != s.glyphs.end())
        return &known->second;
    if (s.made >= NEW_IN_A_FRAME || s.full) {
        if (s.asked.insert(key).second)
            scribe().ask(key);
        s.missing = true;
        return nullptr;
    }
    GlyphImage image;
    if (graphics::on()) {
        if (!s.asked.erase(key) || !scribe().take(key, image))
            image = draw(key);
        s.made += small_ones(pixels, edge);
    } else {  // only counting: the size is enough
        image.width = image.height = character == ' ' ? 0 : pixels;
        image.top = pixels;
    }
    const Glyph* glyph = add(key, image);
    s.missing = s.missing || !glyph;
    return glyph;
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
    std::erase_if(s.asked, [](uint64_t key) {
        GlyphImage image;
        if (!scribe().ready(key) || !scribe().take(key, image))
            return false;
        add(key, image);
        return true;
    });
}

bool letters::upload() {
    Sheet& s = sheet();
    if (!graphics::on() || std::ranges::find(s.changed, true) == s.changed.end())
        return false;
    graphics::set_letters(WIDTH, s.height, s.cover.data(), s.changed);
    s.changed.assign(s.changed.size(), false);
    return std::exchange(s.uploaded, s.generation) != s.generation;
}

void letters::reset() {
    Sheet& s = sheet();
    scribe().stop();
    s.asked.clear();
    s.forget(s.frame + 1);
    s.missing = s.full = false;
    s.made = 0;
}
