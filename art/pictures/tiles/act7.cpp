#include "art/pictures/tiles/stands.h"

using namespace land;

// The towns of acts 7 and 8. The ghost ship and its cave are in ship.cpp, the stages of the bosses in stages/.
PICTURES {
    add_land({
        .name = "nighttavern",
        .a = {Floor::TURF, "moor", 3, "moor"},
        .b = {Floor::COBBLES, "slate", 3, "moor"},
        .walls = {Wall::THICKET, "tree", "autumn", "moor", "iron", .5},
        .low = {Low::GROWTH, "moor"},
        .gloom = .22,
        .decals = {"leaves", "dirt", "mushrooms", "worn"},
        .props = town_props({
            {"tellers_ring", 0, "", SPREAD}, {"tavern_moon", 0, "", SPREAD},
            {"tavern", 0, "building", {.base = {6, 2}, .fade = true, .light = {"#ffa848", 190, 30}}},
            {"lantern_tree", 0, "building", {.base = {1, 1}, .fade = true, .light = {"#ffb860", 210, 40}}},
            {"tree_dead", 5, "large", FADE}, {"tree_oak", 4, "large", FADE}, {"toadstools", 4, "small"},
            {"cart", 3, "large", WIDE}, {"fence", 4, "small"}, {"bush", 4, "small"},
            {"bonfire", 0, "", {.base = {3, 1}, .light = {"#ff9a40", 360}}},
        }),
        .beyond = {"way", "cart", {"lamp_stone", "#ffb060"}, "tree_dead"},
        .eyes = "#ffb030",
    });
    add_land({
        .name = "mirrorlake",
        .a = {Floor::TURF, "dew", 3, "dew"},
        .b = {Floor::FLAGS, "cave", 4, "dew"},
        .walls = {Wall::WATER, "sea", nullptr, "teal"},
        .low = {Low::GROWTH, "teal"},
        .gloom = .18,
        .water = Water::STILL,
        .decals = {{"flowers", 3}, "grass", "pebbles", "stars"},
        .decal_density = .08,
        .props = town_props({
            {"moon_gate", 0, "building", {.base = {6, 1}, .way = 2, .fade = true, .light = {"#ffb868", 160, 40}}},
            {"tree_willow", 7, "large", FADE},
            {"statue", 3, "large", {.light = {"#a8c8e8", 90, 26}}},
            {"reeds", 5, "small"}, {"rune_stone", 2, "large"},
            {"moon_pool", 0, "", {.base = {4, 2}, .light = {"#b8d8e8", 150, 30}}},
            {"lake_city", 0, "", {.base = {1, 1}, .on_water = true, .light = {"#b8d8f0", 130, 46}}},
        }),
        .beyond = {"way", "posts", "tree_dead", "wreck_ribs"},
    });
}
