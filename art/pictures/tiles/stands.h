#pragma once

#include "art/pictures/tiles/land.h"

// How things stand in more lands than one, and what all towns have.
namespace land {

constexpr Stand FADE = {.fade = true};
constexpr Stand WIDE = {.base = {2, 1}};
constexpr Stand FLOOR = {.base = {1, 1}, .flat = true};
constexpr Stand SPREAD = {.base = {0, 0}, .flat = true, .pass = true};             // painted on the ground, round its middle
constexpr Stand ROUND_WAY = {.base = {0, 0}, .flat = true};                        // in the middle of it one arrives, or leaves
// Too great to break, so it carries a light; one walks through what is under it.
constexpr Stand LANDMARK = {.base = {2, 1}, .fade = true, .light = {"#ffb868", 110, 20}};
constexpr Stand DIM_LANDMARK = {.base = {2, 1}, .fade = true, .light = {"#161412", 40}};
// A light of the land's own colour, by which one knows it.
constexpr Stand lamp(const char* colour, int radius, int up) { return {.fade = true, .light = {colour, radius, up}}; }

// A lamp, and a bowl for whoever hasn't come home.
constexpr Prop WAITING = {"waiting_bowl", 3, "small", {.light = {"#ffb060", 90, 20}}};
constexpr Prop OUTFALL = {"outfall", 0, "", {.base = {2, 1}, .flat = true, .pass = true, .light = {"#50c0c8", 110, 60}}};

// What every town needs, whatever it is built of, before what is its own.
inline std::vector<Prop> town_props(std::vector<Prop> own) {
    constexpr Light HOME = {"#ffa848", 84, 10};        // somebody is there: the windows throw their light on the street
    std::vector<Prop> all = {
        {"house", 0, "building", {.base = {4, 2}, .fade = true, .light = HOME}},
        {"house_small", 0, "building", {.base = {3, 2}, .fade = true, .light = HOME}},
        {"house_inn", 0, "building", {.base = {5, 2}, .fade = true, .light = HOME}},
        {"house_high", 0, "building", {.base = {3, 2}, .fade = true, .light = {"#ffa848", 110, 34}}},
        {"shop", 0, "building", WIDE}, {"alchemy", 0, "building", WIDE}, {"tent", 0, "building", WIDE},
        {"cauldron", 0, "large", {.light = {.colour = "#ff9a3c", .radius = 130, .up = 6, .flame = true, .flicker = true}}},
        {"long_table", 0, "building", {.base = {3, 1}}},
        {"laundry", 0, "building", {.base = {3, 1}, .fade = true}},
        {"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"signpost", 1, "small"},
    };
    all.insert(all.end(), own.begin(), own.end());
    return all;
}

}
