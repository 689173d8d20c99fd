#include "engine/canvas/image.h"

#include "engine/app/log.h"
#include "engine/files/files.h"

#include <png.h>

#include <cstdio>
#include <cstring>

static uint8_t byte(float share) { return uint8_t(std::clamp(share, 0.f, 1.f) * 255 + 0.5f); }

Image::Image(int width, int height, Color fill)
    : _width(std::max(0, width)),
      _height(std::max(0, height)),
      _pixels(size_t(_width) * size_t(_height) * 4) {
    if (fill != CLEAR)
        this->fill({0, 0, _width, _height}, fill);
}

Image Image::load(const std::string& path) {
    std::string content;
    if (!files::read(path, content)) {
        Log::warn("image missing: " + path);
        return {};
    }
    png_image png;
    std::memset(&png, 0, sizeof png);
    png.version = PNG_IMAGE_VERSION;
    Image image;
    if (png_image_begin_read_from_memory(&png, content.data(), content.size())) {
        png.format = PNG_FORMAT_RGBA;
        image = Image(int(png.width), int(png.height));
        png_image_finish_read(&png, nullptr, image.bytes(), 0, nullptr);
    }
    if (PNG_IMAGE_FAILED(png)) {
        Log::warn("image broken: " + path + ": " + png.message);
        png_image_free(&png);
        return {};
    }
    return image;
}

bool Image::save_png(const std::string& absolute_path) const {
    png_image png;
    std::memset(&png, 0, sizeof png);
    png.version = PNG_IMAGE_VERSION;
    png.width = png_uint_32(_width);
    png.height = png_uint_32(_height);
    png.format = PNG_FORMAT_RGBA;
    return !empty() && png_image_write_to_file(&png, absolute_path.c_str(), 0, _pixels.data(), 0, nullptr);
}

Color Image::at(int x, int y) const {
    if (x < 0 || y < 0 || x >= _width || y >= _height)
        return CLEAR;
    const uint8_t* p = &_pixels[(size_t(y) * size_t(_width) + size_t(x)) * 4];
    return {p[0] / 255.0, p[1] / 255.0, p[2] / 255.0, p[3] / 255.0};
}

double Image::alpha(int x, int y) const {
    if (x < 0 || y < 0 || x >= _width || y >= _height)
        return 0;
    return _pixels[(size_t(y) * size_t(_width) + size_t(x)) * 4 + 3] / 255.0;
}

void Image::set(int x, int y, Color color) {
    if (x < 0 || y < 0 || x >= _width || y >= _height)
        return;
    uint8_t* p = &_pixels[(size_t(y) * size_t(_width) + size_t(x)) * 4];
    p[0] = byte(color.r);
    p[1] = byte(color.g);
    p[2] = byte(color.b);
    p[3] = byte(color.a);
}

void Image::fill(Rect area, Color color) {
    Rect inside = area.intersection({0, 0, _width, _height});
    for (int y = int(inside.position.y); y < int(inside.end().y); y++)
        for (int x = int(inside.position.x); x < int(inside.end().x); x++)
            set(x, y, color);
}

void Image::paste(const Image& from, Rect area, Cell to) {
    Cell start{int(area.position.x), int(area.position.y)};
    Rect source = area.intersection({0, 0, from._width, from._height});
    Vec2 shift(to.x - start.x, to.y - start.y);
    Rect target = Rect(source.position + shift, source.size).intersection({0, 0, _width, _height});
    for (int y = int(target.position.y); y < int(target.end().y); y++) {
        int x = int(target.position.x);
        size_t source_at = size_t(y - int(shift.y)) * size_t(from._width) + size_t(x - int(shift.x));
        std::memcpy(&_pixels[(size_t(y) * size_t(_width) + size_t(x)) * 4], &from._pixels[source_at * 4],
                    size_t(target.size.x) * 4);
    }
}
