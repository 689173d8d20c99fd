#pragma once

#include <string_view>

#include "art/painter/bake.h"

// Fire, frost, lightning and other glowing effects are drawn as heat, from 0 (the last smoke) to 6
// (the white core). The colours are applied at the end, so one shape can be used for every element.
namespace fx {

using namespace painter;

constexpr int HOT = 6;

// The shapes that an explosion consists of. They make elements look different even if they share an effect.
enum class Stuff { PUFFS, SHARDS, ARCS, RAYS, DROPS };
Stuff stuff_of(std::string_view family);

// A picture of heat values, on which the shapes of an effect are drawn.
class Blaze {
public:
    Blaze(int width, int height) : _w(width), _h(height), _heat(size_t(width) * height, -1) {}

    int width() const { return _w; }
    int height() const { return _h; }
    int get(int x, int y) const { return x >= 0 && y >= 0 && x < _w && y < _h ? _heat[size_t(y) * _w + x] : -1; }
    void set(int x, int y, int heat);
    // Adds heat, but keeps pixels that are hotter.
    void add(double x, double y, int heat);

    // A cloud lit from the upper left, with a ragged edge.
    void puff(double x, double y, double r, int heat, int seed = 1);
    void disc(double x, double y, double rx, double ry, int heat);
    // Becomes thinner from the start to the end.
    void ray(double x, double y, double angle, double length, double width, int heat);
    void arc(double x, double y, double angle, double length, int heat, int seed);     // a jagged bolt of lightning
    void shard(double x, double y, double angle, double length, double width, int heat);
    // Part of an ellipse: `width` px thick in the middle, thin at both ends.
    void crescent(double x, double y, double rx, double ry, double from, double to, double width, int heat);
    // Removes the pixels in a ragged disc. Used to break up clouds from below as they cool.
    void bite(double x, double y, double r, int seed);

    Picture picture(std::string_view family) const;
    // With soft edges, for marks on the ground: the coolest levels are partly transparent.
    Picture picture(std::string_view family, double alpha) const;

private:
    int _w, _h;
    std::vector<int8_t> _heat;
};

}
