#include "art/painter/picture.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <unordered_map>

#include "art/painter/sprite.h"

namespace painter {

Picture::Picture(int width, int height, Colour fill) : _w(width), _h(height), _px(size_t(width) * height, fill) {}

Picture::Picture(const Sprite& sprite) : Picture(sprite.width(), sprite.height()) {
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            set(x, y, sprite.get(x, y).colour());
}

void Picture::blend(int x, int y, Colour c) {
    if (!inside(x, y) || c.a == 0)
        return;
    Colour& to = _px[size_t(y) * _w + x];
    if (c.a == 255 || to.a == 0) {
        to = c;
        return;
    }
    double a = c.a / 255.0, under = to.a / 255.0 * (1 - a), whole = a + under;
    auto part = [&](uint8_t up, uint8_t low) { return uint8_t(std::lround((up * a + low * under) / whole)); };
    to = {part(c.r, to.r), part(c.g, to.g), part(c.b, to.b), uint8_t(std::lround(whole * 255))};
}

void Picture::put(const Picture& other, int x, int y) {
    for (int j = 0; j < other._h; j++)
        for (int i = 0; i < other._w; i++)
            blend(x + i, y + j, other.get(i, j));
}

void Picture::dim(int x, int y, double r, double g, double b) {
    if (!inside(x, y))
        return;
    Colour& c = _px[size_t(y) * _w + x];
    auto part = [](uint8_t v, double k) { return uint8_t(std::clamp(std::lround(v * k), 0L, 255L)); };
    c = {part(c.r, r), part(c.g, g), part(c.b, b), c.a};
}

Picture Picture::crop(int x, int y, int w, int h) const {
    Picture out(w, h);
    for (int j = 0; j < h; j++)
        for (int i = 0; i < w; i++)
            out.set(i, j, get(x + i, y + j));
    return out;
}

Picture Picture::flipped() const {
    Picture out(_w, _h);
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            out.set(_w - 1 - x, y, get(x, y));
    return out;
}

Picture Picture::enlarged(int times) const {
    Picture out(_w * times, _h * times);
    for (int y = 0; y < out._h; y++)
        for (int x = 0; x < out._w; x++)
            out.set(x, y, get(x / times, y / times));
    return out;
}

Picture Picture::faded(double alpha) const {
    Picture out = *this;
    for (Colour& c : out._px)
        c.a = uint8_t(std::lround(c.a * alpha));
    return out;
}

Picture strip(const std::vector<Picture>& frames) {
    if (frames.empty())
        return {};
    int w = frames[0].width(), h = frames[0].height();
    Picture out(w * int(frames.size()), h);
    for (size_t i = 0; i < frames.size(); i++) {
        if (frames[i].width() != w || frames[i].height() != h)
            fault("frames of a strip differ in size");
        out.put(frames[i], int(i) * w, 0);
    }
    return out;
}

// Few images have more than 256 colours. With a palette the files are smaller and faster to read.
static bool find_palette(const Picture& picture, std::vector<Colour>& palette, std::vector<uint8_t>& places) {
    std::unordered_map<uint32_t, uint8_t> known;
    for (const Colour& colour : picture.pixels()) {
        uint32_t key = 0;
        std::memcpy(&key, &colour, 4);
        auto [found, is_new] = known.try_emplace(key, uint8_t(palette.size()));
        if (is_new && palette.size() == 256)
            return false;
        if (is_new)
            palette.push_back(colour);
        places.push_back(found->second);
    }
    return true;
}

bool write_png(const Picture& picture, const std::string& path) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = picture.width();
    image.height = picture.height();
    image.format = PNG_FORMAT_RGBA;
    const void* pixels = picture.pixels().data();
    std::vector<Colour> palette;
    std::vector<uint8_t> places;
    if (find_palette(picture, palette, places)) {
        image.format = PNG_FORMAT_RGBA_COLORMAP;
        image.colormap_entries = png_uint_32(palette.size());
        pixels = places.data();
    }
    // Writes to a temporary file first, because several builds may run at once and must never read
    // an incomplete file.
    std::string half = path + ".new";
    if (!png_image_write_to_file(&image, half.c_str(), 0, pixels, 0, palette.data()))
        return false;
    std::filesystem::rename(half, path, ignored);
    return !ignored;
}

bool read_png(Picture& picture, const std::string& path) {
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, path.c_str()))
        return false;
    image.format = PNG_FORMAT_RGBA;
    picture = Picture(image.width, image.height);
    return png_image_finish_read(&image, nullptr, picture.pixels().data(), 0, nullptr);
}

}  // namespace painter
