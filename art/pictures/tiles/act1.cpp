#include "art/pictures/tiles/land.h"

using namespace land;

// The lands of act 1, in the order in which the hero meets them.
PICTURES {
    add_land({
        .name = "town",
        .a = {Floor::SOIL, "earth", 3, "grass"},
        .b = {Floor::FLAGS, "flag", 2, "grass"},
        .walls = {Wall::MASONRY, "wall", nullptr, "grass"},
        .low = {Low::GROWTH, "grass"},
        .gloom = .26,
        .decals = {"grass", "dirt", "worn", "pebbles", "leaves", "puddle"},
        .decal_density = .05,
    });
    add_land({
        .name = "wilds",
        .a = {Floor::TURF, "grass", 2, "grass"},
        .b = {Floor::SOIL, "earth", 3, "grass"},
        .walls = {Wall::THICKET, "tree", "leaf", "grass"},
        .low = {Low::GROWTH, "grass"},
        .gloom = .34,
        .decals = {"dirt", "grass", "worn", "leaves", "twigs", "mushrooms", "pebbles", "flowers"},
        .decal_density = .06,
    });
    add_land({
        .name = "bone_hills",
        .a = {Floor::SOIL, "dust", 3, "moor"},
        .b = {Floor::TURF, "moor", 2, "moor"},
        .walls = {Wall::CLIFF, "lime", nullptr, "moor", "bone"},
        .low = {Low::BONES, "bone"},
        .gloom = .32,
        .decals = {"dirt", "worn", "bones", "pebbles", "crack", "twigs"},
        .decal_density = .06,
    });
    add_land({
        .name = "graveyard",
        .a = {Floor::TURF, "moor", 2, "moor"},
        .b = {Floor::FLAGS, "crypt", 3, "moor"},
        .walls = {Wall::MASONRY, "wall", nullptr, "moor", "iron"},
        .low = {Low::GROWTH, "moor"},
        .gloom = .38,
        .decals = {"dirt", "grass", "leaves", "mud", "bones", "twigs"},
        .decal_density = .06,
    });
    add_land({
        .name = "fog_marsh",
        .a = {Floor::TURF, "marsh", 2, "marsh"},
        .b = {Floor::SOIL, "mud", 3, "marsh"},
        .walls = {Wall::WATER, "bog", nullptr, "marsh"},
        .low = {Low::GROWTH, "marsh"},
        .gloom = .34,
        .keys = "\"flat_water\": true, \"water\": true",
        .decals = {"mud", "grass", "reeds", "puddle", "twigs", "mushrooms"},
        .decal_density = .07,
    });
    add_land({
        .name = "catacombs",
        .a = {Floor::FLAGS, "crypt", 3, "marsh", .4},
        .b = {Floor::SOIL, "mud", 3, "marsh"},
        .walls = {Wall::MASONRY, "stone", "crypt", "marsh", "bone", .5},
        .low = {Low::BONES, "bone"},
        .gloom = .42,
        .decals = {"dirt", "rubble", "bones", "crack", "worn", "blood"},
        .decal_density = .05,
    });
    add_land({
        .name = "cloister",
        .a = {Floor::TURF, "grass", 2, "grass"},
        .b = {Floor::SLABS, "cloist", 3, "grass"},
        .walls = {Wall::MASONRY, "cloist", nullptr, "leaf", "bronze"},
        .low = {Low::GROWTH, "leaf"},
        .gloom = .3,
        .decals = {"grass", "flowers", "worn", "leaves", "pebbles", "dirt"},
        .decal_density = .05,
    });
    add_land({
        .name = "monastery",
        .a = {Floor::BRICKS, "cloist", 3, "moor", .3},
        .b = {Floor::SLABS, "tiles", 3, "moor", 0},
        .walls = {Wall::MASONRY, "wall", "basalt", "moor", "gold", .2},
        .low = {Low::RUBBLE, "stone"},
        .gloom = .36,
        .decals = {"worn", "dirt", "crack", "rubble", "candles", "blood"},
        .decal_density = .04,
    });
}
