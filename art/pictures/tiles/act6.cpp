#include <algorithm>

#include "art/pictures/tiles/stands.h"

using namespace land;

// The lands along the road through the snow.
PICTURES {
    const std::vector<Prop> winter = {
        {"tree_pine", 9, "large", FADE}, {"tree_dead", 5, "large", FADE}, {"boulder", 5, "large"}, {"rock", 7, "small"},
        {"stump", 4, "small"}, {"log", 4, "small"},
    };
    // In other lands a stone lamp marks arrival and departure. Here these lamps are out, and each land uses its own
    // `post`.
    auto frost = [&](const char* name, const char* post, Ground b, Walls walls, std::vector<Decal> decals, std::vector<Prop> more, std::vector<Beyond> beyond,
                     const char* eyes = "#b8d8f0", Ground snow = {Floor::SNOW, "firn", 4, "stone"}) {
        std::vector<Prop> props = winter;
        for (const Prop& own : more)                    // replaces the shared prop of the same name
            if (auto same = std::ranges::find(props, std::string_view(own.name), &Prop::name); same != props.end())
                *same = own;
            else
                props.push_back(own);
        props.push_back({"lamp_stone", 0, "building", {.base = {1, 1}}, post});
        // A frozen lake gets no drifts, because they would look like hills; a river has banks.
        const bool icy = b.floor == Floor::SHEET && b.ramp != std::string_view("river");
        add_land({
            .name = name,
            .a = snow,
            .b = b,
            .walls = walls,
            .low = {Low::RUBBLE, "slate"},
            .sky = "#141a2c",
            .snow = true,
            .unswept = true,
            .gloom = icy ? .24 : .44,
            .lie = icy ? Lie::SOFT : Lie::CRESTS,
            .decals = decals,
            .decal_density = .06,
            .props = props,
            .beyond = beyond,
            .eyes = eyes,
        });
    };
    const Ground earth = {Floor::SOIL, "heath", 4, "heath"}, ice = {Floor::SHEET, "glacier", 4, "snow", 0};
    const Walls woods = {Wall::FIRS, "tree", nullptr, "snow"}, cliffs = {Wall::CLIFF, "slate", "snow", "snow", "iron", .8},
                glacier = {Wall::CLIFF, "ice", "snow", "snow", "iron", .6};
    frost("snowline", "signpost", earth, woods, {"snow", "twigs", "pebbles", {"ruts", 6}, {"steps", 5}}, {
        {"post_coach", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffa848", 150, 50, true}}},
        {"great_snowman", 0, "building", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ffa848", 170, 50, true}}},
        {"snow_people", 4, "small", {.base = {2, 1}, .fade = true, .light = {"#ffa040", 120, 20, true}}},
        {"sled", 2, "large", WIDE}, {"fence", 3, "small"},
    }, {"way", "snow_people", "sled", "tree_dead"});
    frost("kilnslope", "lamp_stone", {Floor::SOIL, "thaw", 4, "thaw"}, cliffs, {"snow", "ash", "cinders", "pebbles", {"ruts", 5}}, {
        {"burning_clamp", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ff9038", 170, 20, true}}},
        {"straw_winter", 0, "building", {.base = {3, 1}, .high = 4, .fade = true, .light = {"#ff9038", 170, 50, true}}},
        {"charcoal_clamp", 4, "small", DIM_LANDMARK}, {"woodpile", 6, "small"}, {"ore_cart", 4, "small"},
    }, {"way", "charcoal_clamp", "tree_pine", "woodpile"});
    frost("frozenriver", "signpost", {Floor::SHEET, "river", 3, "snow", 0}, woods, {"snow", "twigs", "reeds", {"steps", 4}}, {
        {"way_floor", 0, "", ROUND_WAY, "river_pike"},
        {"snow_mill", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#ffa848", 170, 60, true}}},
        {"old_mill", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffa040", 130, 36, true}}},
        {"boat", 3, "large", WIDE}, {"posts", 4, "small"},
    }, {"way", "boat", "tree_dead", "tree_pine"});
    frost("frozenlake", "ice_spire", ice, cliffs, {"pebbles", {"long_crack", 12}, {"frozen_man", 2}, {"shadow_fish", 1}, {"steps", 4}}, {
        {"caravan_cart", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffa848", 160, 50, true}}},
        {"counting_rug", 0, "", SPREAD},
        {"trodden_snow", 0, "", {.base = {1, 1}, .flat = true, .pass = true}},
        {"standing_stone", 0, "building", FADE, "ice_mule"}, {"leaning_stone", 0, "building", FADE, "ice_wheel"},
        {"ice_spire", 6, "large"},
        {"tree_dead", 5, "large", {.base = {1, 1}}, "fishing_hole"},
    }, {"way", "ice_mule", "tree_pine", "ice_wheel"}, "#b8d8f0", {Floor::SNOW, "firn", 3, "stone"});
    frost("wolfroad", "bone_pile", earth, woods, {"snow", "bones", "blood", "twigs", {"paws", 9}, {"ruts", 4}}, {
        {"wolf_skull", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#ff9a40", 170, 56, true}}},
        {"wolf_trap", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffa848", 150, 40, true}}},
        {"great_bones", 0, "", SPREAD}, {"wolf_pole", 6, "small", DIM_LANDMARK},
        {"standing_stone", 0, "building", FADE, "wolf_pole"}, {"leaning_stone", 0, "building", FADE, "wolf_pole"},
        {"sled", 4, "large", WIDE}, {"bone_pile", 5, "small"}, {"wagon_wreck", 3, "large", WIDE},
    }, {"way", "wolf_pole", "wagon_wreck", "sled"}, "#ffd050", {Floor::SNOW, "firn", 3, "stone"});
    frost("windgap", "signpost", {Floor::SOIL, "cinder", 4, "snow"}, cliffs, {"snow", "pebbles", "crack", {"steps", 4}}, {
        {"gap_windmill", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffa848", 160, 50, true}}},
        {"lamp_in_ice", 0, "", lamp("#60e8e0", 120, 26)},
        {"cairn", 7, "small", DIM_LANDMARK, "cairn_tall"}, {"standing_stone", 0, "building", FADE, "cairn_tall"},
        {"leaning_stone", 0, "building", FADE, "cairn_low"}, {"ice_spire", 4, "large"}, {"rune_stone", 2, "large"},
    }, {"way", "cairn_tall", "tree_dead", "cairn_low"});
    frost("icefall", "ice_spire", ice, glacier, {"pebbles", {"long_crack", 4}, {"shadow_fish", 1}, {"steps", 3}}, {
        {"way_floor", 0, "", ROUND_WAY, "burst_ice"},
        {"great_fall", 0, "building", {.base = {6, 3}, .fade = true, .light = {"#60e8e0", 170, 52}}},
        {"lamp_in_ice", 7, "small", lamp("#60e8e0", 120, 26)},
        {"ice_spire", 10, "large"},
    }, {"way", {"lamp_in_ice", "#60e8e0"}, "ice_spire", "ice_mule", "tree_pine"}, "#b8d8f0", {Floor::SNOW, "powder", 4, "stone"});
    frost("snowhollow", "grave_cross", {Floor::SNOW, "rime", 3, "stone"}, cliffs, {"snow", "twigs", "bones", {"steps", 8}, {"ruts", 3}}, {
        {"lamp_fir", 7, "large", {.fade = true, .light = {"#ffb868", 76, 50, true}}},
        {"woodpile", 3, "small"}, {"sled", 3, "large", WIDE}, {"grave_cross", 3, "small"}, {"sledge_trail", 0, "", FLOOR},
        {"great_sleigh", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb868", 120, 40, true}}},
        {"candle_shrine", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#ffa848", 180, 40, true}}},
        {"storm_bell", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb868", 150, 30, true}}},
    }, {"way", "lamp_fir", "grave_cross", "sled"});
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
        .props = town_props({
            {"frost_star", 0, "", SPREAD},
            {"great_hearth", 0, "building", {.base = {4, 1}, .fade = true, .light = {.colour = "#ff8a38", .radius = 260, .up = 14, .flame = true, .flicker = true}}},
            {"town_fir", 0, "building", {.base = {1, 1}, .fade = true, .light = {"#ffb860", 190, 50}}},
            {"woodpile", 7, "small"}, {"sled", 3, "large", WIDE}, {"tree_pine", 6, "large", FADE}, {"fence", 4, "small"},
        }),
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
        .props = {
            {"ice_mammoth", 0, "building", {.base = {5, 1}, .fade = true, .light = {"#70d8f0", 170, 60}}},
            {"gate", 0, "", {.base = {0, 0}, .fade = true, .light = {"#ffb868", 150, 40}}, "cave_mouth"},
            {"lamp_in_ice", 1, "small", lamp("#60e8e0", 120, 26)},
            {"ice_spire", 10, "large"}, {"boulder", 4, "large"}, {"rock", 6, "small"}, {"bone_pile", 4, "small"},
        },
    });
}
