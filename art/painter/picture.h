#pragma once

#include <string>
#include <vector>

#include "art/painter/ramp.h"

namespace painter {

class Sprite;

// An image of plain pixels with alpha, which can be written to a file. Bodies and props are drawn as a
// `Sprite`, which converts to a `Picture`. Glows, clouds and whole scenes are painted in a `Picture` directly.
class Picture {
public:
    Picture() = default;
    Picture(int width, int height, Colour fill = {});
    Picture(const Sprite& sprite);

    int width() const { return _w; }
    int height() const { return _h; }
    bool inside(int x, int y) const { return x >= 0 && y >= 0 && x < _w && y < _h; }

    Colour get(int x, int y) const { return inside(x, y) ? _px[size_t(y) * _w + x] : Colour{}; }
    void set(int x, int y, Colour c) {
        if (inside(x, y))
            _px[size_t(y) * _w + x] = c;
    }
    void blend(int x, int y, Colour c);

    // Draws another image on top of this one.
    void put(const Picture& other, int x, int y);
    // Multiplies a pixel with a light; 1 leaves it unchanged.
    void dim(int x, int y, double r, double g, double b);

    Picture crop(int x, int y, int w, int h) const;
    Picture flipped() const;
    Picture enlarged(int times) const;
    Picture faded(double alpha) const;

    std::vector<Colour>& pixels() { return _px; }
    const std::vector<Colour>& pixels() const { return _px; }

private:
    int _w = 0, _h = 0;
    std::vector<Colour> _px;
};

// Places frames of the same size side by side.
Picture strip(const std::vector<Picture>& frames);

bool write_png(const Picture& picture, const std::string& path);
bool read_png(Picture& picture, const std::string& path);

}  // namespace painter
