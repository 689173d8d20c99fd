#include "art/pictures/tiles/stands.h"

using namespace land;

// The coast, which is flooded twice a day.
PICTURES {
    constexpr Stand ROOF = {.base = {2, 1}, .flat = true, .pass = true};
    const std::vector<Prop> shore = {
        {"mooring_post", 6, "small"}, {"net_heap", 6, "small"}, {"beached_boat", 4, "large", WIDE},
        {"beached_boat_b", 4, "large", WIDE}, {"wreck_ribs", 4, "large", WIDE}, {"anchor", 4, "small"}, {"rock", 5, "small"},
    };
    auto coast = [&](const char* name, Ground a, Ground b, Bank bank, const char* earth, std::vector<Decal> decals, std::vector<Prop> more,
                     std::vector<Beyond> beyond) {
        const bool salt = a.floor == Floor::SHEET, pier = a.floor == Floor::BOARDS;
        // Nobody fishes on the salt.
        std::vector<Prop> props = salt ? std::vector<Prop>{{"mooring_post", 4, "small"}, {"wreck_ribs", 3, "large", WIDE}} : shore;
        props.insert(props.end(), more.begin(), more.end());
        add_land({
            .name = name,
            .a = a,
            .b = b,
            .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = earth, .wild = 0, .bank = bank, .earth = earth},
            .low = {pier ? Low::RUBBLE : Low::GROWTH, pier ? "tree" : "marsh"},
            .sky = "#08122a",
            .gloom = salt ? .6 : a.floor == Floor::DRIFT ? .2 : .3,
            .lie = salt ? Lie::PLATES : Lie::SOFT,
            .water = bank == Bank::EARTH || (bank == Bank::ROCK && a.floor == Floor::FLAGS) ? Water::SHOALS : Water::OPEN,
            .decals = decals,
            .decal_density = .06,
            .props = props,
            .beyond = beyond,
        });
    };
    coast("reef", {Floor::DRIFT, "beach", 2, "stone"}, {Floor::DRIFT, "beach", 4, "dune"}, Bank::EARTH, "beach", {
        "shells", "pebbles", "reeds", {"tide_pool", 2}, {"kelp", 5}, {"steps", 3}, {"ripples", 24},
    }, {
        {"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffa850", 150, 44}}, "beacon_gate"},
        {"way_floor", 0, "", ROUND_WAY, "wind_rose"}, {"sea_serpent", 0, "", SPREAD}, {"coral", 7, "small"},
        {"coral_reef", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#60d8d0", 150, 40}}},
        {"shell_house", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb050", 170, 30}}},
        {"beacon", 0, "building", {.base = {2, 1}, .high = 6, .fade = true, .light = {"#ffb050", 220, 90}}},
    }, {"way", "wreck_ribs", "coral", "beached_boat"});
    coast("harbor", {Floor::BOARDS, "ebb", 4, "marsh", 0, true}, {Floor::BOARDS, "tree", 4, "marsh", 0, true}, Bank::PIER, "tree", {"worn", "puddle", "shells", {"bell_rope", 1}}, {
        {"berth_sign", 0, "", SPREAD}, {"harbour_crane", 3, "small", LANDMARK},
        {"moored_ship", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#ffb868", 170, 80}}},
        {"waiting_ship", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#ffb868", 170, 80}}},
        {"slip_boat", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb868", 140, 70}}},
        {"float_rack", 6, "small", lamp("#70d8d0", 110, 30)},
        {"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"fish_rack", 4, "large"},
    }, {{"waiting_ship", "#ffb868", true}, "fish_rack", {"waiting_ship", "#ffb868", true}, "beached_boat"});
    coast("fishmarket", {Floor::BRICKS, "flag", 4, "marsh"}, {Floor::COBBLES, "flag", 4, "marsh"}, Bank::QUAY, "flag", {
        "puddle", "shells", "worn", "moss", {"spread_net", 2}, {"kelp", 2},
    }, {
        {"way_floor", 0, "", ROUND_WAY, "market_plate"}, {"market_crab", 0, "", SPREAD}, {"market_bench", 0, "", DIM_LANDMARK},
        {"fish_hall", 0, "", {.base = {3, 1}, .high = 5, .fade = true, .light = {"#ffb868", 180, 50}}},
        {"market_scales", 0, "", {.base = {2, 1}, .high = 4, .fade = true, .light = {"#ffb868", 130, 60}}},
        {"fish_table", 9, "small", WIDE}, {"great_fish", 2, "small", DIM_LANDMARK}, {"fish_rack", 7, "large"},
        {"barrels", 6, "small"}, {"shop", 5, "small", WIDE}, {"cart", 3, "large", WIDE},
    }, {"way", "fish_rack", {"drowned_house", "#ffb060", true}, "beached_boat_b", "wreck_ribs"});
    coast("saltpans", {Floor::SHEET, "brine", 3, "stone"}, {Floor::DRIFT, "brine", 4, "stone"}, Bank::EARTH, "brine", {
        "worn", "pebbles", {"salt_pan", 8}, {"ruts", 3},
    }, {
        {"way_floor", 0, "", ROUND_WAY, "raked_salt"}, {"drying_pan", 0, "", SPREAD}, {"brine_pans", 0, "", SPREAD},
        {"salt_heap", 5, "small"}, {"salted_sleepers", 4, "small", DIM_LANDMARK}, {"wind_pump", 0, "building", DIM_LANDMARK},
        {"cart", 3, "large", WIDE},
    }, {"way", "wind_pump", "salt_heap", "wreck_ribs"});
    coast("lowcanal", {Floor::FLAGS, "flag", 4, "marsh"}, {Floor::BRICKS, "strand", 4, "marsh", .5}, Bank::QUAY, "flag", {
        "puddle", "moss", "mud", "rubble", {"kelp", 2}, {"chalk", 2}, {"tide_tally", 2},
    }, {
        OUTFALL, {"entry_floor", 0, "", SPREAD, "carp_floor"},
        {"sunk_steeple", 0, "", {.base = {2, 1}, .fade = true, .on_water = true, .light = {"#ffb060", 170, 50}}},
        {"in_basin", 0, "", {.base = {1, 1}, .fade = true, .on_water = true, .light = {"#ffb060", 190, 50}}, "sunk_church"},
        {"buoy", 0, "", {.base = {2, 1}, .fade = true, .on_water = true, .light = {"#ffb868", 130, 80}}, "stranded_buoy"},
        {"houseboat", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#ffb060", 170, 40}}},
        {"waiting_bowl", 0, "", WAITING.stand},
        {"float_rack", 5, "small", lamp("#70d8d0", 110, 30)},
        {"posts", 5, "small"}, {"planter", 4, "small"}, {"fish_kites", 7, "small", DIM_LANDMARK},
        {"laundry", 5, "small", DIM_LANDMARK}, {"statue", 2, "large"}, {"pillar_broken", 4, "large"},
    }, {{"drowned_house", "#ffb060", true}, {"float_rack", "#70d8d0"}, {"drowned_house", "#ffb060", true}, {"fish_kites", "#ffb868"}});
    coast("wreckshore", {Floor::DRIFT, "strand", 4, "tree"}, {Floor::DRIFT, "strand", 3, "dune"}, Bank::EARTH, "strand", {
        "twigs", "shells", "bones", "reeds", {"kelp", 4}, {"ripples", 16},
    }, {
        {"way_floor", 0, "", ROUND_WAY, "lost_anchor"},
        {"prow", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb060", 160, 40}}},
        {"great_ribs", 2, "large", WIDE},
        {"broken_ship", 0, "", {.base = {3, 1}, .high = 5, .fade = true, .light = {"#ffb060", 190, 60}}},
        {"crate_stack", 4, "small"},
    }, {"beached_boat_b", "wreck_ribs", "way", "great_ribs"});
    coast("causeway", {Floor::FLAGS, "lime", 4, "marsh"}, {Floor::COBBLES, "gull", 3, "marsh"}, Bank::ROCK, "lime", {
        "moss", "puddle", "shells", "crack", {"kelp", 4}, {"steps", 6},
    }, {
        {"drowned_hand", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#60d8f0", 170, 50}}},
        {"raised_hand", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#60d8f0", 170, 50}}},
        {"drowned_face", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffb868", 190, 30}}},
        {"stone_braid", 0, "", SPREAD},
        {"tide_ring", 0, "", {.base = {1, 1}, .flat = true, .light = {"#60b8e0", 190, 0}}},
        {"ribbon_post", 0, "", {.base = {2, 1}, .high = 4, .fade = true, .light = {"#ffb868", 150, 80}}},
        {"shoe_row", 10, "small", lamp("#60d8f0", 100, 12)},
        {"rope_stake", 7, "small"}, {"pillar_broken", 5, "large"}, {"statue", 3, "large"},
    }, {{"drowned_hand", "#60d8f0", true}, "way", "rope_stake", "statue", "beached_boat_b", "wreck_ribs"});
    coast("seabed", {Floor::DRIFT, "shoal", 4, "stone"}, {Floor::FLAGS, "lime", 4, "teal"}, Bank::ROCK, "slate", {
        "shells", "bones", "reeds", {"tide_pool", 2}, {"mosaic", 2}, {"kelp", 7},
    }, {
        {"fountain", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#80d8e0", 170, 30}}},
        {"way_floor", 0, "", ROUND_WAY, "fallen_clock"}, {"kraken_floor", 0, "", SPREAD},
        {"drowned_temple", 0, "", {.base = {4, 1}, .high = 5, .fade = true, .light = {"#60d8e8", 190, 40}}},
        {"sunken_row", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb060", 150, 50}}},
        {"name_stele", 0, "large", {.fade = true, .light = {"#60d0a0", 100, 50}}},
        {"sea_lantern", 8, "small", {.light = {"#50c8d8", 110, 24}}},
        {"coral", 10, "small"},
        {"arch_ruin", 4, "large", {.base = {2, 1}, .fade = true}},
        {"pillar_broken", 6, "large"},
    }, {{"sea_lantern", "#50c8d8"}, {"drowned_house", "#ffb060", true}, "arch_ruin", {"drowned_house", "#ffb060", true}});
    add_land({
        .name = "roofs",
        .a = {Floor::SLATES, "slate", 3, "moor", .2},
        .b = {Floor::BOARDS, "strand", 3, "moor", 0},
        .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = "slate", .wild = 0, .bank = Bank::EAVES, .earth = "slate"},
        .low = {Low::RUBBLE, "slate"},
        .sky = "#08122a",
        .water = Water::OPEN,
        .decals = {"puddle", "moss", "shells", {"chalk", 1}},
        .props = town_props({
            {"great_roof", 0, "", ROOF},
            {"low_roof", 0, "", {.base = {1, 1}, .flat = true, .pass = true}},
            {"skylight", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ffb050", 60, 0}}},
            {"steeple", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb868", 130, 66}}},
            {"fish_kites", 0, "", {.fade = true, .pass = true, .light = {"#ffb868", 110, 20}}},
            WAITING, {"mooring_post", 5, "small"}, {"net_heap", 4, "small"}, {"fish_rack", 4, "large"}, {"planter", 3, "small"},
        }),
        .beyond = {"way", "posts", "tree_dead", "wreck_ribs"},
    });
    add_land({
        .name = "belltower",
        .a = {Floor::FLAGS, "ooze", 3, "marsh", .3},
        .b = {Floor::RUG, "strand", 2, "marsh", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "wall", .growth = "marsh", .trim = "bronze", .lining = Lining::HOOKS},
        .inlaid = true,
        .low = {Low::POOL, "water"},
        .town = true,
        .gloom = .24,
        .water = Water::LOW,
        .decals = {"worn", "crack", "moss", {"kelp", 1}, {"bell_rope", 1}, {"tide_tally", 2}},
        .props = {
            WAITING, {"eclipse_floor", 0, "", SPREAD}, {"ringing_floor", 0, "", SPREAD}, {"bell_frame", 0, "", LANDMARK},
            {"rope_winch", 0, "large", LANDMARK},
            {"tower_lamp", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 210, 60}}},
            {"fog_horn", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 150, 40}}},
            {"pillar", 6, "large"}, {"gear", 5, "small"}, {"statue", 4, "large"}, {"barrels", 4, "small"}, {"anchor", 2, "small"},
            {"net_heap", 4, "small"}, {"crate_stack", 3, "small"}, {"mooring_post", 3, "small"}, {"pillar_broken", 4, "large"},
            {"keepers_rose", 0, "", SPREAD}, {"lamp_spill", 0, "", SPREAD}, {"hatch_floor", 0, "", ROUND_WAY},
            head("keepers_bell", 4, {"#a0c8e0", 155, 50}),
            {"old_lens", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#b0e0d8", 155, 50}}},
        },
    });
    add_land({
        .name = "manor",
        .a = {Floor::CHECKS, "ooze", 4, "moor", 0},
        .b = {Floor::RUG, "gloom", 2, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "slate", .top = "basalt", .growth = "marsh", .trim = "gold", .wild = .1, .lining = Lining::PANELS},
        .low = {Low::POOL, "water"},
        .gloom = .15,
        .water = Water::LOW,
        .decals = {"worn", "candles", "crack", {"window_light", 4}},
        .decal_density = .035,
        .props = {
            {"tide_clock", 0, "small", lamp("#a0c0ff", 90, 56)},
            {"entry_floor", 0, "", SPREAD, "ship_light"},
            {"great_clock", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#c8d8ff", 180, 80}}},
            {"boat", 0, "large", WIDE},
            {"spinet", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 180, 50}}},
            {"sea_feast", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 190, 50}}},
            {"model_ship", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 190, 50}}},
            {"great_bed", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 190, 50}}},
            {"statue", 3, "large"}, {"bookcase", 7, "large"}, {"great_vase", 6, "small"}, {"armour_stand", 5, "small"},
            {"pillar", 5, "large"}, {"bench", 4, "small"}, {"banner", 3, "small"},
            {"candles", 4, "small", {.pass = true, .light = {"#ffb060", 70, 8}}},
            head("lord_hearth", 4, {"#ffa848", 170, 20}),
            {"tide_loom", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc888", 170, 30}}},
            {"lot_drum", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 170, 30}}},
        },
    });
}
