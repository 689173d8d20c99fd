#pragma once
#include "engine/values/color.h"

class Actor;

// The darkness that `FireDemon` brings over the whole level. It also dims the hero's own lights. `begin` returns the
// previous ambient light of the level, which the caller must pass to `end`.
class DemonDarkness {
public:
    static constexpr Color DARK{0.05, 0.04, 0.06};
    static constexpr double HERO_ENERGY = 0.18, HERO_RADIUS = 56;

    static Color begin(Actor* hero, double seconds = 0.8);
    static void end(Actor* hero, Color ambient, double seconds = 1.2);
};
