#include "art/pictures/tiles/props.h"
#include "art/pictures/tiles/stands.h"

using namespace land;

// The side areas of act 1: the imps' burrow, the robbers' tunnel, the bat pits, the old tomb, the sunken chapel and
// the tower without a bell.
namespace {

// A heap of things stolen from the village.
PROP(stolen_heap) {
    Sprite s(58, 42);
    s.part("hair", 2, "2,41! 8,33 20,29 34,28 48,32 56,41!").tone(3, "4,40 9,34 20,30 32,29 22,38").tone(1, "k:12,36 20,34|k:34,33 46,37|k:26,39 34,36");
    s.part("wood", 3, "l:12,32,1.4 9,4,1.2").tone(4, "l:11.6,32,.6 8.6,4,.5");
    s.part("wood", 3, "p:2,5 20,4 24,8 20,12 3,12").tone(4, "p:2,5 20,4 20,6 2,7").tone(1, "k:5,9 17,8");
    s.part("iron", 2, "24,17! 40,17! 38,29 27,29").tone(3, "p:24,17 31,17 31,29 27,29").tone(4, "k:24,17 39,17");
    s.part("leath", 3, "p:43,20 48,20 48,30 54,31 54,35 43,35").tone(4, "p:43,20 45,20 45,34 43,35").tone(1, "k:43,34 53,34");
    s.part("canvas", 4, "p:18,27 27,24 31,34 21,37").tone(5, "p:18,27 23,25.6 25,35 21,37").tone(2, "k:21,30 28,28");
    s.part("white", 4, "e:37,34,4.4,2.6").tone(3, "e:37.6,34.4,2.4,1.2");
    s.dots("gold", 5, "14,36 30,38 47,38");
    return finished(s);
}

// The imps' totem, with five strokes.
PROP(imp_totem) {
    Sprite s(30, 56);
    s.part("tree", 2, "l:15,54,2 15,16,1.6").tone(3, "l:14.4,54,.8 14.4,16,.7");
    s.part("bone", 3, "7,16! 7,8 12,3 18,3 23,8 23,16! 20,18 19,22 11,22 10,18").tone(4, "8,15 8,8 12,4 15,4 12,14").tone(2, "p:19,4 23,8 22,16 19,20").tone(0, "e:11.6,12,2.2,2.4|e:18.4,12,2.2,2.4|p:14,16 16,16 15,18");
    s.part("bone", 4, "l:7,8,1.2 2,1,.4|l:23,8,1.2 28,1,.4");
    s.part("red", 3, "k:9,26 21,26|k:9,30 21,30|k:10,34 20,34", 0);
    s.part("red", 2, "p:8,24 13,24 11,35 9,33|p:17,24 22,24 20,37 18,34").tone(3, "p:8,24 10,24 10,33 9,33|p:17,24 19,24 19,34 18,34");
    s.part("earth", 4, "6,55! 10,50 20,50 25,55!").tone(5, "8,54 11,51 16,51");
    return finished(s);
}

// A heap of earth with the tools that dug it.
PROP(spoil_heap) {
    Sprite s(56, 42);
    s.part("wood", 3, "l:36,30,1.3 45,3,1.2").tone(4, "l:35.6,30,.5 44.6,3,.5");
    s.part("wood", 3, "r:41,1,9,2.4");
    s.part("mud", 4, "2,41! 9,30 18,24 27,17 36,22 46,31 54,41!").tone(5, "5,40 11,31 20,25 27,18 30,22 20,38").tone(3, "p:34,22 47,32 54,41 36,41").tone(2, "k:16,34 24,31|k:36,33 44,36");
    boulder(s, 10, 34, 8, 6, "stone", 2);
    boulder(s, 40, 35, 7, 5, "stone", 5);
    s.part("bone", 3, "l:24,33,1 32,36,1").tone(4, "l:24,32.6,.5 31,35.6,.5");
    return finished(s);
}

// A stalagmite.
PROP(stalagmite) {
    Sprite s(46, 60);
    struct Stone {
        int x, top, half;
    };
    for (auto [x, top, half] : std::vector<Stone>{{33, 24, 6}, {12, 32, 5}, {21, 4, 8}}) {
        Part stone = s.part("slate", 3, text("{},57! {},{} {},{} {},{} {},57!", x - half, x - half * .6, (57 + top) / 2, x, top, x + half * .6, (57 + top) / 2, x + half));
        stone.tone(4, text("{},57! {},{} {},{} {},57!", x - half, x - half * .6, (57 + top) / 2, x, top, x - half * .2)).tone(2, text("p:{},{} {},57 {},57", x + half * .5, (57 + top) / 2, x + half, x + half * .3));
        for (int y = top + 9; y < 54; y += 8)
            s.part("slate", 2, text("k:{},{} {},{}", x - half * (y - top) / 60.0, y, x + half * (y - top) / 60.0, y + 1), 0);
    }
    s.part("slate", 2, "2,59! 8,55 22,57 36,55 44,59!").tone(3, "5,58 9,56 18,57");
    return finished(s);
}

PROP(stalagmite_b) {
    Sprite s(54, 44);
    s.part("slate", 3, "6,41! 10,28 12,18! 17,21 22,15 27,19! 29,30 33,41!").tone(4, "7,41! 11,28 12.6,19 18,22 15,41!").tone(2, "p:24,17 28,20 34,41 25,41");
    s.part("slate", 5, "p:12,18 17,21 22,15 27,19 21,23 16,24", 0).tone(4, "p:19,20 27,19 21,23");
    for (int y : {27, 34})
        s.part("slate", 2, text("k:{},{} {},{}", 14 - y / 5, y, 24 + y / 5, y + 1), 0);
    // The broken tip.
    s.part("slate", 3, "p:30,37 47,29 53,31 36,42").tone(4, "p:30,37 47,29 50,30 33,39").tone(2, "k:38,35 40,39|k:44,32 46,35");
    s.part("slate", 3, "40,27! 42,14! 45,27!").tone(4, "40,27! 42,15! 42,27!");
    s.part("slate", 2, "2,43! 8,39 22,41 38,39 52,43!").tone(3, "5,42 9,40 18,41.4");
    return finished(s);
}

}

