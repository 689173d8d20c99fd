#pragma once

#include "art/pictures/tiles/props.h"

// Great pictures laid into the floor or painted on it, where it would otherwise be the largest thing one sees. They stand in
// floors_*.cpp: what they share is how small stones are laid.
namespace land {

// Small stones, `wide` px each, cut to fit along what they show, and where they have come out the old floor: the less `whole`, the more.
Picture laid(const Sprite& drawn, int seed, double whole, int wide = 4);
// It lies so far from what it belongs to: flat things are set down by their middle.
Picture aside(const Picture& picture, int right, int down);

// A plate with rings round it, seen at the floor's slant: what lies on it is told by turn and distance from its middle.
struct Round {
    static constexpr double SLANT = .74;
    double x, y, r;

    std::string at(double turn, double far) const;
    std::string disc(double far) const;
    void rings(Sprite& s, std::initializer_list<std::tuple<double, const char*, int>> rings) const;
};

}
