#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

// An image in main memory, whose pixels can be read and changed. To draw it, make a `Texture` of it.
class Image {
public:
    Image() = default;
    Image(int width, int height, Color fill = CLEAR);
    static Image load(const std::string& path);  // empty if the file is missing or broken

    int width() const { return _width; }
    int height() const { return _height; }
    bool empty() const { return _pixels.empty(); }
    Color at(int x, int y) const;  // transparent outside of the image
    double alpha(int x, int y) const;
    void set(int x, int y, Color color);  // does nothing outside of the image
    void fill(Rect area, Color color);
    void paste(const Image& from, Rect area, Cell to);  // copies `area` of another image, without blending
    uint8_t* bytes() { return _pixels.data(); }  // 4 for each pixel (RGBA), row by row from the upper left corner
    const uint8_t* bytes() const { return _pixels.data(); }
    bool save_png(const std::string& absolute_path) const;

private:
    int _width = 0, _height = 0;
    std::vector<uint8_t> _pixels;
};
