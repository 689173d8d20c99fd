#pragma once
#include "engine/canvas/texture.h"

#include <vector>

// Texture atlas with all particle shapes of `FxAtmos`, generated at its first use.
struct FxAtmosAtlas {
    static constexpr int MOST = 32;  // largest radius, px
    static constexpr int ARCS = 24;
    static constexpr int STREAK_DIRS = 16, STREAK_LENGTH = 7;
    static constexpr int AGES = 4;  // stages of a flare, from full to almost burnt out

    struct Shape {
        Rect area;
        Vec2 middle;  // position of the particle's centre in `area`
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
