#include <algorithm>

#include "art/pictures/tiles/land.h"

using namespace land;

// The later lands, in the order in which the hero meets them. Most props are those of act 1 in other
// materials; what only these lands have stands in props_shore.cpp, props_forges.cpp,
// props_snow.cpp and props_gate.cpp.

namespace {

constexpr Stand FADE = {.fade = true};
constexpr Stand WIDE = {.base = {2, 1}};
// Somebody is at home: the windows throw their light on the street.
constexpr Light HOME = {"#ffa848", 84, 10};
constexpr Stand HOUSE = {.base = {4, 2}, .fade = true, .light = HOME};
constexpr Stand INN = {.base = {5, 2}, .fade = true, .light = HOME};
constexpr Stand HIGH_HOUSE = {.base = {3, 2}, .fade = true, .light = {"#ffa848", 110, 34}};
constexpr Stand HUT = {.base = {3, 2}, .fade = true, .light = HOME};
// Too great to break, so it carries a light; one walks through what is under it.
constexpr Stand LANDMARK = {.base = {2, 1}, .fade = true, .light = {"#ffb868", 110, 20}};
constexpr Prop OUTFALL = {"outfall", 0, "", {.base = {2, 1}, .flat = true, .pass = true, .light = {"#50c0c8", 110, 60}}};
constexpr Stand DIM_LANDMARK = {.base = {2, 1}, .fade = true, .light = {"#161412", 40}};
// A lamp, and a bowl for whoever hasn't come home.
constexpr Prop WAITING = {"waiting_bowl", 3, "small", {.light = {"#ffb060", 90, 20}}};
// A light of the land's own colour, by which one knows it.
constexpr Stand lamp(const char* colour, int radius, int up) { return {.fade = true, .light = {colour, radius, up}}; }
constexpr Stand ROOF = {.base = {2, 1}, .flat = true, .pass = true};
constexpr Stand FLOOR = {.base = {1, 1}, .flat = true};
constexpr Stand SUNK = {.base = {1, 1}, .flat = true, .pass = true};            // one walks over it
constexpr Stand SPREAD = {.base = {0, 0}, .flat = true, .pass = true};           // painted on the ground, round its middle
constexpr Stand ROUND_WAY = {.base = {0, 0}, .flat = true};        // in the middle of it one arrives, or leaves

// What every town needs, whatever it is built of.
std::vector<Prop> town_props(std::vector<Prop> own) {
    std::vector<Prop> all = {
        {"house", 0, "building", HOUSE}, {"house_small", 0, "building", HUT}, {"house_inn", 0, "building", INN}, {"house_high", 0, "building", HIGH_HOUSE},
        {"shop", 0, "building", WIDE}, {"alchemy", 0, "building", WIDE}, {"tent", 0, "building", WIDE},
        {"cauldron", 0, "large", {.light = {.colour = "#ff9a3c", .radius = 130, .up = 6, .flame = true, .flicker = true}}}, {"long_table", 0, "building", {.base = {3, 1}}}, {"laundry", 0, "building", {.base = {3, 1}, .fade = true}},
        {"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"signpost", 1, "small"},
    };
    all.insert(all.end(), own.begin(), own.end());
    return all;
}

}

// --- act 2: the river and the drowned city
PICTURES {
    add_land({
        .name = "duanqiao",
        .a = {Floor::COBBLES, "flag", 4, "marsh"},
        .b = {Floor::BOARDS, "tree", 4, "marsh", 0},
        .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = "stone", .wild = 0, .bank = Bank::QUAY, .earth = "stone"},
        .low = {Low::GROWTH, "marsh"},
        .water = Water::OPEN,
        .decals = {"worn", "puddle", "moss", "pebbles"},
        .props = town_props({{"well", 0, "large"}, {"last_stone", 0, "building", {.base = {8, 1}, .fade = true, .light = {"#ffb868", 170, 50}}}, {"houseboat", 0, "", {.base = {4, 1}, .fade = true, .on_water = true, .light = {"#ffb060", 170, 40}}}, WAITING, {"mooring_post", 5, "small"}, {"net_heap", 4, "small"}, {"fish_rack", 3, "large"}, {"tree_willow", 4, "large", FADE}}),
        .beyond = {"way", "tree_willow", "posts", {"waiting_bowl", "#ffb060"}},
    });
    add_land({
        .name = "mud_flats",
        .a = {Floor::SOIL, "ebb", 4, "marsh"},
        .b = {Floor::DRIFT, "strand", 4, "stone"},
        .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = "marsh", .wild = 0},
        .low = {Low::GROWTH, "marsh"},
        .gloom = .36,
        .lie = Lie::RILLS,
        .water = Water::OPEN,
        .decals = {"mud", "reeds", "puddle", "shells", "twigs", {"steps", 3}},
        .decal_density = .07,
        .props = {{"stilt_hut", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb050", 190, 50}}}, {"barge", 0, "", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 170, 40}}}, {"sunk_stern", 0, "", {.base = {2, 1}, .high = 4, .fade = true, .light = {"#ffb868", 170, 40}}}, {"hook_frame", 0, "", LANDMARK}, {"sunk_keel", 0, "", SPREAD}, {"whale_bones", 0, "", SUNK}, {"tow_rope", 0, "", SPREAD}, {"buoy_chain", 0, "", SUNK}, {"fallen_mast", 0, "", SUNK}, {"boot_net", 0, "", SUNK}, {"ship_ribs", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffb868", 170, 50}}}, {"great_anchor", 0, "", LANDMARK}, {"stranded_buoy", 0, "", {.base = {2, 1}, .fade = true, .light = {"#ffb868", 130, 80}}}, {"hung_net", 0, "", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 120, 40}}}, {"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffa850", 150, 44}}, "jaw_gate"}, {"reeds", 8, "small"}, {"posts", 6, "small"}, {"boat", 4, "large", WIDE, "ferry_boat"}, {"wreck_ribs", 3, "large", WIDE}, {"net_heap", 3, "small"}, {"stump", 3, "small"}, {"rock", 4, "small"}, {"tree_dead", 3, "large", FADE}},
        .beyond = {"way", "wreck_ribs", {"barge", "#ffb868"}, "posts", "tree_dead"},
    });
    add_land({
        .name = "sunken_city",
        .a = {Floor::FLAGS, "slate", 4, "marsh"},
        .b = {.floor = Floor::COBBLES, .ramp = "lime", .level = 4, .growth = "marsh", .kerbed = true},
        .walls = {Wall::HOUSES, "lime", "slate", "marsh", "bronze"},
        .low = {Low::POOL, "sea"},
        .water = Water::LOW,
        .decals = {"moss", "puddle", "rubble", "mud", "crack", "shells", {"kelp", 1}},
        .decal_density = .06,
        .props = {{"long_table", 0, "building", {.base = {3, 1}}}, {"fountain", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#80d8e0", 170, 30}}}, WAITING, {"feast_floor", 0, "", SPREAD}, {"supper_floor", 0, "", SPREAD}, {"stone_king", 3, "large", DIM_LANDMARK}, head("stone_king", 4, {"#a0c0d8", 115, 30}), {"street_clock", 0, "building", {.base = {2, 1}, .high = 4, .fade = true, .light = {"#ffb868", 160, 90}}}, {"city_seal", 0, "", SUNK}, {"tax_lamps", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb868", 150, 50}}}, {"pillar_broken", 7, "large"}, {"statue", 4, "large"}, {"pillar", 4, "large"}, {"planter", 2, "small"}, {"bench", 3, "small"}, {"net_heap", 2, "small"}, {"cart", 2, "large", WIDE}, {"crate_stack", 0, "small"}, {"barrels", 0, "small"}, {"well", 0, "large"}, {"banner", 0, "small"}},
    });
    add_land({
        .name = "waterway",
        .a = {Floor::BRICKS, "lime", 4, "marsh"},
        .b = {Floor::FLAGS, "strand", 4, "marsh"},
        .walls = {.wall = Wall::MASONRY, .ramp = "stone", .top = "crypt", .growth = "marsh", .trim = "rust", .lining = Lining::DRAINS},
        .inlaid = true,
        .low = {Low::POOL, "teal", true},
        .gloom = .18,
        .water = Water::LOW,
        .decals = {"moss", "mud", "rubble", "bones", {"sky_light", 3}},
        .props = {{"lamp_caps", 8, "small", lamp("#58e0a8", 105, 14)}, {"spring_face", 0, "", lamp("#50c0c8", 120, 20)}, head("great_spring", 4, {"#50c0c8", 150, 30}), {"sluice_gate", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#70c8d8", 160, 30}}}, {"sluice_fall", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#70c8d8", 160, 30}}}, {"drain_rose", 0, "", SUNK}, {"swan_boat", 0, "", {.base = {2, 1}, .fade = true, .light = {"#ffb868", 120, 40}}},
                  {"steam_valve", 5, "small"}, {"pillar_broken", 4, "large"}, {"pillar", 4, "large"}, {"cage", 3, "small"}, {"barrels", 4, "small"}, {"bone_pile", 3, "small"}, {"rock", 3, "small"}},
        .eyes = "#e05030",
    });
    // Of the same stone, but what ran here stands still.
    add_land({
        .name = "icecellar",
        .a = {Floor::BRICKS, "slate", 3, "snow", 0},
        .b = {Floor::SHEET, "ice", 3, "snow", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "slate", .top = "crypt", .growth = "snow", .trim = "iron", .wild = .8, .lining = Lining::ICE},
        .low = {Low::RUBBLE, "ice"},
        .sky = "#0a1220",
        .gloom = .16,
        .decals = {"worn", "crack", {"long_crack", 3}, {"straw", 3}},
        .props = {{"entry_floor", 0, "", {.base = {1, 1}, .flat = true, .pass = true}, "frozen_guest"}, {"ice_stack", 9, "large", lamp("#80c8f8", 80, 16)}, {"ice_feast", 4, "large", lamp("#80c8f8", 120, 24)}, {"ice_spire", 3, "large"}, {"spring_face", 0, "", lamp("#80c8f8", 120, 20)}, head("ice_wall", 4, {"#80c8f8", 155, 40}), {"ice_palace", 0, "building", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#98d0f4", 165, 40}}},
                  {"barrels", 5, "small"}, {"crate_stack", 4, "small"}, {"cage", 2, "small"}, {"sled", 2, "large", WIDE}, {"rock", 2, "small"}},
    });
    add_land({
        .name = "canal",
        .a = {Floor::COBBLES, "stone", 4, "marsh"},
        .b = {Floor::SLABS, "lime", 3, "marsh"},
        .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = "stone", .wild = 0, .bank = Bank::QUAY, .earth = "stone"},
        .low = {Low::RUBBLE, "stone"},
        .water = Water::OPEN,
        .decals = {"puddle", "moss", "worn", "rubble"},
        .props = {OUTFALL, {"entry_floor", 0, "", SPREAD, "heron_floor"}, {"exit_floor", 0, "", SPREAD, "heron_floor"}, {"fountain", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#80d8e0", 170, 30}}}, {"lamp_heron", 3, "small", lamp("#90e0d8", 120, 58)}, {"mooring_post", 6, "small"}, {"statue", 4, "large"}, {"pillar_broken", 5, "large"}, {"bench", 4, "small"}, {"barrels", 4, "small"}, {"crate_stack", 3, "small"}, {"arch_ruin", 3, "large", {.base = {2, 1}, .fade = true}}, {"in_basin", 0, "", {.base = {2, 1}, .on_water = true}, "boat"}, {"buoy", 0, "", {.base = {2, 1}, .fade = true, .on_water = true, .light = {"#ffb868", 160, 50}}, "lamp_saint"}},
        .beyond = {{"drowned_house", "#ffb060", true}, "arch_ruin", {"lamp_heron", "#90e0d8"}, {"drowned_house", "#ffb060", true}, "way"},
    });
    add_land({
        .name = "palace",
        .a = {Floor::CHECKS, "lime", 4, "moor", 0},
        .b = {Floor::RUG, "royal", 4, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "lime", .top = "lime", .growth = "moor", .trim = "gold", .wild = .1, .lining = Lining::THRONES},
        .low = {Low::BONES, "bone"},
        .gloom = .22,
        .decals = {"worn", "crack", "blood", "bones", "candles"},
        .decal_density = .035,
        .props = {{"pillar", 8, "large"}, {"throne", 0, "large", {.base = {2, 1}}}, {"roll_floor", 0, "", FLOOR}, {"king_light", 0, "", {.base = {1, 1}, .flat = true, .pass = true}}, {"bone_throne", 0, "", {.light = {"#70b8e8", 170, 24}}}, {"late_answer", 0, "", {.light = {"#80b8f0", 150, 20}}}, {"bare_stand"}, {"stone_hand", 0, "", {.base = {2, 1}, .fade = true}}, {"great_vase", 6, "small"}, {"armour_stand", 5, "small"}, {"statue", 4, "large"}, {"banner", 5, "small"}, {"bookcase", 3, "large"}, {"candles", 3, "small", {.pass = true, .light = {"#ffb060", 70, 8}}}, head("crown_window", 4, {"#90b0f0", 165, 44}), {"stone_king", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#90b8e8", 140, 36}}}, {"laid_king", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#90b8e8", 165, 40}}}, {"memory_bone", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#70b8ff", 165, 50}}}},
        .memory = {{Floor::SLABS, "snow", 3, "moor", 0}, {Floor::RUG, "blue", 3, "moor", 0}},
    });
    add_land({
        .name = "library",
        .a = {Floor::BOARDS, "wood", 3, "moor", 0},
        .b = {Floor::RUG, "green", 2, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "lime", .top = "crypt", .growth = "moor", .trim = "gold", .wild = 0, .lining = Lining::BOOKS},
        .low = {Low::BONES, "bone"},
        .gloom = .15,
        .decals = {{"worn", 3}, {"candles", 3}, {"pages", 3}},
        .decal_density = .04,
        .props = {{"lectern", 0, "", {.light = {"#ffb060", 130, 38}}}, {"bookcase", 5, "large"}, {"reading_desk", 7, "large"}, {"statue", 2, "large"}, {"book_heap", 8, "small"}, {"great_vase", 2, "small"}, {"candles", 3, "small", {.pass = true, .light = {"#ffb060", 70, 8}}}, head("great_globe", 4, {"#ffd090", 155, 50}), {"great_book", 0, "building", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffc880", 170, 50}}}},
    });
}

// --- act 3: ash and iron
PICTURES {
    // Where others bury their dead in two rows, here stands what they worked at.
    const Prop ROW_OF_FURNACES{"tomb", 0, "building", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 100, .up = 12, .flame = true, .flicker = true}}, "furnace"};
    add_land({
        .name = "xuantie",
        .a = {Floor::SOIL, "cave", 3, "moor"},
        .b = {Floor::FLAGS, "cinder", 4, "moor", 0},
        .walls = {.wall = Wall::WATER, .ramp = "void", .growth = "rust", .wild = 0, .bank = Bank::PIER, .earth = "rust"},        // it hangs over the rift
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#06050e",
        .water = Water::RIFT,
        .decals = {"ash", "worn", "scrap", "pebbles"},
        .props = town_props({{"hung_plate", 0, "", SPREAD}, {"guild_plate", 0, "", SPREAD}, {"town_track", 0, "", SPREAD}, {"cable_anchor", 0, "building", {.base = {6, 1}, .way = 2, .fade = true, .light = {"#ff9a48", 190, 50}}}, {"deep_shaft", 0, "", {.base = {1, 1}, .flat = true, .pass = true, .light = {"#ff6a30", 150, 0}}}, {"town_cable", 0, "large", FADE}, {"town_cable_torn", 0, "large", FADE}, {"anvil", 5, "small"}, {"ingots", 4, "small"}, {"gear", 3, "small"}, {"furnace", 0, "building", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 130, .up = 12, .flame = true, .flicker = true}}}, {"ore_cart", 4, "small"}, {"steam_valve", 3, "small"}, {"posts", 0, "small"}, {"woodpile", 0, "small"}}),
        .beyond = {"way"},
    });
    add_land({
        .name = "scorched",
        .a = {Floor::SOIL, "gull", 4, "ember", .4},
        .b = {Floor::DRIFT, "gull", 5, "ember", 0},
        .walls = {.wall = Wall::WATER, .ramp = "lava", .growth = "basalt", .earth = "basalt"},
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#1a0a10",
        .gloom = .3,
        .lie = Lie::DRIFTS,
        .water = Water::LAVA,
        .decals = {"ash", "cinders", "crack", "bones", "rubble", {"glowing_crack", 7}, {"ruts", 5}},
        .decal_density = .07,
        .props = {{"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffa850", 150, 44}}, "glass_mouth"}, {"way_floor", 0, "", ROUND_WAY, "causeway"}, {"ladle_gantry", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a30", 200, 20}}}, {"rib_hall", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff9050", 150, 30}}}, {"sunk_gear", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a30", 170, 10}}}, {"glass_arch", 0, "", {.base = {4, 1}, .way = 2, .fade = true, .light = {"#ffb060", 190, 60}}}, {"glass_crown", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a38", 200, 16}}}, {"worm_fossil", 0, "", {.base = {1, 1}, .flat = true, .pass = true}}, {"slag_crust", 0, "", SPREAD}, {"glass_floor", 0, "", SPREAD}, {"grave_mound"}, {"standing_stone", 0, "building", FADE, "singing_stone"}, {"boulder", 6, "large"}, {"tree_dead", 5, "large", FADE}, {"rock", 8, "small"}, {"bone_pile", 4, "small"}, {"great_ribs", 2, "large", WIDE}, {"ore_cart", 2, "small"},
                  {"ash_belfry", 0, "", {.base = {6, 1}, .high = 4, .fade = true, .light = {"#ffb060", 190, 60}}}, {"cable_car", 0, "", {.base = {5, 1}, .high = 4, .fade = true, .light = {"#ffb060", 190, 50}}}, {"buried_roof", 0, "large", {.base = {3, 1}}}, {"ladle", 0, "large", {.base = {2, 1}, .light = {"#ff7a28", 110, 10}}}, {"slag_heap", 0, "large"}, {"glass_spire", 0, "large"}, {"gear", 0, "small"}, {"ingots", 0, "small"}},
        .beyond = {"way", {"glass_spire", "#9a70e8", true}, "great_ribs", "cable_tower", {"glass_spire_b", "#9a70e8", true}, "ore_cart", "tree_dead"},
    });
    add_land({
        .name = "mine",
        .a = {Floor::SOIL, "gull", 4, "moor", .2},
        .b = {Floor::FLAGS, "cave", 3, "moor", 0},
        .walls = {Wall::CLIFF, "basalt", nullptr, "ash", "gold", .2},
        .low = {Low::RUBBLE, "basalt"},
        .gloom = .27,
        .decals = {"rubble", "ash", "scrap", "pebbles", "crack"},
        .decal_density = .06,
        .props = {{"way_floor", 0, "", ROUND_WAY, "turntable"}, {"canary", 0, "", {.base = {3, 1}, .fade = true, .light = {"#ffd070", 180, 60}}}, {"cart_track", 0, "", FLOOR}, {"long_track", 0, "", FLOOR}, {"lamp_rack", 4, "small", lamp("#ffd070", 110, 26)}, {"tag_board", 3, "large"}, {"ore_cart", 7, "small"}, {"posts", 5, "small"}, {"boulder", 4, "large", {}, "green_ore"}, {"woodpile", 4, "large"}, {"rock", 7, "small"}, {"barrels", 4, "small"}, {"crate_stack", 4, "small"}, {"ingots", 2, "small"}, {"cage", 2, "small"}, {"tomb", 0, "building", WIDE, "green_ore"}, head("ore_hoist", 4, {"#ffd070", 150, 40})},
    });
    // Where the names hang. Nobody digs here, so it has a floor.
    add_land({
        .name = "tagvault",
        .a = {Floor::BRICKS, "cave", 4, "moor", 0},
        .b = {Floor::RUG, "teal", 2, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "slate", .top = "basalt", .growth = "ash", .trim = "gold", .wild = 0, .lining = Lining::TAGS},
        .low = {Low::RUBBLE, "cloist"},
        .gloom = .17,
        .decals = {"worn", "ash", {"tags", 9}, "crack"},
        .decal_density = .06,
        .props = {{"bronze_miner", 0, "", {.base = {3, 1}, .fade = true, .light = {"#ffd070", 180, 110}}}, {"tag_board", 9, "large"}, {"lamp_rack", 6, "small", lamp("#ffd070", 110, 26)}, {"reading_desk", 4, "large"}, {"crate_stack", 4, "small"}, {"barrels", 3, "small"}, {"ore_cart", 3, "small"}, {"posts", 2, "small"}, {"cage", 2, "small"}, {"tomb", 0, "building", WIDE, "tag_board"}, {"exit_floor", 0, "", SPREAD, "miners_brass"}, head("miners_lamp", 4, {"#ffd070", 165, 44})},
    });
    add_land({
        .name = "foundry",
        .a = {Floor::SLABS, "flag", 4, "moor", 0},
        .b = {Floor::SOIL, "cinder", 4, "moor", 0},
        .walls = {Wall::MASONRY, "brick", "basalt", "ash", "rust", 0},
        .low = {Low::RUBBLE, "rust"},
        .town = true,
        .works = true,
        .gloom = .18,
        .decals = {"ash", "scrap", "cinders", "worn", "crack", {"casting", 1}},
        .props = {{"fly_wheel", 0, "", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff7a30", .radius = 170, .up = 20, .flicker = true}}}, {"blast_tower", 0, "", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff7a30", .radius = 210, .up = 20, .flicker = true}}}, {"ladle_gantry", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a30", 200, 20}}}, {"hot_channel", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ff7a30", 200, 0}}}, {"furnace", 5, "large", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 130, .up = 12, .flame = true, .flicker = true}}}, {"seven_trails", 0, "", FLOOR}, {"guild_plate", 0, "", SPREAD}, {"exit_floor", 0, "", SPREAD, "guild_plate"}, {"sword_mould", 0, "", {.base = {0, 0}, .flat = true, .pass = true, .light = {"#ff7a30", 150, -70}}}, {"casting_bed", 0, "", SPREAD}, {"forge_plate", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ff7a30", 170, 0}}}, {"bellows_wall", 0, "", {.light = {.colour = "#ff7a28", .radius = 210, .up = 34, .flame = true, .flicker = true}}}, {"anvil", 6, "small"}, {"gear", 6, "small"}, {"steam_valve", 6, "small"}, {"ingots", 5, "small"}, {"pillar", 5, "large"}, {"ore_cart", 4, "small"}, {"cage", 3, "small"}, ROW_OF_FURNACES, head("steam_hammer", 4, {"#ff8a38", 155, 36}), other_head("steam_hammer", 4, {"#ff8a38", 165, 36}), {"memory_fire", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffa050", 165, 50}}}},
        .memory = {{Floor::SLABS, "hair", 3, "moor", 0}, {Floor::BRICKS, "coal", 4, "lava", 1}},
    });
    // Under this floor it burns, and one sees it wherever there is a grate.
    add_land({
        .name = "furnace",
        .a = {Floor::SLABS, "gull", 4, "moor", 0},
        .b = {Floor::BRICKS, "brick", 3, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "basalt", .top = "basalt", .growth = "ash", .trim = "rust", .wild = 0, .lining = Lining::PIPES},
        .low = {Low::RUBBLE, "rust"},
        .sky = "#1a0a10",
        .gloom = .18,
        .decals = {"ash", "cinders", "scrap", "worn", {"fire_grate", 9}},
        .decal_density = .05,
        .props = {{"great_boiler", 0, "", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff7a30", .radius = 190, .up = 40, .flicker = true}}}, {"furnace", 8, "large", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 130, .up = 12, .flame = true, .flicker = true}}}, {"steam_valve", 7, "small"}, {"gear", 5, "small"}, {"ore_cart", 5, "small"}, {"ingots", 4, "small"}, {"pillar", 3, "large"}, {"cage", 2, "small"}, {"cot", 0, "small", {}, "ingots"}, ROW_OF_FURNACES, head("iron_heart", 4, {"#ff7a28", 180, 46})},
        .eyes = "#f07038",
    });
}

// --- act 4: the gate
PICTURES {
    add_land({
        .name = "wangmen",
        .a = {Floor::SOIL, "moor", 4, "moor"},
        .b = {Floor::BRICKS, "lime", 4, "moor", .6},
        .walls = {Wall::MASONRY, "slate", nullptr, "moor", "iron", 1, "dusk"},
        .low = {Low::GROWTH, "moor"},
        .day = true,
        .decals = {"worn", "dirt", "leaves", "pebbles"},
        .props = town_props({{"watch_lamps", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#ffb860", 150, 20}}}, {"great_keeper", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb060", 165, 34}}}, {"rune_stone", 3, "large"}, {"tree_dead", 5, "large", FADE}, {"armour_stand", 3, "small"}, {"banner", 3, "small"}, {"rock", 3, "small"}, {"fence", 3, "small"},
                             {"watch_tower", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb050", 150, 78}}}, {"stuck_spears", 0, "small"}, {"woodpile", 0, "small"}, {"garden_bed", 0, "building", WIDE}}),
        .beyond = {"way", "wagon_wreck", {"lamp_stone", "#ffb060"}, "grave_cross", "tree_dead"},
    });
    add_land({
        .name = "abyss_cliff",
        .a = {Floor::TURF, "barrow", 3, "barrow", .6},
        .b = {Floor::BRICKS, "slate", 4, "void", .3},
        .walls = {.wall = Wall::WATER, .ramp = "void", .growth = "basalt", .wild = 0, .bank = Bank::ROCK, .earth = "slate"},
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#06050e",
        .gloom = .25,
        .water = Water::ABYSS,
        .decals = {"stars", "crack", "rubble", "worn", "bones", "circle", {"steps", 3}, {"ruts", 3}},
        .decal_density = .06,
        .props = {{"memory_gate", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc860", 165, 50}}, "walled_memory"}, {"mask_floor", 0, "", {.base = {1, 1}, .flat = true, .pass = true}}, {"laid_lamps", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ffc078", 190, 0}}}, {"open_hand", 0, "", {.base = {0, 0}, .flat = true, .pass = true, .light = {"#ffc890", 150, 0}}}, {"giant_shield", 0, "", {.base = {0, 0}, .flat = true, .pass = true, .light = {"#ffc890", 150, 0}}}, {"open_sun", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffd890", 220, 10}}}, {"sun_spill", 0, "", SPREAD}, {"tied_inn", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb868", 190, 30}}}, {"standing_stone", 0, "building", FADE, "watcher_lit"}, {"leaning_stone", 0, "building", FADE, "watcher_dark"}, {"watcher", 5, "large", {.light = {"#9050d8", 80, 18}}, "watcher_lit"}, {"rune_stone", 6, "large"}, {"void_crystal", 6, "large", {.light = {"#9050d8", 90}}}, {"floating_stone", 5, "large"}, {"arch_ruin", 3, "large", {.base = {2, 1}, .fade = true}}, {"boulder", 4, "large"}, {"rock", 7, "small"}, {"bone_pile", 3, "small"}, {"tree_dead", 3, "large", FADE},
                  {"watch_tower", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb050", 190, 78}}}, {"word_gate", 0, "", {.base = {4, 1}, .high = 4, .way = 2, .fade = true, .light = {"#ffb868", 170, 50}}}, {"captain_tent", 0, "building", {.base = {4, 1}, .high = 5, .fade = true, .light = {"#ffb868", 180, 20}}}, {"field_tent", 0, "large", WIDE}, {"cold_fire", 0, "small"}, {"stuck_spears", 0, "small"}, {"watch_grave", 0, "small"}, {"crate_stack", 0, "small"}, {"cart", 0, "large", WIDE}},
        .beyond = {"floating_stone", {"watcher_lit", "#9050d8"}, "way", "arch_ruin", {"void_crystal", "#9050d8"}, {"gorge_giant", "#ffb868", true, true}},
        .memory = {{Floor::SOIL, "royal", 4, "void", 0}, {Floor::BRICKS, "snow", 3, "void", 0}},
    });
    // Three halls before the gate, each of stone of its own: who lies there, what speaks there, and where the day
    // comes through the wall.
    const Prop crystal = {"void_crystal", 5, "large", {.light = {"#9050d8", 90}}};
    add_land({
        .name = "watch_tomb",
        .a = {Floor::SLABS, "slate", 3, "moor", 0},
        .b = {Floor::RUG, "violet", 2, "void", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "stone", .top = "crypt", .growth = "moor", .trim = "bone", .wild = 0, .lining = Lining::GRAVES},
        .inlaid = true,
        .low = {Low::BONES, "bone"},
        .sky = "#06050e",
        .gloom = .27,
        .decals = {"worn", "candles", "bones", "crack"},
        .props = {{"watch_lamp", 0, "", lamp("#ffb060", 130, 24)}, {"grave_light", 0, "", lamp("#ffb060", 130, 14)}, {"sarcophagus", 6, "large", WIDE}, {"tomb_watcher", 6, "large", {}, "watcher_dark"}, {"statue", 3, "large"}, {"watch_grave", 8, "small"}, {"armour_stand", 4, "small"}, {"bone_pile", 2, "small"}, {"table_laid", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb060", 140, 30}}, "lying_keeper"}, {"watch_glass", 0, "building", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffd070", 165, 40}}}, head("first_keeper", 4, {"#ffb060", 165, 30}), other_head("mausoleum", 4, {"#ffb060", 135, 30})},
    });
    add_land({
        .name = "void_hall",
        .a = {Floor::SLABS, "barrow", 3, "void", 0},
        .b = {Floor::BRICKS, "slate", 4, "void", 0},
        .walls = {Wall::MASONRY, "slate", "dusk", "void", "bone", 0},
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#06050e",
        .gloom = .27,
        .decals = {"stars", "crack", "circle", "worn"},
        .props = {{"memory_gate", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffc860", 165, 50}}}, {"watch_lamp", 0, "", lamp("#ffb060", 130, 24)}, {"night_seal", 0, "", {.base = {1, 1}, .flat = true, .light = {"#9058e0", 190, 0}}}, {"rising_floor", 0, "", {.base = {1, 1}, .flat = true, .pass = true}}, {"sun_gate", 0, "", {.light = {"#ffd890", 260, 10}}}, {"sun_path", 0, "", {.flat = true, .light = {"#ffc880", 200, 60}}}, {"sun_rest", 0, "", {.flat = true, .light = {"#ffc880", 170, 60}}}, {"sun_floor", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ffc880", 120, 0}}}, {"mouth_stone", 8, "large"}, {"pillar", 7, "large"}, {"rune_stone", 3, "large"}, crystal, {"great_crystal", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#a868f0", 165, 44}}}, {"listening_floor", 0, "", SPREAD}, {"pillar_broken", 4, "large"}, {"cage", 4, "small"}, {"bone_pile", 5, "small"}, {"rock", 4, "small"}, head("lone_door", 2, {"#ffd890", 190, 10}), {"great_keeper", 0, "", {.base = {2, 1}, .fade = true, .light = {"#ffb060", 165, 34}}}, other_head("whisperers", 4, {"#b088f0", 165, 50})},
        .memory = {{Floor::SLABS, "gloom", 3, "void", 0}, {Floor::BRICKS, "snow", 3, "void", 0}},
        .eyes = "#a060e0",
    });
    add_land({
        .name = "gate_hall",
        .a = {Floor::SLABS, "lime", 3, "void", 0},
        .b = {Floor::BRICKS, "brine", 3, "void", 0},
        .walls = {Wall::MASONRY, "gloom", "void", "void", "bone", 0},
        .inlaid = true,
        .low = {Low::RUBBLE, "lime"},
        .sky = "#06050e",
        .gloom = .27,
        .decals = {"crack", "worn", "scrap", "bones", "blood"},
        .props = {{"sun_chink", 0, "", lamp("#ffd890", 170, 30)}, {"pillar", 4, "large"}, {"pillar_broken", 7, "large"}, {"statue", 3, "large"}, crystal, {"stuck_spears", 9, "small"}, {"armour_stand", 3, "small"}, {"bone_pile", 4, "small"}, {"rock", 2, "small"}, {"great_keeper", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb060", 165, 34}}}, {"watch_eye", 0, "", SPREAD}, {"exit_floor", 0, "", SPREAD, "sleeping_sun"}, head("shut_sun", 4, {"#ffd890", 190, 50})},
        .eyes = "#a060e0",
    });
}

// --- act 5: the coast that the tide takes twice a day
PICTURES {
    const std::vector<Prop> shore = {{"mooring_post", 6, "small"}, {"net_heap", 6, "small"}, {"beached_boat", 4, "large", WIDE}, {"beached_boat_b", 4, "large", WIDE}, {"wreck_ribs", 4, "large", WIDE}, {"anchor", 4, "small"}, {"rock", 5, "small"}};
    auto coast = [&](const char* name, Ground a, Ground b, Bank bank, const char* earth, std::vector<Decal> decals, std::vector<Prop> more, std::vector<Beyond> beyond) {
        std::vector<Prop> props = a.floor == Floor::SHEET ? std::vector<Prop>{{"mooring_post", 4, "small"}, {"wreck_ribs", 3, "large", WIDE}} : shore;        // nobody fishes on the salt
        props.insert(props.end(), more.begin(), more.end());
        add_land({.name = name, .a = a, .b = b, .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = earth, .wild = 0, .bank = bank, .earth = earth}, .low = {a.floor == Floor::BOARDS ? Low::RUBBLE : Low::GROWTH, a.floor == Floor::BOARDS ? "tree" : "marsh"}, .sky = "#08122a", .gloom = a.floor == Floor::SHEET ? .6 : a.floor == Floor::DRIFT ? .2 : .3, .lie = a.floor == Floor::SHEET ? Lie::PLATES : Lie::SOFT, .water = bank == Bank::EARTH || (bank == Bank::ROCK && a.floor == Floor::FLAGS) ? Water::SHOALS : Water::OPEN, .decals = decals, .decal_density = .06, .props = props, .beyond = beyond});
    };
    coast("reef", {Floor::DRIFT, "beach", 2, "stone"}, {Floor::DRIFT, "beach", 4, "dune"}, Bank::EARTH, "beach", {"shells", "pebbles", "reeds", {"tide_pool", 2}, {"kelp", 5}, {"steps", 3}, {"ripples", 24}}, {{"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffa850", 150, 44}}, "beacon_gate"}, {"way_floor", 0, "", ROUND_WAY, "wind_rose"}, {"sea_serpent", 0, "", SPREAD}, {"coral", 7, "small"}, {"coral_reef", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#60d8d0", 150, 40}}}, {"shell_house", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb050", 170, 30}}}, {"beacon", 0, "building", {.base = {2, 1}, .high = 6, .fade = true, .light = {"#ffb050", 220, 90}}}}, {"way", "wreck_ribs", "coral", "beached_boat"});
    coast("harbor", {Floor::BOARDS, "ebb", 4, "marsh", 0, true}, {Floor::BOARDS, "tree", 4, "marsh", 0, true}, Bank::PIER, "tree", {"worn", "puddle", "shells", {"bell_rope", 1}}, {{"berth_sign", 0, "", SPREAD}, {"harbour_crane", 3, "small", LANDMARK}, {"moored_ship", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#ffb868", 170, 80}}}, {"waiting_ship", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#ffb868", 170, 80}}}, {"slip_boat", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb868", 140, 70}}}, {"float_rack", 6, "small", lamp("#70d8d0", 110, 30)}, {"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"fish_rack", 4, "large"}}, {{"waiting_ship", "#ffb868", true}, "fish_rack", {"waiting_ship", "#ffb868", true}, "beached_boat"});
    coast("fishmarket", {Floor::BRICKS, "flag", 4, "marsh"}, {Floor::COBBLES, "flag", 4, "marsh"}, Bank::QUAY, "flag", {"puddle", "shells", "worn", "moss", {"spread_net", 2}, {"kelp", 2}}, {{"way_floor", 0, "", ROUND_WAY, "market_plate"}, {"market_crab", 0, "", SPREAD}, {"market_bench", 0, "", DIM_LANDMARK}, {"fish_hall", 0, "", {.base = {3, 1}, .high = 5, .fade = true, .light = {"#ffb868", 180, 50}}}, {"market_scales", 0, "", {.base = {2, 1}, .high = 4, .fade = true, .light = {"#ffb868", 130, 60}}}, {"fish_table", 9, "small", WIDE}, {"great_fish", 2, "small", DIM_LANDMARK}, {"fish_rack", 7, "large"}, {"barrels", 6, "small"}, {"shop", 5, "small", WIDE}, {"cart", 3, "large", WIDE}}, {"way", "fish_rack", {"drowned_house", "#ffb060", true}, "beached_boat_b", "wreck_ribs"});
    coast("saltpans", {Floor::SHEET, "brine", 3, "stone"}, {Floor::DRIFT, "brine", 4, "stone"}, Bank::EARTH, "brine", {"worn", "pebbles", {"salt_pan", 8}, {"ruts", 3}}, {{"way_floor", 0, "", ROUND_WAY, "raked_salt"}, {"drying_pan", 0, "", SPREAD}, {"brine_pans", 0, "", SPREAD}, {"salt_heap", 5, "small"}, {"salted_sleepers", 4, "small", DIM_LANDMARK}, {"wind_pump", 0, "building", DIM_LANDMARK}, {"cart", 3, "large", WIDE}}, {"way", "wind_pump", "salt_heap", "wreck_ribs"});
    coast("lowcanal", {Floor::FLAGS, "flag", 4, "marsh"}, {Floor::BRICKS, "strand", 4, "marsh", .5}, Bank::QUAY, "flag", {"puddle", "moss", "mud", "rubble", {"kelp", 2}, {"chalk", 2}, {"tide_tally", 2}}, {OUTFALL, {"entry_floor", 0, "", SPREAD, "carp_floor"}, {"sunk_steeple", 0, "", {.base = {2, 1}, .fade = true, .on_water = true, .light = {"#ffb060", 170, 50}}}, {"in_basin", 0, "", {.base = {1, 1}, .fade = true, .on_water = true, .light = {"#ffb060", 190, 50}}, "sunk_church"}, {"buoy", 0, "", {.base = {2, 1}, .fade = true, .on_water = true, .light = {"#ffb868", 130, 80}}, "stranded_buoy"}, {"houseboat", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#ffb060", 170, 40}}}, {"waiting_bowl", 0, "", WAITING.stand}, {"float_rack", 5, "small", lamp("#70d8d0", 110, 30)}, {"posts", 5, "small"}, {"planter", 4, "small"}, {"fish_kites", 7, "small", DIM_LANDMARK}, {"laundry", 5, "small", DIM_LANDMARK}, {"statue", 2, "large"}, {"pillar_broken", 4, "large"}}, {{"drowned_house", "#ffb060", true}, {"float_rack", "#70d8d0"}, {"drowned_house", "#ffb060", true}, {"fish_kites", "#ffb868"}});
    coast("wreckshore", {Floor::DRIFT, "strand", 4, "tree"}, {Floor::DRIFT, "strand", 3, "dune"}, Bank::EARTH, "strand", {"twigs", "shells", "bones", "reeds", {"kelp", 4}, {"ripples", 16}}, {{"way_floor", 0, "", ROUND_WAY, "lost_anchor"}, {"prow", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb060", 160, 40}}}, {"great_ribs", 2, "large", WIDE}, {"broken_ship", 0, "", {.base = {3, 1}, .high = 5, .fade = true, .light = {"#ffb060", 190, 60}}}, {"crate_stack", 4, "small"}}, {"beached_boat_b", "wreck_ribs", "way", "great_ribs"});
    coast("causeway", {Floor::FLAGS, "lime", 4, "marsh"}, {Floor::COBBLES, "gull", 3, "marsh"}, Bank::ROCK, "lime", {"moss", "puddle", "shells", "crack", {"kelp", 4}, {"steps", 6}}, {{"drowned_hand", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .on_water = true, .light = {"#60d8f0", 170, 50}}}, {"raised_hand", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#60d8f0", 170, 50}}}, {"drowned_face", 0, "", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffb868", 190, 30}}}, {"stone_braid", 0, "", SPREAD}, {"tide_ring", 0, "", {.base = {1, 1}, .flat = true, .light = {"#60b8e0", 190, 0}}}, {"ribbon_post", 0, "", {.base = {2, 1}, .high = 4, .fade = true, .light = {"#ffb868", 150, 80}}}, {"shoe_row", 10, "small", lamp("#60d8f0", 100, 12)}, {"rope_stake", 7, "small"}, {"pillar_broken", 5, "large"}, {"statue", 3, "large"}}, {{"drowned_hand", "#60d8f0", true}, "way", "rope_stake", "statue", "beached_boat_b", "wreck_ribs"});
    coast("seabed", {Floor::DRIFT, "shoal", 4, "stone"}, {Floor::FLAGS, "lime", 4, "teal"}, Bank::ROCK, "slate", {"shells", "bones", "reeds", {"tide_pool", 2}, {"mosaic", 2}, {"kelp", 7}}, {{"fountain", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#80d8e0", 170, 30}}}, {"way_floor", 0, "", ROUND_WAY, "fallen_clock"}, {"kraken_floor", 0, "", SPREAD}, {"drowned_temple", 0, "", {.base = {4, 1}, .high = 5, .fade = true, .light = {"#60d8e8", 190, 40}}}, {"sunken_row", 0, "", {.base = {4, 1}, .high = 4, .fade = true, .light = {"#ffb060", 150, 50}}}, {"name_stele", 0, "large", {.fade = true, .light = {"#60d0a0", 100, 50}}}, {"sea_lantern", 8, "small", {.light = {"#50c8d8", 110, 24}}}, {"coral", 10, "small"}, {"arch_ruin", 4, "large", {.base = {2, 1}, .fade = true}}, {"pillar_broken", 6, "large"}}, {{"sea_lantern", "#50c8d8"}, {"drowned_house", "#ffb060", true}, "arch_ruin", {"drowned_house", "#ffb060", true}});
    add_land({
        .name = "roofs",
        .a = {Floor::SLATES, "slate", 3, "moor", .2},
        .b = {Floor::BOARDS, "strand", 3, "moor", 0},
        .walls = {.wall = Wall::WATER, .ramp = "sea", .growth = "slate", .wild = 0, .bank = Bank::EAVES, .earth = "slate"},
        .low = {Low::RUBBLE, "slate"},
        .sky = "#08122a",
        .water = Water::OPEN,
        .decals = {"puddle", "moss", "shells", {"chalk", 1}},
        .props = town_props({{"great_roof", 0, "", ROOF}, {"low_roof", 0, "", {.base = {1, 1}, .flat = true, .pass = true}}, {"skylight", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ffb050", 60, 0}}}, {"steeple", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffb868", 130, 66}}}, {"fish_kites", 0, "", {.fade = true, .pass = true, .light = {"#ffb868", 110, 20}}}, WAITING, {"mooring_post", 5, "small"}, {"net_heap", 4, "small"}, {"fish_rack", 4, "large"}, {"planter", 3, "small"}}),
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
        .props = {WAITING, {"eclipse_floor", 0, "", SPREAD}, {"ringing_floor", 0, "", SPREAD}, {"bell_frame", 0, "", LANDMARK}, {"rope_winch", 0, "large", LANDMARK}, {"tower_lamp", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 210, 60}}}, {"fog_horn", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 150, 40}}}, {"pillar", 6, "large"}, {"gear", 5, "small"}, {"statue", 4, "large"}, {"barrels", 4, "small"}, {"anchor", 2, "small"}, {"net_heap", 4, "small"}, {"crate_stack", 3, "small"}, {"mooring_post", 3, "small"}, {"pillar_broken", 4, "large"}, {"keepers_rose", 0, "", SPREAD}, {"lamp_spill", 0, "", SPREAD}, {"hatch_floor", 0, "", ROUND_WAY}, head("keepers_bell", 4, {"#a0c8e0", 155, 50}), {"old_lens", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#b0e0d8", 155, 50}}}},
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
        .props = {{"tide_clock", 0, "small", lamp("#a0c0ff", 90, 56)}, {"entry_floor", 0, "", SPREAD, "ship_light"}, {"great_clock", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#c8d8ff", 180, 80}}}, {"boat", 0, "large", WIDE}, {"spinet", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 180, 50}}}, {"sea_feast", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 190, 50}}}, {"model_ship", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 190, 50}}}, {"great_bed", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 190, 50}}}, {"statue", 3, "large"}, {"bookcase", 7, "large"}, {"great_vase", 6, "small"}, {"armour_stand", 5, "small"}, {"pillar", 5, "large"}, {"bench", 4, "small"}, {"banner", 3, "small"}, {"candles", 4, "small", {.pass = true, .light = {"#ffb060", 70, 8}}}, head("lord_hearth", 4, {"#ffa848", 170, 20}), {"tide_loom", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc888", 170, 30}}}, {"lot_drum", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffc070", 170, 30}}}},
    });
}

// --- act 6: the road through the snow
PICTURES {
    const std::vector<Prop> winter = {{"tree_pine", 9, "large", FADE}, {"tree_dead", 5, "large", FADE}, {"boulder", 5, "large"}, {"rock", 7, "small"}, {"stump", 4, "small"}, {"log", 4, "small"}};
    // Where one arrives and leaves a lamp of stone stands elsewhere; here they have gone out, and each land has its own `post`.
    auto frost = [&](const char* name, const char* post, Ground b, Walls walls, std::vector<Decal> decals, std::vector<Prop> more, std::vector<Beyond> beyond, const char* eyes = "#b8d8f0", Ground snow = {Floor::SNOW, "firn", 4, "stone"}) {
        std::vector<Prop> props = winter;
        for (const Prop& own : more)                    // it stands in place of what the others have by that name
            if (auto same = std::ranges::find(props, std::string_view(own.name), &Prop::name); same != props.end())
                *same = own;
            else
                props.push_back(own);
        props.push_back({"lamp_stone", 0, "building", {.base = {1, 1}}, post});
        const bool icy = b.floor == Floor::SHEET && b.ramp != std::string_view("river");      // drifts would make hills of a lake; a river lies between them
        add_land({.name = name, .a = snow, .b = b, .walls = walls, .low = {Low::RUBBLE, "slate"}, .sky = "#141a2c", .snow = true, .unswept = true, .gloom = icy ? .24 : .44, .lie = icy ? Lie::SOFT : Lie::CRESTS, .decals = decals, .decal_density = .06, .props = props, .beyond = beyond, .eyes = eyes});
    };
    const Ground earth = {Floor::SOIL, "heath", 4, "heath"}, ice = {Floor::SHEET, "glacier", 4, "snow", 0};
    const Walls woods = {Wall::FIRS, "tree", nullptr, "snow"}, cliffs = {Wall::CLIFF, "slate", "snow", "snow", "iron", .8}, glacier = {Wall::CLIFF, "ice", "snow", "snow", "iron", .6};
    frost("snowline", "signpost", earth, woods, {"snow", "twigs", "pebbles", {"ruts", 6}, {"steps", 5}}, {{"post_coach", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffa848", 150, 50, true}}}, {"great_snowman", 0, "building", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffa848", 170, 50, true}}}, {"snow_people", 4, "small", {.base = {2, 1}, .fade = true, .light = {"#ffa040", 120, 20, true}}}, {"sled", 2, "large", WIDE}, {"fence", 3, "small"}}, {"way", "snow_people", "sled", "tree_dead"});
    frost("kilnslope", "lamp_stone", {Floor::SOIL, "thaw", 4, "thaw"}, cliffs, {"snow", "ash", "cinders", "pebbles", {"ruts", 5}}, {{"burning_clamp", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ff9038", 170, 20, true}}}, {"straw_winter", 0, "building", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ff9038", 170, 50, true}}}, {"charcoal_clamp", 4, "small", DIM_LANDMARK}, {"woodpile", 6, "small"}, {"ore_cart", 4, "small"}}, {"way", "charcoal_clamp", "tree_pine", "woodpile"});
    frost("frozenriver", "signpost", {Floor::SHEET, "river", 3, "snow", 0}, woods, {"snow", "twigs", "reeds", {"steps", 4}}, {{"way_floor", 0, "", ROUND_WAY, "river_pike"}, {"snow_mill", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#ffa848", 170, 60, true}}}, {"old_mill", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffa040", 130, 36, true}}}, {"boat", 3, "large", WIDE}, {"posts", 4, "small"}}, {"way", "boat", "tree_dead", "tree_pine"});
    frost("frozenlake", "ice_spire", ice, cliffs, {"pebbles", {"long_crack", 12}, {"frozen_man", 2}, {"shadow_fish", 1}, {"steps", 4}}, {{"caravan_cart", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffa848", 160, 50, true}}}, {"counting_rug", 0, "", SPREAD}, {"trodden_snow", 0, "", {.base = {1, 1}, .flat = true, .pass = true}}, {"standing_stone", 0, "building", FADE, "ice_mule"}, {"leaning_stone", 0, "building", FADE, "ice_wheel"}, {"ice_spire", 6, "large"}, {"tree_dead", 5, "large", {.base = {1, 1}}, "fishing_hole"}}, {"way", "ice_mule", "tree_pine", "ice_wheel"}, "#b8d8f0", {Floor::SNOW, "firn", 3, "stone"});
    frost("wolfroad", "bone_pile", earth, woods, {"snow", "bones", "blood", "twigs", {"paws", 9}, {"ruts", 4}}, {{"wolf_skull", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#ff9a40", 170, 56, true}}}, {"wolf_trap", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffa848", 150, 40, true}}}, {"great_bones", 0, "", SPREAD}, {"wolf_pole", 6, "small", DIM_LANDMARK}, {"standing_stone", 0, "building", FADE, "wolf_pole"}, {"leaning_stone", 0, "building", FADE, "wolf_pole"}, {"sled", 4, "large", WIDE}, {"bone_pile", 5, "small"}, {"wagon_wreck", 3, "large", WIDE}}, {"way", "wolf_pole", "wagon_wreck", "sled"}, "#ffd050", {Floor::SNOW, "firn", 3, "stone"});
    frost("windgap", "signpost", {Floor::SOIL, "cinder", 4, "snow"}, cliffs, {"snow", "pebbles", "crack", {"steps", 4}}, {{"gap_windmill", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffa848", 160, 50, true}}}, {"lamp_in_ice", 0, "", lamp("#60e8e0", 120, 26)}, {"cairn", 7, "small", DIM_LANDMARK, "cairn_tall"}, {"standing_stone", 0, "building", FADE, "cairn_tall"}, {"leaning_stone", 0, "building", FADE, "cairn_low"}, {"ice_spire", 4, "large"}, {"rune_stone", 2, "large"}}, {"way", "cairn_tall", "tree_dead", "cairn_low"});
    frost("icefall", "ice_spire", ice, glacier, {"pebbles", {"long_crack", 4}, {"shadow_fish", 1}, {"steps", 3}}, {{"way_floor", 0, "", ROUND_WAY, "burst_ice"}, {"great_fall", 0, "building", {.base = {6, 3}, .fade = true, .light = {"#60e8e0", 170, 52}}}, {"lamp_in_ice", 7, "small", lamp("#60e8e0", 120, 26)}, {"ice_spire", 10, "large"}}, {"way", {"lamp_in_ice", "#60e8e0"}, "ice_spire", "ice_mule", "tree_pine"}, "#b8d8f0", {Floor::SNOW, "powder", 4, "stone"});
    frost("snowhollow", "grave_cross", {Floor::SNOW, "rime", 3, "stone"}, cliffs, {"snow", "twigs", "bones", {"steps", 8}, {"ruts", 3}}, {{"lamp_fir", 7, "large", {.fade = true, .light = {"#ffb868", 76, 50, true}}}, {"woodpile", 3, "small"}, {"sled", 3, "large", WIDE}, {"grave_cross", 3, "small"}, {"sledge_trail", 0, "", FLOOR}, {"great_sleigh", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb868", 120, 40, true}}}, {"candle_shrine", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffa848", 180, 40, true}}}, {"storm_bell", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb868", 150, 30, true}}}}, {"way", "lamp_fir", "grave_cross", "sled"});
    add_land({
        .name = "hearth",
        .a = {Floor::SNOW, "white", 3, "stone"},
        .b = {Floor::COBBLES, "dust", 3, "snow", .5},
        .walls = {Wall::PALISADE, "tree", nullptr, "snow", "iron", 1, "leaf"},
        .low = {Low::GROWTH, "moor"},
        .sky = "#141a2c",
        .snow = true,
        .unswept = true,
        .day = true,
        .gloom = .26,
        .lie = Lie::DRIFTS,
        .decals = {"snow", "twigs", "pebbles", {"steps", 5}, {"straw", 5}},
        .props = town_props({{"frost_star", 0, "", SPREAD}, {"great_hearth", 0, "building", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff8a38", .radius = 260, .up = 14, .flame = true, .flicker = true}}}, {"town_fir", 0, "building", {.base = {1, 1}, .fade = true, .light = {"#ffb860", 190, 50}}}, {"woodpile", 7, "small"}, {"sled", 3, "large", WIDE}, {"tree_pine", 6, "large", FADE}, {"fence", 4, "small"}}),
        .beyond = {"way", "sled", "tree_dead", "wolf_pole"},
    });
    add_land({
        .name = "icecave",
        .a = {Floor::SHEET, "ice", 4, "snow", 0},
        .b = {Floor::SNOW, "rime", 3, "stone"},
        .walls = {Wall::CLIFF, "slate", nullptr, "snow", "bone", 1},
        .low = {Low::RUBBLE, "ice"},
        .sky = "#0c1424",
        .unswept = true,
        .gloom = .15,
        .decals = {"snow", "snow", "bones", "pebbles", {"long_crack", 5}, {"frozen_man", 3}, {"shadow_fish", 2}, {"sky_light", 3}},
        .props = {{"ice_mammoth", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#70d8f0", 170, 60}}}, {"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffb868", 150, 40}}, "cave_mouth"}, {"lamp_in_ice", 1, "small", lamp("#60e8e0", 120, 26)}, {"ice_spire", 10, "large"}, {"boulder", 4, "large"}, {"rock", 6, "small"}, {"bone_pile", 4, "small"}},
    });
}

// --- acts 7 and 8; the ghost ship and her cave stand in ship.cpp
PICTURES {
    add_land({
        .name = "nighttavern",
        .a = {Floor::TURF, "moor", 3, "moor"},
        .b = {Floor::COBBLES, "slate", 3, "moor"},
        .walls = {Wall::THICKET, "tree", "autumn", "moor", "iron", .5},
        .low = {Low::GROWTH, "moor"},
        .gloom = .22,
        .decals = {"leaves", "dirt", "mushrooms", "worn"},
        .props = town_props({{"tellers_ring", 0, "", SPREAD}, {"tavern_moon", 0, "", SPREAD}, {"tavern", 0, "building", {.base = {6, 2}, .fade = true, .light = {"#ffa848", 190, 30}}}, {"lantern_tree", 0, "building", {.base = {1, 1}, .fade = true, .light = {"#ffb860", 210, 40}}}, {"tree_dead", 5, "large", FADE}, {"tree_oak", 4, "large", FADE}, {"toadstools", 4, "small"}, {"cart", 3, "large", WIDE}, {"fence", 4, "small"}, {"bush", 4, "small"}, {"bonfire", 0, "", {.base = {3, 1}, .light = {"#ff9a40", 360}}}}),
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
        .props = town_props({{"moon_gate", 0, "building", {.base = {6, 1}, .way = 2, .fade = true, .light = {"#ffb868", 160, 40}}}, {"tree_willow", 7, "large", FADE}, {"statue", 3, "large", {.light = {"#a8c8e8", 90, 26}}}, {"reeds", 5, "small"}, {"rune_stone", 2, "large"}, {"moon_pool", 0, "", {.base = {4, 2}, .light = {"#b8d8e8", 150, 30}}}, {"lake_city", 0, "", {.base = {1, 1}, .on_water = true, .light = {"#b8d8f0", 130, 46}}}}),
        .beyond = {"way", "posts", "tree_dead", "wreck_ribs"},
    });
}
