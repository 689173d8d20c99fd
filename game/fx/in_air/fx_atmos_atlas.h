#pragma once
#include "engine/canvas/texture.h"

#include <vector>

// The shapes of all particles of `FxAtmos` in one texture, which is computed at its first use.
struct FxAtmosAtlas {
    static constexpr int MOST = 32;                            // largest radius of puffs, mists and flares, px
    static constexpr int ARCS = 24;                            // number of different lightning arcs
    static constexpr int STREAK_DIRS = 16, STREAK_LENGTH = 7;  // number of directions; greatest length, px
    static constexpr int AGES = 4;                             // images of each flare, from whole to almost burnt out

    struct Shape {
        Rect area;    // in the texture
        Vec2 middle;  // centre of the particle, relative to the upper left corner of `area`
    };
    Texture texture;
    Shape pixel;
    std::vector<Shape> puffs, mists;  // index: radius
    std::vector<Shape> flares;        // index: radius * AGES + age
    std::vector<Shape> arcs;
    std::vector<Shape> streaks;  // index: direction * STREAK_LENGTH + length - 1

    static const FxAtmosAtlas& get();

private:
    FxAtmosAtlas();
};
