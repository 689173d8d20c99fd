#pragma once

#include <string_view>
#include <vector>

namespace painter {

// A boolean for each pixel.
class Mask {
public:
    Mask() = default;
    Mask(int width, int height) : _w(width), _h(height), _bits(size_t(width) * height) {}

    int width() const { return _w; }
    int height() const { return _h; }
    bool at(int x, int y) const { return x >= 0 && y >= 0 && x < _w && y < _h && _bits[size_t(y) * _w + x]; }
    void set(int x, int y, bool on = true) {
        if (x >= 0 && y >= 0 && x < _w && y < _h)
            _bits[size_t(y) * _w + x] = on;
    }

    Mask& operator|=(const Mask& o);
    Mask& operator&=(const Mask& o);
    Mask& operator-=(const Mask& o);

private:
    int _w = 0, _h = 0;
    std::vector<char> _bits;
};

// A transformation for shapes: rotates clockwise and scales, and moves the point `from` to `to`.
struct Turn {
    double cos = 1, sin = 0;
    double from_x = 0, from_y = 0, to_x = 0, to_y = 0;
    double scale = 1;

    Turn() = default;
    Turn(double degrees, double from_x, double from_y, double to_x, double to_y, double scale = 1);
    void apply(double& x, double& y) const;
};

// Draws shapes written as text. Coordinates are pixels; pixel i covers i to i+1. Shapes are joined
// by |; a shape that begins with - is cut out of those before it.
//
//     2,4 5,1.6! 8,2.6    closed curve through the points; ! makes a sharp corner
//     p:2,4 5,1 8,2       polygon with straight sides
//     r:2,4,10,6          rectangle: x, y, width, height
//     e:8,8,5,3,30        ellipse: centre, radii, degrees
//     l:2,4,1 9,4,.3      stroke through the points, with a radius at each
//     k:2,4 9,4 9,8       line one pixel wide
//     d:2,4 5,6           single pixels
//
// Shapes are drawn at eight times the size. A pixel is kept if at least `covered` of it is filled.
Mask draw_shapes(int width, int height, std::string_view shapes, const Turn& turn = {}, double covered = 0.5);

}  // namespace painter
