#pragma once

#include <string_view>

#include "art/painter/bake.h"

// Fire, frost, lightning and all that flashes is drawn as heat: 0 is the last smoke, 6 the white
// heart. The family of colours comes only at the end, so one shape serves every element.
namespace fx {

using namespace painter;

constexpr int HOT = 6;

// What the body of a blast is made of. Two families that share a shape still don't look alike.
enum class Stuff { PUFFS, SHARDS, ARCS, RAYS, DROPS };
Stuff stuff_of(std::string_view family);

class Blaze {
public:
    Blaze(int width, int height) : _w(width), _h(height), _heat(size_t(width) * height, -1) {}

    int width() const { return _w; }
    int height() const { return _h; }
    int get(int x, int y) const { return x >= 0 && y >= 0 && x < _w && y < _h ? _heat[size_t(y) * _w + x] : -1; }
    void set(int x, int y, int heat);
    // Only where it is hotter than what is there.
    void add(double x, double y, int heat);

    // A cloud lit from the upper left, ragged at its rim.
    void puff(double x, double y, double r, int heat, int seed = 1);
    void disc(double x, double y, double rx, double ry, int heat);
    // Tapers from the start to nothing.
    void ray(double x, double y, double angle, double length, double width, int heat);
    void arc(double x, double y, double angle, double length, int heat, int seed);     // jagged lightning
    void shard(double x, double y, double angle, double length, double width, int heat);
    // Part of an ellipse; `width` px thick in the middle, thin at both ends.
    void crescent(double x, double y, double rx, double ry, double from, double to, double width, int heat);
    // Takes away what lies in a ragged disc: clouds are bitten from below as they cool.
    void bite(double x, double y, double r, int seed);

    Picture picture(std::string_view family) const;
    // With soft edges for marks that lie on the ground: the coolest levels let the ground through.
    Picture picture(std::string_view family, double alpha) const;

private:
    int _w, _h;
    std::vector<int8_t> _heat;
};

}
