#include "art/pictures/tiles/stands.h"

using namespace land;

// The decks of the ghost ship, and the cave in which it lies. Their props are in props_ship.cpp, the things that the
// hero uses in ship_things.cpp.

namespace {

constexpr Stand FLAT = {.base = {0, 0}, .flat = true};
constexpr Stand PASS = {.pass = true};
constexpr Stand HANGING_LAMP = {.pass = true, .light = {.colour = "#ffb050", .radius = 130, .up = 46, .flame = true, .flicker = true}};
constexpr Stand FLOATS = {.pass = true, .light = {.colour = "#ffb050", .radius = 120, .up = 6, .flicker = true}};
constexpr Stand WINDOW = {.pass = true, .light = {"#58d070", 90, 20}};

void add_deck(const char* name, Ground a, Ground b, Walls hull, LowGround low, std::vector<Decal> decals, std::vector<Prop> props) {
    add_land({.name = name, .a = a, .b = b, .walls = hull, .low = low, .sky = "#05090b", .gloom = .24, .water = Water::LOW, .decals = decals, .props = props});
}

}

PICTURES {
    const Ground weathered = {Floor::BOARDS, "tree", 4, "marsh", 0}, wet = {Floor::BOARDS, "tree", 3, "marsh", 0}, trodden = {Floor::BOARDS, "wood", 3, "marsh", 0},
                 ballast = {Floor::COBBLES, "slate", 3, "marsh", .4}, mud = {Floor::SOIL, "mud", 4, "marsh", .4};

    add_land({
        .name = "act8_cave",
        .a = {Floor::DRIFT, "lime", 3, "stone", .6},
        .b = {Floor::DRIFT, "sand", 2, "stone", .5},
        .walls = {Wall::CLIFF, "slate", nullptr, "marsh", "bone", .6},
        .low = {Low::POOL, "sea"},
        .sky = "#081018",
        .gloom = .16,
        .lie = Lie::DRIFTS,
        .water = Water::LOW,
        .decals = {"puddle", "shells", "bones", "rubble", "pebbles", {"tide_pool", 8}, {"kelp", 8}, {"sunk_hull", 1}, {"sky_light", 6}, {"steps", 4}, {"whale", 1}},
        .decal_density = .07,
        .props = {
            {"anchor", 5, "small"}, {"barrels", 6, "small"}, {"crate_stack", 5, "small"}, {"net_heap", 4, "small"},
            {"rock", 6, "small"}, {"coral", 4, "small"}, {"bone_pile", 4, "small"}, {"wreck_ribs", 3, "large", WIDE}, {"boulder"},
            {"ship_bow", 0, "", {.base = {3, 1}, .fade = true, .pass = true, .light = {"#58d070", 170, 50}}},
            {"boat", 0, "", PASS}, {"river_lamp", 0, "", FLOATS}, {"river_lamps", 0, "", FLOATS}, {"dock", 0, "", FLAT},
            {"weak_reef", 0, "", FLAT},
            {"sand_sign", 0, "", {.base = {0, 0}, .flat = true, .pass = true}},
            {"black_tide", 0, "", {.base = {2, 1}, .pass = true, .light = {"#58d070", 180, 110}}},
        },
    });
    add_deck("act8_deck", weathered, wet, {Wall::HULL, "wood", "tree", "marsh", "iron", .6}, {Low::POOL, "sea"}, {"puddle", "worn", "moss"}, {
        {"barrels", 6, "small"}, {"crate_stack", 5, "small"}, {"net_heap", 4, "small"}, {"rope_coil", 7, "small"},
        {"anchor", 2, "small"}, {"mast", 0, "", FADE}, {"helm"}, {"ship_bell"}, {"shot_rack"},
        {"longboat", 0, "", {.base = {3, 1}}},
        {"fallen_sail", 0, "", FLAT},
        {"grating", 0, "", {.base = {0, 0}, .flat = true, .light = {"#58d070", 90, 0}}},
        {"cabin_window", 0, "", WINDOW},
        {"stern_lantern", 0, "", {.light = {"#58d070", 120, 36}}},
        {"rail_stump", 0, "", PASS}, {"side_gun", 0, "", PASS},
        {"bowsprit", 0, "", {.base = {2, 1}, .pass = true}},
    });
    add_deck("act8_ship", trodden, wet, {Wall::HULL, "wood", "ink", "marsh", "iron", .3}, {Low::POOL, "water"}, {"worn", "puddle", "blood"}, {
        {"barrels", 6, "small"}, {"crate_stack", 5, "small"}, {"sea_chest", 5, "small"}, {"hammock", 0, "small"}, {"hammock_taken", 0, "small"},
        {"mast", 0, "", FADE}, {"chart_table", 0, "", WIDE}, {"gun_out"}, {"shot_rack"}, {"lantern_post"},
        {"hanging_lamp", 0, "", HANGING_LAMP}, {"gun_port", 0, "", PASS}, {"cabin_window", 0, "", WINDOW},
    });
    add_deck("act8_hold", wet, ballast, {Wall::HULL, "tree", "ink", "marsh", "rust", 1}, {Low::POOL, "bog"}, {"puddle", "moss", "bones", "mud"}, {
        {"barrels", 6, "small"}, {"crate_stack", 6, "small"}, {"bone_pile", 3, "small"}, {"net_heap", 3, "small"},
        {"mast", 0, "", FADE},
        {"cargo", 0, "", {.base = {2, 1}, .fade = true}},
        {"cargo_sling", 0, "", {.fade = true, .pass = true}},
        {"hanging_lamp", 0, "", HANGING_LAMP},
    });
    add_deck("act8_bilge", ballast, mud, {Wall::HULL, "tree", "ink", "marsh", "rust", 1.4}, {Low::POOL, "bog"}, {"puddle", "moss", "bones", "mud"}, {
        {"barrels", 5, "small"}, {"bone_pile", 5, "small"}, {"net_heap", 4, "small"}, {"rock", 4, "small"}, {"mast", 0, "", FADE},
    });
}
