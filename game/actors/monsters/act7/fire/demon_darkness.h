#pragma once
#include "engine/values/color.h"

class Actor;

// The darkness he calls: it lies over the land, and the hero's own lights shrink to almost nothing.
// Whoever begins it keeps the colour of before, and gives it back at the end.
class DemonDarkness {
public:
    static constexpr Color DARK{0.05, 0.04, 0.06};
    static constexpr double HERO_ENERGY = 0.18, HERO_RADIUS = 56;

    static Color begin(Actor* hero, double seconds = 0.8);      // the land's colour until now
    static void end(Actor* hero, Color ambient, double seconds = 1.2);
};
