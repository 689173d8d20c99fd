#pragma once

#include "art/pictures/tiles/land.h"

// Placements that several lands use, and the props that all towns have.
namespace land {

constexpr Stand FADE = {.fade = true};
constexpr Stand WIDE = {.base = {2, 1}};
constexpr Stand FLOOR = {.base = {1, 1}, .flat = true};
constexpr Stand SPREAD = {.base = {0, 0}, .flat = true, .pass = true};      // painted on the ground, around its middle
constexpr Stand ROUND_WAY = {.base = {0, 0}, .flat = true};                 // the hero arrives or leaves in its middle
// A large prop must not be breakable, so it has a light. Bodies can walk through its lower part.
constexpr Stand LANDMARK = {.base = {2, 1}, .fade = true, .light = {"#ffb868", 110, 20}};
constexpr Stand DIM_LANDMARK = {.base = {2, 1}, .fade = true, .light = {"#161412", 40}};
// A light in the colour of the land, by which players recognise it.
constexpr Stand lamp(const char* colour, int radius, int up) { return {.fade = true, .light = {colour, radius, up}}; }

// A lamp, and a bowl for somebody who hasn't come home.
constexpr Prop WAITING = {"waiting_bowl", 3, "small", {.light = {"#ffb060", 90, 20}}};
constexpr Prop OUTFALL = {"outfall", 0, "", {.base = {2, 1}, .flat = true, .pass = true,
                                             .light = {"#50c0c8", 110, 60}}};

// The props that every town needs, followed by its own.
inline std::vector<Prop> town_props(std::vector<Prop> own) {
    constexpr Light HOME = {"#ffa848", 84, 10};        // light from the windows of an inhabited house
    std::vector<Prop> all = {
        {"house", 0, "building", {.base = {4, 2}, .fade = true, .light = HOME}},
        {"house_small", 0, "building", {.base = {3, 2}, .fade = true, .light = HOME}},
        {"house_inn", 0, "building", {.base = {5, 2}, .fade = true, .light = HOME}},
        {"house_high", 0, "building", {.base = {3, 2}, .fade = true, .light = {"#ffa848", 110, 34}}},
        {"shop", 0, "building", WIDE}, {"alchemy", 0, "building", WIDE}, {"tent", 0, "building", WIDE},
        {"cauldron", 0, "large",
         {.light = {.colour = "#ff9a3c", .radius = 130, .up = 6, .flame = true, .flicker = true}}},
        {"long_table", 0, "building", {.base = {3, 1}}},
        {"laundry", 0, "building", {.base = {3, 1}, .fade = true}},
        {"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"signpost", 1, "small"},
    };
    all.insert(all.end(), own.begin(), own.end());
    return all;
}

}
