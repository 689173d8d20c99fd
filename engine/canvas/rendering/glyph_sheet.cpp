#include "engine/canvas/rendering/glyph_sheet.h"

#include "engine/canvas/rendering/background_worker.h"
#include "engine/canvas/rendering/glyph_image.h"
#include "engine/canvas/rendering/opengl.h"
#include "engine/canvas/rendering/texture_data.h"

#include <array>
#include <cstring>
#include <unordered_map>
#include <unordered_set>

namespace {

constexpr int WIDTH = PageAllocator::SIZE;                 // px, width of the sheet
constexpr int HEIGHT = 2 * WIDTH, MAX_HEIGHT = 4 * WIDTH;  // px, first and greatest height of the sheet

// When this much was rendered in a frame, further glyphs are rendered in the background. A small glyph counts 1.
constexpr int MAX_WORK_IN_A_FRAME = 16;

// Returns how much work it is to render a glyph. A wide outline takes long, because each of its pixels is calculated
// from all pixels around it.
int work_for(int pixels, int outline) {
    int times = pixels * outline / 250;
    return 1 + times * times;
}

struct Sheet {
    int height = 0;
    std::vector<uint8_t> pixels;
    PageAllocator space;                         // the sheet consists of square pages, one below the other
    std::unordered_map<uint64_t, Glyph> glyphs;  // by character, size and outline: see key_of()
    std::unordered_set<uint64_t> requested;      // keys of the glyphs that are rendered in the background
    uint32_t generation = 1, uploaded_generation = 0;
    int64_t frame = 1;
    int work = 0;                     // how much was rendered in this frame: see work_for()
    std::vector<bool> changed_bands;  // true for bands that have changed since the last upload
    bool is_incomplete = false;       // a glyph of this frame isn't rendered yet
    bool is_full = false;             // there was no space for a glyph of this frame

