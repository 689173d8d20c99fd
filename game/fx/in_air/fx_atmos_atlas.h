#pragma once
#include "engine/canvas/picture.h"

#include <vector>

// All shapes of FxAtmos on one picture, made by code at the first use.
struct FxAtmosAtlas {
    static constexpr int MOST = 32;             // px, the largest radius
    static constexpr int ARCS = 24;
    static constexpr int STREAK_DIRS = 16, STREAK_LENGTH = 7;
    static constexpr int AGES = 4;              // of a flare, from whole to almost burnt out

    struct Shape {
        Rect area;
        Vec2 middle;                            // the particle's point, from the area's corner
    };
    Texture texture;
    Shape pixel;
    std::vector<Shape> puffs, mists;             // by radius
    std::vector<Shape> flares;                   // radius * AGES + age
    std::vector<Shape> arcs;
    std::vector<Shape> streaks;                  // direction * STREAK_LENGTH + length - 1

    static const FxAtmosAtlas& get();

private:
    FxAtmosAtlas();
};
