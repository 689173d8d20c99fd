#include "art/pictures/tiles/stands.h"

using namespace land;

// The lands of ash and iron.
PICTURES {
    // Furnaces in two rows, in the place where other lands have rows of tombs.
    const Prop ROW_OF_FURNACES{"tomb", 0, "building", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 100, .up = 12, .flame = true, .flicker = true}}, "furnace"};
    add_land({
        .name = "xuantie",
        .a = {Floor::SOIL, "cave", 3, "moor"},
        .b = {Floor::FLAGS, "cinder", 4, "moor", 0},
        .walls = {.wall = Wall::WATER, .ramp = "void", .growth = "rust", .wild = 0, .bank = Bank::PIER, .earth = "rust"},  // the town hangs over the rift
        .low = {Low::RUBBLE, "basalt"},
        .sky = "#06050e",
        .water = Water::RIFT,
        .decals = {"ash", "worn", "scrap", "pebbles"},
        .props = town_props({
            {"hung_plate", 0, "", SPREAD}, {"guild_plate", 0, "", SPREAD}, {"town_track", 0, "", SPREAD},
            {"cable_anchor", 0, "building", {.base = {6, 1}, .way = 2, .fade = true, .light = {"#ff9a48", 190, 50}}},
            {"deep_shaft", 0, "", {.base = {1, 1}, .flat = true, .pass = true, .light = {"#ff6a30", 150, 0}}},
            {"town_cable", 0, "large", FADE}, {"town_cable_torn", 0, "large", FADE}, {"anvil", 5, "small"},
            {"ingots", 4, "small"}, {"gear", 3, "small"},
            {"furnace", 0, "building", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 130, .up = 12, .flame = true, .flicker = true}}},
            {"ore_cart", 4, "small"}, {"steam_valve", 3, "small"}, {"posts", 0, "small"}, {"woodpile", 0, "small"},
        }),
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
        .props = {
            {"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffa850", 150, 44}}, "glass_mouth"},
            {"way_floor", 0, "", ROUND_WAY, "causeway"},
            {"ladle_gantry", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a30", 200, 20}}},
            {"rib_hall", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff9050", 150, 30}}},
            {"sunk_gear", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a30", 170, 10}}},
            {"glass_arch", 0, "", {.base = {4, 1}, .way = 2, .fade = true, .light = {"#ffb060", 190, 60}}},
            {"glass_crown", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a38", 200, 16}}},
            {"worm_fossil", 0, "", {.base = {1, 1}, .flat = true, .pass = true}},
            {"slag_crust", 0, "", SPREAD}, {"glass_floor", 0, "", SPREAD}, {"grave_mound"},
            {"standing_stone", 0, "building", FADE, "singing_stone"}, {"boulder", 6, "large"}, {"tree_dead", 5, "large", FADE},
            {"rock", 8, "small"}, {"bone_pile", 4, "small"}, {"great_ribs", 2, "large", WIDE}, {"ore_cart", 2, "small"},
            {"ash_belfry", 0, "", {.base = {6, 1}, .high = 4, .fade = true, .light = {"#ffb060", 190, 60}}},
            {"cable_car", 0, "", {.base = {5, 1}, .high = 4, .fade = true, .light = {"#ffb060", 190, 50}}},
            {"buried_roof", 0, "large", {.base = {3, 1}}},
            {"ladle", 0, "large", {.base = {2, 1}, .light = {"#ff7a28", 110, 10}}},
            {"slag_heap", 0, "large"}, {"glass_spire", 0, "large"}, {"gear", 0, "small"}, {"ingots", 0, "small"},
        },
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
        .props = {
            {"way_floor", 0, "", ROUND_WAY, "turntable"},
            {"canary", 0, "", {.base = {3, 1}, .fade = true, .light = {"#ffd070", 180, 60}}},
            {"cart_track", 0, "", FLOOR}, {"long_track", 0, "", FLOOR},
            {"lamp_rack", 4, "small", lamp("#ffd070", 110, 26)},
            {"tag_board", 3, "large"}, {"ore_cart", 7, "small"}, {"posts", 5, "small"},
            {"boulder", 4, "large", {}, "green_ore"},
            {"woodpile", 4, "large"}, {"rock", 7, "small"}, {"barrels", 4, "small"}, {"crate_stack", 4, "small"},
            {"ingots", 2, "small"}, {"cage", 2, "small"}, {"tomb", 0, "building", WIDE, "green_ore"},
            head("ore_hoist", 4, {"#ffd070", 150, 40}),
        },
    });
    // The vault with the name tags. Nobody digs here, so it has a floor.
    add_land({
        .name = "tagvault",
        .a = {Floor::BRICKS, "cave", 4, "moor", 0},
        .b = {Floor::RUG, "teal", 2, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "slate", .top = "basalt", .growth = "ash", .trim = "gold", .wild = 0, .lining = Lining::TAGS},
        .low = {Low::RUBBLE, "cloist"},
        .gloom = .17,
        .decals = {"worn", "ash", {"tags", 9}, "crack"},
        .decal_density = .06,
        .props = {
            {"bronze_miner", 0, "", {.base = {3, 1}, .fade = true, .light = {"#ffd070", 180, 110}}},
            {"tag_board", 9, "large"},
            {"lamp_rack", 6, "small", lamp("#ffd070", 110, 26)},
            {"reading_desk", 4, "large"}, {"crate_stack", 4, "small"}, {"barrels", 3, "small"}, {"ore_cart", 3, "small"},
            {"posts", 2, "small"}, {"cage", 2, "small"}, {"tomb", 0, "building", WIDE, "tag_board"},
            {"exit_floor", 0, "", SPREAD, "miners_brass"},
            head("miners_lamp", 4, {"#ffd070", 165, 44}),
        },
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
        .props = {
            {"fly_wheel", 0, "", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff7a30", .radius = 170, .up = 20, .flicker = true}}},
            {"blast_tower", 0, "", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff7a30", .radius = 210, .up = 20, .flicker = true}}},
            {"ladle_gantry", 0, "", {.base = {4, 1}, .fade = true, .light = {"#ff7a30", 200, 20}}},
            {"hot_channel", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ff7a30", 200, 0}}},
            {"furnace", 5, "large", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 130, .up = 12, .flame = true, .flicker = true}}},
            {"seven_trails", 0, "", FLOOR}, {"guild_plate", 0, "", SPREAD}, {"exit_floor", 0, "", SPREAD, "guild_plate"},
            {"sword_mould", 0, "", {.base = {0, 0}, .flat = true, .pass = true, .light = {"#ff7a30", 150, -70}}},
            {"casting_bed", 0, "", SPREAD},
            {"forge_plate", 0, "", {.base = {1, 1}, .flat = true, .light = {"#ff7a30", 170, 0}}},
            {"bellows_wall", 0, "", {.light = {.colour = "#ff7a28", .radius = 210, .up = 34, .flame = true, .flicker = true}}},
            {"anvil", 6, "small"}, {"gear", 6, "small"}, {"steam_valve", 6, "small"}, {"ingots", 5, "small"},
            {"pillar", 5, "large"}, {"ore_cart", 4, "small"}, {"cage", 3, "small"}, ROW_OF_FURNACES,
            head("steam_hammer", 4, {"#ff8a38", 155, 36}),
            other_head("steam_hammer", 4, {"#ff8a38", 165, 36}),
            {"memory_fire", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffa050", 165, 50}}},
        },
        .memory = {{Floor::SLABS, "hair", 3, "moor", 0}, {Floor::BRICKS, "coal", 4, "lava", 1}},
    });
    // A fire burns below this floor and is visible through the grates.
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
        .props = {
            {"great_boiler", 0, "", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff7a30", .radius = 190, .up = 40, .flicker = true}}},
            {"furnace", 8, "large", {.base = {2, 1}, .light = {.colour = "#ff7a28", .radius = 130, .up = 12, .flame = true, .flicker = true}}},
            {"steam_valve", 7, "small"}, {"gear", 5, "small"}, {"ore_cart", 5, "small"}, {"ingots", 4, "small"},
            {"pillar", 3, "large"}, {"cage", 2, "small"},
            {"cot", 0, "small", {}, "ingots"},
            ROW_OF_FURNACES,
            head("iron_heart", 4, {"#ff7a28", 180, 46}),
        },
        .eyes = "#f07038",
    });
}
