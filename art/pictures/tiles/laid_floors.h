#pragma once

#include "art/pictures/tiles/props.h"

// Large images laid into the floor or painted on it, in places where an empty floor would be the
// largest thing on the screen. They are in floors_*.cpp; this header has what they share.
namespace land {

// Turns an image into a mosaic of small stones, `wide` px each, cut to fit its shapes. Where stones
// are missing, the old floor shows. The smaller `whole`, the more are missing.
Picture laid(const Sprite& drawn, int seed, double whole, int wide = 4);
// Moves an image relative to the prop that it belongs to. Flat props are placed by their middle.
Picture aside(const Picture& picture, int right, int down);

// A disc with rings around it, drawn at the slant of the floor. Positions on it are given as turn
// and distance from the middle.
struct Round {
    static constexpr double SLANT = .74;
    double x, y, r;

    std::string at(double turn, double far) const;
    std::string disc(double far) const;
    void rings(Sprite& s, std::initializer_list<std::tuple<double, const char*, int>> rings) const;
};

}
