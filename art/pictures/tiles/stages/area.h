#pragma once

#include <vector>

#include "art/painter/bake.h"

namespace stage {

using namespace painter;

struct Place {
    double x = 0, y = 0;            // px on the stage
};
using Loop = std::vector<Place>;

// An ellipse whose outline varies by a share of its radius.
Loop round(double x, double y, double rx, double ry, double wander = 0, int seed = 1, int points = 32);

// A region of a stage, with the distance of each pixel from its edge.
class Area {
public:
    // Further loops are holes. `ragged` distorts the edge by about that many px.
    Area(int width, int height, const std::vector<Loop>& loops, double ragged = 0);
    // Returns the area with its edge moved outward.
    Area grown(double px) const;

    bool has(int x, int y) const { return depth(x, y) > 0; }
    double depth(int x, int y) const;           // px inside; negative outside
    // px from here up to the area; 0 if it isn't above this position, or this position is inside.
    int under(int x, int y) const { return _from(_under, x, y); }
    int over(int x, int y) const { return _from(_over, x, y); }        // the same, downward

private:
    Area(int width, int height) : _w(width), _h(height), _depth(size_t(width) * height) {}
    void _measure(const std::vector<char>& in);
    int _from(const std::vector<short>& far, int x, int y) const {
        return x < 0 || y < 0 || x >= _w || y >= _h ? 0 : far[size_t(y) * _w + x];
    }

    int _w, _h;
    std::vector<float> _depth;
    std::vector<short> _under, _over;
};

// Smooth noise from 0 to 1 with hills of about that size.
inline double drift(double x, double y, double wide, double high, int seed = 1) {
    return hills(x / wide, y / high, 1 << 20, seed);
}

// Cells of irregular shape that fill a plane: slabs of rock, ice floes, sewn patches.
struct Lump {
    int id;
    double gap;                     // px to the next cell
    double lit;                     // how much this side of the cell faces the light, -1 to 1
};
Lump lump(double x, double y, double wide, double high, int seed = 1);

}