    Sheet() { grow(HEIGHT); }
    void grow(int to) {
        height = to;
        pixels.resize(size_t(WIDTH) * size_t(height));
        changed_bands.resize(size_t(height / glyph_sheet::BAND));
        while (space.pages() * WIDTH < height)
            space.add_page();
    }
    void make_space() {
        if (height < MAX_HEIGHT)
            grow(height * 2);
        else
            remove_unused(frame);
    }
    void remove_unused(int64_t since) {  // removes the glyphs that weren't used in frame `since` or later
        std::erase_if(glyphs, [&](auto& entry) {
            const Glyph& glyph = entry.second;
            if (glyph.last_frame >= since)
                return false;
            if (glyph.width > 0)
                space.release({glyph.y / WIDTH, glyph.x - 1, glyph.y % WIDTH - 1}, int(glyph.width) + 2,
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

uint64_t key_of(uint32_t character, int pixels, int outline) {
    return uint64_t(character) << 32 | uint64_t(pixels) << 16 | uint64_t(outline);
}
GlyphImage render_key(uint64_t key) {
    return render_glyph(uint32_t(key >> 32), int(key >> 16 & 0xffff), int(key & 0xffff));
}

BackgroundWorker<uint64_t, GlyphImage>& glyph_renderer() {
    constexpr size_t MAX_WAITING = 1000;
    static auto* renderer = new BackgroundWorker<uint64_t, GlyphImage>(render_key, MAX_WAITING);
    return *renderer;
}

// Copies a glyph to the sheet, with a transparent border of 1 px, so that rotated glyphs don't show their neighbours.
// Raises the value of partly covered pixels: most texts are light on a dark ground, where thin strokes look too pale.
void copy_to_sheet(const GlyphImage& image, int x, int y) {
    static const auto STRONGER = [] {
        std::array<uint8_t, 256> table{};
        for (size_t i = 0; i < 256; i++)
            table[i] = uint8_t(std::pow(double(i) / 255, 0.75) * 255 + 0.5);
        return table;
    }();
    for (int row = -1; row <= image.height; row++) {
        sheet().changed_bands[size_t((y + row) / glyph_sheet::BAND)] = true;
        std::memset(&sheet().pixels[size_t(y + row) * WIDTH + size_t(x - 1)], 0, size_t(image.width) + 2);
    }
    for (int row = 0; row < image.height; row++) {
        uint8_t* to = &sheet().pixels[size_t(y + row) * WIDTH + size_t(x)];
        const uint8_t* from = &image.coverage[size_t(row) * size_t(image.width)];
        for (int i = 0; i < image.width; i++)
            to[i] = STRONGER[from[i]];
    }
}

// Adds a glyph to the sheet. Returns null if the sheet is full. It then gets more space at the start of the next frame:
// not at once, because the texture coordinates of the glyphs that this frame already uses depend on its height.
const Glyph* add_glyph(uint64_t key, const GlyphImage& image) {
    Sheet& s = sheet();
    Glyph glyph;
    if (image.width && image.height) {
        PagePlace place = s.space.take(image.width + 2, image.height + 2);
        if (place.page < 0) {
            s.is_full = true;
            return nullptr;
        }
        glyph.x = place.x + 1;
        glyph.y = place.page * WIDTH + place.y + 1;
        glyph.left = float(image.left);
        glyph.top = float(image.top);
        glyph.width = float(image.width);
        glyph.height = float(image.height);
        if (opengl::is_running())
            copy_to_sheet(image, glyph.x, glyph.y);
    }
    glyph.last_frame = s.frame;
    return &(s.glyphs[key] = glyph);
}

}  // namespace

const Glyph* glyph_sheet::find(uint32_t character, int pixels, int outline) {
    Sheet& s = sheet();
    uint64_t key = key_of(character, pixels, outline);
    if (auto known = s.glyphs.find(key); known != s.glyphs.end())
        return &known->second;
    if (s.work >= MAX_WORK_IN_A_FRAME || s.is_full) {
        if (s.requested.insert(key).second)
            glyph_renderer().request(key);
        s.is_incomplete = true;
        return nullptr;
    }
    GlyphImage image;
    if (opengl::is_running()) {
        if (!s.requested.erase(key) || !glyph_renderer().take(key, image))
            image = render_key(key);
        s.work += work_for(pixels, outline);
    } else {  // `Renderer::COUNTING`: an approximate size is enough
        image.width = image.height = character == ' ' ? 0 : pixels;
        image.top = pixels;
    }
    const Glyph* glyph = add_glyph(key, image);
    s.is_incomplete = s.is_incomplete || !glyph;
    return glyph;
}

bool glyph_sheet::is_incomplete() { return sheet().is_incomplete; }

void glyph_sheet::begin_frame() {
    Sheet& s = sheet();
    if (std::exchange(s.is_full, false))
        s.make_space();
    s.frame++;
    s.work = 0;
    s.is_incomplete = false;
    std::erase_if(s.requested, [](uint64_t key) {
        GlyphImage image;
        if (!glyph_renderer().is_ready(key) || !glyph_renderer().take(key, image))
            return false;
        add_glyph(key, image);
        return true;
    });
}

int64_t glyph_sheet::frame() { return sheet().frame; }
uint32_t glyph_sheet::generation() { return sheet().generation; }
float glyph_sheet::u_per_px() { return FULL_UV / WIDTH; }
float glyph_sheet::v_per_px() { return FULL_UV / float(sheet().height); }

bool glyph_sheet::upload() {
    Sheet& s = sheet();
    if (!opengl::is_running() || std::ranges::find(s.changed_bands, true) == s.changed_bands.end())
        return false;
    opengl::upload_glyphs(WIDTH, s.height, s.pixels.data(), s.changed_bands);
    s.changed_bands.assign(s.changed_bands.size(), false);
    return std::exchange(s.uploaded_generation, s.generation) != s.generation;
}

void glyph_sheet::reset() {
    Sheet& s = sheet();
    glyph_renderer().stop();
    s.requested.clear();
    s.remove_unused(s.frame + 1);
    s.is_incomplete = s.is_full = false;
    s.work = 0;
}
