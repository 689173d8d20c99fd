#include "art/pictures/tiles/land.h"

using namespace land;

// The later lands, in the order in which the hero meets them. Most props are those of act 1 in other
// materials; what only these lands have stands in props_far.cpp.

namespace {

constexpr const char* FADE = "\"fade\": true";
constexpr const char* WIDE = "\"base\": [2, 1]";
constexpr const char* HOUSE = "\"base\": [3, 2], \"fade\": true";
constexpr const char* HUT = "\"base\": [2, 2], \"fade\": true";
constexpr const char* OPEN_WATER = "\"flat_water\": true, \"water\": true";

// What every town needs, whatever it is built of.
std::vector<Prop> town_props(std::vector<Prop> own) {
    std::vector<Prop> all = {
        {"house", 0, "building", HOUSE}, {"house_small", 0, "building", HUT}, {"house_inn", 0, "building", HOUSE},
        {"shop", 0, "building", WIDE}, {"alchemy", 0, "building", WIDE}, {"tent", 0, "building", WIDE},
        {"well", 0, "large"}, {"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"signpost", 1, "small"},
    };
    all.insert(all.end(), own.begin(), own.end());
    return all;
}

}

// --- act 2: the river and the drowned city
PICTURES {
    add_land({
        .name = "duanqiao",
        .a = {Floor::COBBLES, "flag", 3, "marsh"},
        .b = {Floor::BOARDS, "wood", 2, "marsh", 0},
        .walls = {Wall::WATER, "water", nullptr, "stone", "iron", 0},
        .low = {Low::GROWTH, "marsh"},
        .keys = OPEN_WATER,
        .decals = {"worn", "puddle", "moss", "pebbles"},
        .props = town_props({{"mooring_post", 5, "small"}, {"net_heap", 4, "small"}, {"fish_rack", 3, "large"}, {"boat", 0, "", "\"on_water\": true, \"base\": [2, 1]"}, {"tree_willow", 4, "large", FADE}}),
    });
    add_land({
        .name = "mud_flats",
        .a = {Floor::SOIL, "mud", 3, "marsh"},
        .b = {Floor::DRIFT, "sand", 2, "stone"},
        .walls = {Wall::WATER, "bog", nullptr, "marsh"},
        .low = {Low::GROWTH, "marsh"},
        .keys = OPEN_WATER,
        .decals = {"mud", "reeds", "puddle", "shells", "twigs", "worn"},
        .decal_density = .07,
        .props = {{"reeds", 8, "small"}, {"posts", 6, "small"}, {"boat", 4, "large", WIDE}, {"wreck_ribs", 3, "large", WIDE}, {"net_heap", 3, "small"}, {"stump", 3, "small"}, {"rock", 4, "small"}, {"tree_dead", 3, "large", FADE}},
    });
    add_land({
        .name = "sunken_city",
        .a = {Floor::FLAGS, "lime", 2, "marsh"},
        .b = {Floor::SOIL, "mud", 3, "marsh"},
        .walls = {Wall::MASONRY, "lime", nullptr, "marsh", "bronze"},
        .low = {Low::POOL, "water"},
        .keys = "\"water_low\": true",
        .decals = {"moss", "puddle", "rubble", "mud", "crack", "shells"},
        .decal_density = .06,
        .props = {{"pillar_broken", 7, "large"}, {"arch_ruin", 4, "large", "\"base\": [2, 1], \"fade\": true"}, {"statue", 4, "large"}, {"pillar", 4, "large"}, {"rock", 5, "small"}, {"planter", 2, "small"}, {"bench", 3, "small"}, {"net_heap", 2, "small"}, {"cart", 2, "large", WIDE}},
    });
    add_land({
        .name = "waterway",
        .a = {Floor::BRICKS, "crypt", 4, "marsh"},
        .b = {Floor::FLAGS, "crypt", 3, "marsh"},
        .walls = {Wall::MASONRY, "stone", "crypt", "marsh", "rust"},
        .low = {Low::POOL, "bog"},
        .gloom = .25,
        .keys = "\"water_low\": true",
        .decals = {"puddle", "moss", "mud", "rubble", "bones"},
        .props = {{"steam_valve", 5, "small"}, {"pillar_broken", 4, "large"}, {"pillar", 4, "large"}, {"cage", 3, "small"}, {"barrels", 4, "small"}, {"bone_pile", 3, "small"}, {"rock", 3, "small"}},
    });
    add_land({
        .name = "canal",
        .a = {Floor::COBBLES, "stone", 4, "marsh"},
        .b = {Floor::SLABS, "lime", 3, "marsh"},
        .walls = {Wall::WATER, "water", nullptr, "stone", "iron", 0},
        .low = {Low::RUBBLE, "stone"},
        .keys = OPEN_WATER,
        .decals = {"puddle", "moss", "worn", "rubble"},
        .props = {{"mooring_post", 6, "small"}, {"statue", 4, "large"}, {"pillar_broken", 5, "large"}, {"bench", 4, "small"}, {"barrels", 4, "small"}, {"crate_stack", 3, "small"}, {"arch_ruin", 3, "large", "\"base\": [2, 1], \"fade\": true"}, {"boat", 0, "", "\"on_water\": true, \"base\": [2, 1]"}},
    });
    add_land({
        .name = "palace",
        .a = {Floor::SLABS, "lime", 3, "moor", 0},
        .b = {Floor::SLABS, "tiles", 3, "moor", 0},
        .walls = {Wall::MASONRY, "lime", "crypt", "moor", "gold", .1},
        .low = {Low::BONES, "bone"},
        .gloom = .22,
        .decals = {"worn", "crack", "blood", "bones", "candles"},
        .decal_density = .035,
        .props = {{"pillar", 8, "large"}, {"throne", 0, "large"}, {"great_vase", 6, "small"}, {"armour_stand", 5, "small"}, {"statue", 4, "large"}, {"banner", 5, "small"}, {"bookcase", 3, "large"}, {"candles", 3, "small", "\"light\": \"#ffb060\", \"light_radius\": 70, \"light_y\": 8, \"pass\": true"}},
    });
}

// --- act 3: ash and iron
PICTURES {
    add_land({
        .name = "xuantie",
        .a = {Floor::SOIL, "ash", 4, "moor"},
        .b = {Floor::FLAGS, "basalt", 4, "moor", .2},
        .walls = {Wall::CLIFF, "basalt", nullptr, "ash", "rust", .3},
        .low = {Low::RUBBLE, "basalt"},
        .decals = {"ash", "worn", "scrap", "pebbles"},
        .props = town_props({{"anvil", 5, "small"}, {"ingots", 4, "small"}, {"gear", 3, "small"}, {"furnace", 0, "building", "\"base\": [2, 1], \"glow\": \"#ff7a28\", \"glow_y\": 12, \"flicker\": true"}, {"ore_cart", 4, "small"}, {"steam_valve", 3, "small"}}),
    });
    add_land({
        .name = "scorched",
        .a = {Floor::SOIL, "ash", 4, "ember", .4},
        .b = {Floor::SOIL, "basalt", 4, "ember", .2},
        .walls = {Wall::WATER, "lava", nullptr, "basalt"},
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#1a0a10",
        .gloom = .24,
        .keys = "\"flat_water\": true, \"water\": true, \"lava\": true",
        .decals = {"ash", "cinders", "crack", "worn", "bones", "rubble"},
        .decal_density = .07,
        .props = {{"boulder", 6, "large"}, {"tree_dead", 5, "large", FADE}, {"rock", 8, "small"}, {"bone_pile", 4, "small"}, {"great_ribs", 2, "large", WIDE}, {"stump", 3, "small"}, {"ore_cart", 2, "small"}},
    });
    add_land({
        .name = "mine",
        .a = {Floor::SOIL, "ash", 4, "moor", .2},
        .b = {Floor::BOARDS, "wood", 2, "moor", 0},
        .walls = {Wall::CLIFF, "basalt", nullptr, "ash", "gold", .2},
        .low = {Low::RUBBLE, "basalt"},
        .gloom = .27,
        .decals = {"rubble", "ash", "scrap", "pebbles", "crack"},
        .decal_density = .06,
        .props = {{"ore_cart", 7, "small"}, {"posts", 5, "small"}, {"boulder", 5, "large"}, {"rock", 7, "small"}, {"barrels", 4, "small"}, {"crate_stack", 4, "small"}, {"ingots", 2, "small"}, {"cage", 2, "small"}},
    });
    add_land({
        .name = "foundry",
        .a = {Floor::SLABS, "basalt", 4, "moor", 0},
        .b = {Floor::BRICKS, "brick", 3, "moor", 0},
        .walls = {Wall::MASONRY, "brick", "basalt", "ash", "rust", 0},
        .low = {Low::RUBBLE, "rust"},
        .gloom = .24,
        .decals = {"ash", "scrap", "cinders", "worn", "crack"},
        .props = {{"furnace", 5, "large", "\"base\": [2, 1], \"glow\": \"#ff7a28\", \"glow_y\": 12, \"flicker\": true"}, {"anvil", 6, "small"}, {"gear", 6, "small"}, {"steam_valve", 6, "small"}, {"ingots", 5, "small"}, {"pillar", 5, "large"}, {"ore_cart", 4, "small"}, {"cage", 3, "small"}},
    });
}

// --- act 4: the gate
PICTURES {
    add_land({
        .name = "wangmen",
        .a = {Floor::SOIL, "moor", 4, "moor"},
        .b = {Floor::FLAGS, "slate", 3, "moor", .6},
        .walls = {Wall::MASONRY, "slate", nullptr, "moor", "iron"},
        .low = {Low::GROWTH, "moor"},
        .decals = {"worn", "dirt", "leaves", "pebbles"},
        .props = town_props({{"rune_stone", 3, "large"}, {"tree_dead", 5, "large", FADE}, {"armour_stand", 3, "small"}, {"banner", 3, "small"}, {"rock", 3, "small"}, {"fence", 3, "small"}}),
    });
    add_land({
        .name = "abyss_cliff",
        .a = {Floor::SOIL, "basalt", 4, "void", .5},
        .b = {Floor::FLAGS, "slate", 3, "void", .3},
        .walls = {Wall::WATER, "void", nullptr, "basalt", "iron", 0},
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#06050e",
        .gloom = .25,
        .keys = "\"flat_water\": true, \"water\": true, \"abyss\": true",
        .decals = {"stars", "crack", "rubble", "worn", "bones", "circle"},
        .decal_density = .06,
        .props = {{"rune_stone", 6, "large"}, {"void_crystal", 6, "large", "\"light\": \"#9050d8\", \"light_radius\": 90"}, {"floating_stone", 5, "large"}, {"arch_ruin", 3, "large", "\"base\": [2, 1], \"fade\": true"}, {"boulder", 4, "large"}, {"rock", 7, "small"}, {"bone_pile", 3, "small"}, {"tree_dead", 3, "large", FADE}},
    });
    add_land({
        .name = "void_hall",
        .a = {Floor::SLABS, "basalt", 4, "void", 0},
        .b = {Floor::BRICKS, "slate", 3, "void", 0},
        .walls = {Wall::MASONRY, "slate", "void", "void", "bone", 0},
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#06050e",
        .gloom = .27,
        .decals = {"stars", "crack", "circle", "worn"},
        .props = {{"pillar", 7, "large"}, {"rune_stone", 6, "large"}, {"void_crystal", 5, "large", "\"light\": \"#9050d8\", \"light_radius\": 90"}, {"statue", 5, "large"}, {"sarcophagus", 4, "large", WIDE}, {"pillar_broken", 4, "large"}, {"cage", 2, "small"}},
    });
}

// --- act 5: the coast that the tide takes twice a day
PICTURES {
    const std::vector<Prop> shore = {{"mooring_post", 6, "small"}, {"net_heap", 6, "small"}, {"beached_boat", 4, "large", WIDE}, {"beached_boat_b", 4, "large", WIDE}, {"wreck_ribs", 4, "large", WIDE}, {"anchor", 4, "small"}, {"rock", 5, "small"}};
    auto coast = [&](const char* name, Ground a, Ground b, std::vector<const char*> decals, std::vector<Prop> more = {}) {
        std::vector<Prop> props = shore;
        props.insert(props.end(), more.begin(), more.end());
        add_land({.name = name, .a = a, .b = b, .walls = {Wall::WATER, "sea", nullptr, "sand", "iron", 0}, .low = {Low::GROWTH, "marsh"}, .sky = "#08122a", .gloom = .13, .keys = OPEN_WATER, .decals = decals, .decal_density = .06, .props = props});
    };
    coast("reef", {Floor::DRIFT, "sand", 3, "stone"}, {Floor::SOIL, "stone", 3, "marsh"}, {"shells", "worn", "pebbles", "puddle", "reeds"}, {{"coral", 7, "small"}});
    coast("harbor", {Floor::BOARDS, "tree", 2, "marsh", 0}, {Floor::FLAGS, "flag", 4, "marsh"}, {"worn", "puddle", "shells"}, {{"crate_stack", 6, "small"}, {"barrels", 6, "small"}, {"fish_rack", 4, "large"}});
    coast("fishmarket", {Floor::COBBLES, "flag", 4, "marsh"}, {Floor::BOARDS, "tree", 2, "marsh", 0}, {"puddle", "shells", "worn", "moss"}, {{"fish_rack", 7, "large"}, {"barrels", 6, "small"}, {"shop", 2, "large", WIDE}, {"cart", 3, "large", WIDE}});
    coast("saltpans", {Floor::SHEET, "snow", 2, "stone"}, {Floor::SOIL, "sand", 2, "stone"}, {"worn", "crack", "pebbles", "puddle"}, {{"salt_heap", 10, "small"}, {"cart", 3, "large", WIDE}});
    coast("lowcanal", {Floor::BRICKS, "flag", 4, "marsh"}, {Floor::COBBLES, "stone", 4, "marsh"}, {"puddle", "moss", "mud", "rubble"}, {{"posts", 5, "small"}, {"statue", 2, "large"}, {"pillar_broken", 4, "large"}});
    coast("wreckshore", {Floor::DRIFT, "sand", 2, "tree"}, {Floor::SOIL, "mud", 3, "marsh"}, {"twigs", "shells", "bones", "worn", "puddle"}, {{"great_ribs", 2, "large", WIDE}, {"crate_stack", 4, "small"}});
    coast("causeway", {Floor::FLAGS, "stone", 4, "marsh"}, {Floor::DRIFT, "sand", 2, "stone"}, {"moss", "puddle", "shells", "crack"}, {{"pillar_broken", 5, "large"}, {"statue", 3, "large"}});
    coast("seabed", {Floor::DRIFT, "teal", 2, "stone"}, {Floor::FLAGS, "lime", 3, "teal"}, {"shells", "bones", "reeds", "puddle"}, {{"coral", 10, "small"}, {"arch_ruin", 4, "large", "\"base\": [2, 1], \"fade\": true"}, {"pillar_broken", 6, "large"}});
    add_land({
        .name = "roofs",
        .a = {Floor::BRICKS, "slate", 3, "moor", .2},
        .b = {Floor::BOARDS, "wood", 2, "moor", 0},
        .walls = {Wall::WATER, "sea", nullptr, "slate", "iron", 0},
        .low = {Low::RUBBLE, "slate"},
        .sky = "#08122a",
        .keys = OPEN_WATER,
        .decals = {"worn", "puddle", "moss", "shells"},
        .props = town_props({{"mooring_post", 5, "small"}, {"net_heap", 4, "small"}, {"fish_rack", 4, "large"}, {"planter", 3, "small"}, {"boat", 0, "", "\"on_water\": true, \"base\": [2, 1]"}}),
    });
    add_land({
        .name = "belltower",
        .a = {Floor::BRICKS, "flag", 4, "marsh", .3},
        .b = {Floor::BOARDS, "tree", 2, "marsh", 0},
        .walls = {Wall::MASONRY, "wall", nullptr, "marsh", "bronze"},
        .low = {Low::POOL, "water"},
        .gloom = .21,
        .keys = "\"water_low\": true",
        .decals = {"puddle", "worn", "crack", "moss"},
        .props = {{"pillar", 6, "large"}, {"gear", 5, "small"}, {"statue", 4, "large"}, {"barrels", 4, "small"}, {"anchor", 3, "small"}, {"pillar_broken", 4, "large"}},
    });
    add_land({
        .name = "manor",
        .a = {Floor::BOARDS, "wood", 2, "moor", 0},
        .b = {Floor::SLABS, "tiles", 3, "moor", 0},
        .walls = {Wall::MASONRY, "slate", "basalt", "marsh", "gold", .1},
        .low = {Low::POOL, "water"},
        .gloom = .22,
        .keys = "\"water_low\": true",
        .decals = {"worn", "puddle", "candles", "crack"},
        .decal_density = .035,
        .props = {{"bookcase", 7, "large"}, {"great_vase", 6, "small"}, {"armour_stand", 5, "small"}, {"pillar", 5, "large"}, {"throne", 0, "large"}, {"bench", 4, "small"}, {"banner", 3, "small"}, {"candles", 4, "small", "\"light\": \"#ffb060\", \"light_radius\": 70, \"light_y\": 8, \"pass\": true"}},
    });
}

// --- act 6: the road through the snow
PICTURES {
    const std::vector<Prop> winter = {{"tree_pine", 9, "large", FADE}, {"tree_dead", 5, "large", FADE}, {"boulder", 5, "large"}, {"rock", 7, "small"}, {"stump", 4, "small"}, {"log", 4, "small"}};
    auto frost = [&](const char* name, Ground b, Walls walls, std::vector<const char*> decals, std::vector<Prop> more = {}) {
        std::vector<Prop> props = winter;
        props.insert(props.end(), more.begin(), more.end());
        add_land({.name = name, .a = {Floor::DRIFT, "snow", 2, "stone"}, .b = b, .walls = walls, .low = {Low::GROWTH, "moor"}, .sky = "#141a2c", .snow = true, .gloom = .15, .decals = decals, .decal_density = .06, .props = props});
    };
    const Ground earth = {Floor::SOIL, "moor", 3, "moor"}, ice = {Floor::SHEET, "ice", 3, "snow", 0};
    const Walls woods = {Wall::THICKET, "tree", "slate", "snow", "iron", 0}, cliffs = {Wall::CLIFF, "slate", "snow", "snow", "iron", .8}, glacier = {Wall::CLIFF, "ice", "snow", "snow", "iron", .6};
    frost("snowline", earth, woods, {"snow", "dirt", "twigs", "pebbles"}, {{"sled", 2, "large", WIDE}, {"fence", 3, "small"}});
    frost("kilnslope", {Floor::SOIL, "ash", 3, "moor"}, cliffs, {"snow", "ash", "cinders", "pebbles"}, {{"woodpile", 6, "small"}, {"ore_cart", 4, "small"}});
    frost("frozenriver", ice, woods, {"snow", "twigs", "reeds"}, {{"boat", 3, "large", WIDE}, {"posts", 4, "small"}});
    frost("frozenlake", ice, cliffs, {"snow", "pebbles"}, {{"ice_spire", 6, "large"}});
    frost("wolfroad", earth, woods, {"snow", "bones", "blood", "twigs"}, {{"sled", 4, "large", WIDE}, {"bone_pile", 5, "small"}, {"wagon_wreck", 3, "large", WIDE}});
    frost("windgap", {Floor::SOIL, "slate", 1, "snow"}, cliffs, {"snow", "pebbles", "crack"}, {{"ice_spire", 4, "large"}, {"rune_stone", 2, "large"}});
    frost("icefall", ice, glacier, {"snow", "pebbles"}, {{"ice_spire", 10, "large"}});
    frost("snowhollow", earth, cliffs, {"snow", "twigs", "bones"}, {{"woodpile", 3, "small"}, {"sled", 3, "large", WIDE}, {"grave_cross", 3, "small"}});
    add_land({
        .name = "hearth",
        .a = {Floor::DRIFT, "snow", 2, "stone"},
        .b = {Floor::SOIL, "earth", 3, "moor"},
        .walls = {Wall::PALISADE, "tree", nullptr, "snow"},
        .low = {Low::GROWTH, "moor"},
        .sky = "#141a2c",
        .snow = true,
        .gloom = .14,
        .decals = {"snow", "dirt", "twigs", "pebbles"},
        .props = town_props({{"woodpile", 7, "small"}, {"sled", 3, "large", WIDE}, {"tree_pine", 6, "large", FADE}, {"fence", 4, "small"}}),
    });
    add_land({
        .name = "icecave",
        .a = {Floor::SHEET, "ice", 2, "snow", 0},
        .b = {Floor::SOIL, "slate", 1, "snow"},
        .walls = {Wall::CLIFF, "ice", nullptr, "snow", "bone", .4},
        .low = {Low::POOL, "sea"},
        .sky = "#0c1424",
        .gloom = .22,
        .keys = "\"water_low\": true",
        .decals = {"snow", "crack", "bones", "pebbles"},
        .props = {{"ice_spire", 10, "large"}, {"boulder", 4, "large"}, {"rock", 6, "small"}, {"bone_pile", 4, "small"}},
    });
}

// --- acts 7 and 8
PICTURES {
    add_land({
        .name = "nighttavern",
        .a = {Floor::TURF, "moor", 3, "moor"},
        .b = {Floor::COBBLES, "slate", 3, "moor"},
        .walls = {Wall::THICKET, "tree", "dusk", "moor", "iron", .5},
        .low = {Low::GROWTH, "moor"},
        .gloom = .22,
        .decals = {"leaves", "dirt", "puddle", "mushrooms", "worn"},
        .props = town_props({{"tree_dead", 5, "large", FADE}, {"tree_oak", 4, "large", FADE}, {"toadstools", 4, "small"}, {"cart", 3, "large", WIDE}, {"fence", 4, "small"}, {"bush", 4, "small"}, {"bonfire", 0, "", "\"base\": [3, 1], \"light\": \"#ff9a40\", \"light_radius\": 260"}}),
    });
    add_land({
        .name = "mirrorlake",
        .a = {Floor::TURF, "teal", 2, "teal"},
        .b = {Floor::FLAGS, "lime", 2, "teal"},
        .walls = {Wall::WATER, "sea", nullptr, "teal"},
        .low = {Low::GROWTH, "teal"},
        .gloom = .18,
        .keys = OPEN_WATER,
        .decals = {"flowers", "grass", "pebbles", "stars"},
        .props = town_props({{"tree_willow", 7, "large", FADE}, {"statue", 3, "large"}, {"reeds", 5, "small"}, {"rune_stone", 2, "large"}, {"lily", 0, "", "\"on_water\": true"}}),
    });
    add_land({
        .name = "act8_cave",
        .a = {Floor::SOIL, "slate", 3, "marsh", .5},
        .b = {Floor::BOARDS, "tree", 2, "marsh", 0},
        .walls = {Wall::CLIFF, "slate", nullptr, "marsh", "bone", .6},
        .low = {Low::POOL, "sea"},
        .sky = "#081018",
        .gloom = .24,
        .keys = "\"water_low\": true",
        .decals = {"puddle", "shells", "bones", "rubble", "moss"},
        .props = {{"anchor", 5, "small"}, {"barrels", 6, "small"}, {"crate_stack", 5, "small"}, {"wreck_ribs", 3, "large", WIDE}, {"net_heap", 4, "small"}, {"rock", 6, "small"}, {"coral", 4, "small"}, {"bone_pile", 4, "small"}},
    });
}