PICTURES {
    add_land({
        .name = "burrow",
        .a = {Floor::SOIL, "barrow", 4, "moor", .3},
        .b = {Floor::SOIL, "dust", 4, "moor", .3},
        .walls = {Wall::CLIFF, "tree", nullptr, "moor", "bone", .5},
        .low = {Low::BONES, "bone"},
        .gloom = .18,
        .decals = {"dirt", "twigs", "bones", "mushrooms", "pebbles", {"paws", 5}},
        .decal_density = .06,
        .props = {
            {"stolen_heap", 7, "large"}, {"boulder", 3, "large"}, {"imp_totem", 5, "large"}, {"bone_pile", 6, "small"},
            {"toadstools", 6, "small"}, {"cage", 3, "small"}, {"crate_stack", 2, "small"}, {"stump", 3, "small"},
            {"imp_school", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb060", 200, 30}}},
            {"imp_class", 0, "building", {.base = {3, 1}, .fade = true}},
            {"school_carpet", 0, "", SPREAD}, {"entry_floor", 0, "", SPREAD, "painted_hunt"},
            {"exit_floor", 0, "", SPREAD, "painted_recipe"},
            head("hoard_face", 4, {"#ff9040", 155, 40}),
            other_head("stolen_throne", 4, {"#ffb060", 150, 40}),
        },
        .eyes = "#f07038",
    });
    add_land({
        .name = "tunnel",
        .a = {Floor::SOIL, "vault", 4, "moor", 0},
        .b = {Floor::RUG, "royal", 3, "moor", 0},
        .walls = {Wall::CLIFF, "lime", "dust", "moor", "bone", .2},
        .inlaid = true,
        .low = {Low::RUBBLE, "stone"},
        .gloom = .18,
        .decals = {"dirt", "rubble", "bones", "pebbles", {"steps", 4}, {"ruts", 3}},
        .decal_density = .05,
        .props = {
            {"spoil_heap", 8, "large"}, {"sarcophagus", 4, "large", WIDE}, {"cart", 3, "large", WIDE}, {"posts", 5, "small"},
            {"crate_stack", 5, "small"}, {"barrels", 4, "small"}, {"bone_pile", 3, "small"}, {"gravestone", 3, "small"},
            {"grave_goods", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb060", 150, 40}}},
            head("grave_hoist", 4, {"#ffb060", 150, 36}),
            other_head("broken_vault", 4, {"#ffc860", 150, 40}),
        },
    });
    add_land({
        .name = "old_tomb",
        .a = {Floor::SLABS, "vault", 3, "moor", .3},
        .b = {Floor::CHECKS, "ooze", 3, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "lime", .top = "crypt", .growth = "moor", .trim = "bone", .wild = .3, .lining = Lining::GRAVES},
        .inlaid = true,
        .low = {Low::BONES, "bone"},
        .gloom = .25,
        .decals = {"worn", "crack", "bones", "candles", "dirt"},
        .decal_density = .04,
        .props = {
            {"sarcophagus", 8, "large", WIDE}, {"statue", 4, "large"}, {"pillar_broken", 4, "large"}, {"pillar", 3, "large"},
            {"great_vase", 3, "small"}, {"bone_pile", 6, "small"},
            {"candles", 5, "small", {.pass = true, .light = {"#ffb060", 70, 8}}},
            {"gravestone", 3, "small"},
            {"sea_floor", 0, "", {.base = {2, 1}, .flat = true, .pass = true}},
            {"moon_floor", 0, "", {.base = {1, 1}, .flat = true, .pass = true}},
            {"knight_slab", 0, "", SPREAD},
            {"laid_lady", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb868", 165, 34}}},
            {"burial_ship", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb060", 140, 24}}},
            head("mausoleum", 4, {"#ffb060", 135, 30}),
            other_head("seated_king", 4, {"#ffb060", 150, 30}),
            other_head("round_door", 4, {"#ffb060", 150, 36}),
            other_head("guarded_door", 5, {"#ffb060", 165, 30}),
        },
    });
    add_land({
        .name = "bat_cave",
        .a = {Floor::SOIL, "ooze", 4, "moor", 0},
        .b = {Floor::SHEET, "ooze", 4, "moor", .3},
        .walls = {Wall::CLIFF, "slate", nullptr, "moor", "bone", .1},
        .low = {Low::POOL, "water"},
        .gloom = .2,
        .water = Water::LOW,
        .decals = {"pebbles", "rubble", "puddle", "bones", "crack", {"sky_light", 5}},
        .decal_density = .05,
        .props = {
            {"stalagmite", 10, "large"}, {"boulder", 4, "large"}, {"great_skull", 1, "large", WIDE}, {"rock", 8, "small"},
            {"bone_pile", 5, "small"}, {"toadstools", 3, "small"}, {"entry_floor", 0, "", SPREAD, "sinter_pools"},
            {"exit_floor", 0, "", SPREAD, "stone_louse"},
            {"lamp_caps", 0, "small", {.light = {"#58c8e0", 105, 14}}},
            {"cot", 0, "small", {.light = {"#58c8e0", 105, 14}}, "lamp_caps"},
            {"cave_pool", 0, "", {.base = {1, 1}, .flat = true, .pond = true, .pass = true, .light = {"#a8c8f0", 120, 0}}},
            {"lamp_pool", 0, "", {.base = {1, 1}, .flat = true, .pond = true, .pass = true}},
            {"lamp_grove", 0, "building", {.base = {2, 1}, .fade = true, .light = {"#b8e4dc", 155, 50}}},
            {"horned_skull", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffd8a8", 145, 50}}},
            {"milk_goat", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#b8e4dc", 165, 50}}},
            {"catcher_net", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 130, 50}}},
            head("sky_hole", 4, {"#b0c8f8", 165, 24}),
            other_head("root_curtain", 4, {"#80c8d8", 165, 36}),
            other_head("bone_bat", 4, {"#ffb868", 150, 24}),
        },
        .eyes = "#e05030",
    });
    add_land({
        .name = "chapel",
        .a = {Floor::FLAGS, "lime", 3, "marsh"},
        .b = {Floor::CHECKS, "slate", 3, "marsh", .6},
        .walls = {Wall::MASONRY, "stone", "crypt", "marsh", "bronze", 1},
        .inlaid = true,
        .low = {Low::POOL, "sea"},
        .gloom = .25,
        .water = Water::LOW,
        .decals = {"moss", "mud", "candles", "rubble"},
        .decal_density = .06,
        .props = {
            {"pillar", 5, "large"}, {"pillar_broken", 5, "large"}, {"statue", 5, "large"}, {"altar", 3, "large", WIDE},
            {"boat", 2, "large", WIDE}, {"pew", 9, "small"}, {"reeds", 6, "small"},
            {"waiting_bowl", 2, "small", {.light = {"#ffb060", 90, 20}}},
            {"rock", 3, "small"},
            {"flood", 0, "", {.base = {2, 1}, .flat = true, .pass = true}},
            {"drowned_altar", 0, "building", {.base = {4, 1}, .fade = true, .light = {"#ffb868", 190, 40}}},
            {"exit_floor", 0, "", SPREAD, "lamp_maze"},
            head("fallen_bell", 2, {"#90c0d8", 140, 30}),
            other_head("weeping_window", 4, {"#90c8e0", 165, 40}),
        },
    });
    add_land({
        .name = "lost_bell",
        .a = {Floor::BOARDS, "vault", 4, "moor", 0},
        .b = {Floor::RUG, "teal", 2, "moor", 0},
        .walls = {.wall = Wall::MASONRY, .ramp = "lime", .top = "basalt", .growth = "moor", .trim = "bronze", .wild = .3, .lining = Lining::LOUVRES},
        .inlaid = true,
        .low = {Low::RUBBLE, "stone"},
        .gloom = .17,
        .decals = {"worn", "dirt", "crack", "rubble", {"bell_rope", 3}, {"window_light", 6}},
        .decal_density = .04,
        .props = {
            {"rope_winch", 5, "large", {.base = {2, 1}, .fade = true, .light = {"#ffb868", 110, 20}}},
            {"pillar", 5, "large"}, {"statue", 4, "large"}, {"bookcase", 2, "large"}, {"gear", 6, "small"}, {"pew", 4, "small"},
            {"crate_stack", 4, "small"}, {"barrels", 3, "small"}, {"pillar_broken", 3, "small"},
            {"candles", 4, "small", {.pass = true, .light = {"#ffb060", 70, 8}}},
            {"bell_mould", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ff9050", 140, 40}}},
            {"louvre_light", 0, "", SPREAD},
            {"ringing_ropes", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffb868", 130, 20}}},
            {"wound_bell", 0, "building", {.base = {3, 1}, .fade = true, .light = {"#ffc880", 160, 50}}},
            head("high_bell", 4, {"#ffd8a0", 165, 50}),
            other_head("tower_clock", 4, {"#b0d0f0", 165, 50}),
            other_head("carillon", 4, {"#ffd090", 150, 50}),
        },
    });
}
