// Props of every land: entrances and exits, lights, and the catalogue of everything that breaks.

#include <mutex>

#include "art/pictures/tiles/props.h"

namespace land {
namespace {

struct Shared {
    std::string name;
    Stand stand;
    const char* size;
};

std::vector<Shared>& catalogue() {
    static std::vector<Shared> list;
    return list;
}

}

void add_shared_prop(std::string name, Paint paint, Stand stand, const char* size) {
    add_picture(text("assets/tiles/shared/prop_{}.png", name), 0, 0, std::move(paint));
    catalogue().push_back({std::move(name), stand, size});
}

namespace {

// A waypoint: a ring of standing stones with signs, and blue light in the middle.
Picture waypoint() {
    Sprite s(70, 48);
    s.part("stone", 2, "e:35,24,34,23", 0).tone(3, "e:33.6,22.6,32,21").tone(1, "e:35,25,29,18.6").tone(2, "e:35,25,27.6,17.4");
    for (int i = 0; i < 12; i++) {
        double turn = i * 2 * M_PI / 12, c = std::cos(turn), n = std::sin(turn);
        s.part("stone", 1, text("l:{},{},.5 {},{},.5", 35 + c * 29, 24.5 + n * 19, 35 + c * 34, 24 + n * 23), 0);
    }
    s.part("glowb", 1, "e:35,25,23,14.4|-e:35,25,21.4,13.2", 0);
    s.part("glowb", 2, "k:35,12 52,30 17,21 53,21 18,30 35,12", 0).tone(1, "r:0,26,70,20");
    for (int i = 0; i < 8; i++) {
        double turn = (i + .5) * 2 * M_PI / 8;
        int x = int(35 + std::cos(turn) * 25.6), y = int(25 + std::sin(turn) * 16);
        stamp(s, x - 1, y - 1, "glowb", i % 2 ? "c.c .d. c.." : ".c. dcd .c.");
    }
    s.part("glowb", 3, "e:35,24.6,5,3.2", 0).tone(4, "e:34.4,24.2,3.4,2").tone(5, "e:34,24,1.6,1");
    return finished(s);
}

// A gate with two towers and an arch that people walk through.
Picture gate() {
    Sprite s(84, 80);
    for (int x : {3, 63}) {
        Part t = s.part("wall", 2, text("r:{},16,18,62", x));
        courses(s, t, "wall", 2, 7, 9);
        t.light(-1, text("r:{},16,5,62", x + 13)).light(1, text("r:{},16,2,62", x));
        s.part("wall", 3, text("p:{},9 {},9 {},17 {},17", x - 1, x + 19, x + 19, x - 1)).tone(4, text("r:{},9,14,2", x - 1));
        for (int k = 0; k < 3; k++)
            s.part("wall", 3, text("r:{},4,5,6", x - 1 + k * 7.5)).tone(4, text("r:{},4,4,1.4", x - 1 + k * 7.5));
        s.part("wall", 2, text("r:{},72,22,7", x - 2)).tone(3, text("r:{},72,13,1.6", x - 2));
        s.part("iron", 2, text("r:{},32,3,6", x + 8), 0);
        flame(s, x + 9.5, 32, .62, x == 3);
    }
    Part arch = s.part("wall", 3, "21,44! 21,18! 63,18! 63,44! 59,32 50,26 42,24.6 34,26 25,32");
    courses(s, arch, "wall", 2, 7, 8);
    arch.light(1, "r:21,18,42,2").rim(1, "d");
    s.part("bone", 4, "38,25 37.6,20.6 42,18.4 46.4,20.6 46,25 44,28! 40,28!").tone(3, "p:43,18 48,20 47,29 43,29").tone(0, "e:40.2,23,1.1,1.2|e:44,23,1.1,1.2|d:42,25");
    for (int x = 26; x < 60; x += 5)
        s.part("iron", 2, text("r:{},{},1.4,{}|p:{},{} {},{} {},{}", x, 27 - (x > 33 && x < 50 ? 2 : 0), 7, x - .6, 33, x + 2, 33, x + .7, 37), 0).tone(3, text("r:{},27,.8,6", x));
    return finished(s);
}

Picture stairs_down() {
    Sprite s(50, 40);
    s.part("stone", 3, "r:1,1,48,38", 0).tone(4, "r:1,1,48,2|r:1,1,2,38").tone(2, "r:46,1,3,38|r:1,36,48,3").tone(1, "k:14,1 14,5|k:34,1 34,5|k:1,18 5,18|k:45,22 49,22|k:20,36 20,39");
    // Each step is deeper between the walls and darker.
    s.part("ink", 0, "r:6,6,38,30");
    for (int i = 0; i < 6; i++) {
        int left = 6 + i * 2, wide = 38 - i * 4, y = 31 - i * 5, level = std::max(0, 5 - i);
        s.part("stone", std::max(0, level - 2), text("r:{},{},2,5|r:{},{},2,5", left - 2, y, left + wide, y), 0);
        s.part("stone", level, text("r:{},{},{},3", left, y, wide), 0).tone(std::min(5, level + 1), text("k:{},{} {},{}", left, y, left + wide * 2 / 3, y)).tone(std::max(0, level - 1), text("r:{},{},{},1", left + wide * (i % 2 + 1) / 3, y, 1));
        s.part("stone", std::max(0, level - 2), text("r:{},{},{},2", left, y + 3, wide), 0);
    }
    return finished(s);
}

Picture burrow() {
    Sprite s(50, 36);
    s.part("earth", 4, "2,20 5,9 15,3 30,2 43,8 48,18 44,28 32,34 16,34 5,29", 0).tone(5, "5,17 8,9 16,4 28,3 16,9").tone(3, "10,32 20,34 34,33 45,26 40,22 24,29");
    s.part("ink", 0, "9,19 12,11 23,7.6 36,10 41,18 37,26 24,28 13,26", 0).tone(1, "11,22 14,26 24,27 36,25 39,20 30,24 18,24", "earth");
    s.part("bone", 3, "l:6,27,.9 13,31,.8|l:39,29,.8 44,26,.9", 1);
    s.dots("glow", 3, "20,16 21,16 27,16 28,16");
    s.dots("earth", 2, "8,13 13,7 36,7 44,16 33,31");
    return finished(s);
}

Picture ladder_hole() {
    Sprite s(42, 38);
    s.part("flag", 3, "p:3,6 10,2 34,3 39,9 39,30 34,36 9,36 3,30", 0).tone(4, "p:3,6 10,2 34,3 30,6 9,7 6,30 3,30").tone(2, "p:39,10 39,30 34,36 10,36 12,32 34,31");
    s.part("ink", 0, "p:8,9 33,8 34,31 9,32");
    s.part("wood", 3, "r:14,1,2.4,26|r:25,1,2.4,26").tone(4, "r:14,1,1,17|r:25,1,1,17").tone(2, "r:10,20,20,8");
    for (int y : {4, 9, 14, 19, 24})
        s.part("wood", y < 16 ? 4 : y < 22 ? 3 : 1, text("r:15,{},11,2", y), 0);
    return finished(s);
}

// --- lights

Picture torch() {
    Sprite s(18, 46);
    s.part("wood", 2, "p:7.6,20 10.6,20 11,44 7,44", 0).tone(3, "r:7,20,2,24").tone(4, "k:7,24 7,30").tone(1, "k:9,33 9,38");
    s.part("stone", 3, "5,42 13,42 14,45 4,45").tone(4, "p:4,41 9,41 7,44 4,44");
    s.part("iron", 2, "r:6.6,27,4.8,2").tone(4, "d:7,27 8,27");
    flame(s, 9, 18, 1);
    s.part("iron", 2, "p:4,16 14,16 12.4,21.6 5.6,21.6").tone(3, "p:4,16 8,16 8,22 5,22").tone(4, "k:4,16 9,16").tone(3, "d:6,18 6,19 9,18 9,19 11,18 11,19", "fire").tone(1, "k:5,21 13,21");
    return finished(s);
}

Picture candelabra() {
    Sprite s(28, 48);
    s.part("gold", 2, "r:13,14,2.4,30|p:8,46 20,46 17,42 11,42", 0).tone(3, "r:13,14,1,30|p:8,46 13,46 13,42 11,42").tone(4, "d:13,20 13,28 13,36");
    s.part("gold", 2, "l:14,24,.9 6,23,.9 4,16,.9|l:14,24,.9 22,23,.9 24,16,.9", 0).tone(3, "l:13,23.4,.5 6,22.4,.5 3.6,16,.5");
    for (auto [x, y] : {std::pair(4, 14), std::pair(14, 11), std::pair(24, 14)}) {
        s.part("gold", 3, text("p:{},{} {},{} {},{}", x - 3, y, x + 3, y, x, y + 3));
        s.part("canvas", 4, text("r:{},{},2.4,6", x - 1.2, y - 6)).tone(5, text("r:{},{},1,6", x - 1.2, y - 6));
        flame(s, x, y - 6, .34);
    }
    return finished(s);
}

// A candelabra with five arms.
Picture candelabra_of_five() {
    Sprite s(32, 46);
    s.part("iron", 2, "r:15,17,2.6,26|l:16,38,1.4 8,44,1.1|l:16,38,1.4 25,44,1.1", 0).tone(3, "r:15,17,1,26");
    s.part("iron", 2, "4,14! 8,22 16,25 24,22 28,14! 26,14! 22,20 16,22.6 10,20 6,14!", 0).tone(3, "4,14 8,21 14,24 8,20");
    for (auto [x, y, high] : {std::tuple(5, 14, 6), std::tuple(27, 14, 4), std::tuple(10, 18, 8), std::tuple(22, 18, 6), std::tuple(16, 19, 12)}) {
        s.part("canvas", 4, text("r:{},{},2.6,{}", x - 1.3, y - high, high)).tone(5, text("r:{},{},1,{}", x - 1.3, y - high, high));
        flame(s, x, y - high, .34);
    }
    return finished(s);
}

Picture brazier() {
    Sprite s(28, 42);
    for (auto [a, b] : {std::pair(7.0, 4.0), std::pair(21.0, 24.0), std::pair(14.0, 14.0)})
        s.part("iron", 2, text("l:{},24,1.1 {},40,1.1", a, b), 0).tone(3, text("l:{},24,.5 {},40,.5", a - .5, b - .5));
    flame(s, 10, 19, .95, 1);
    flame(s, 17.4, 19, 1.05);
    s.part("iron", 2, "3,18! 25,18! 22,25 14,27.4 6,25").tone(3, "3,18! 13,18! 12,26 6,24").tone(4, "k:3,18 14,18").tone(3, "d:8,21 12,22 17,21 20,20", "fire").tone(1, "k:8,26 20,26");
    return finished(s);
}

Picture lantern(std::string_view post, std::string_view light, bool stone_foot, bool hook) {
    Sprite s(hook ? 26 : 18, 56);
    int x = hook ? 6 : 8;
    s.part(post, 2, text("r:{},{},2.6,{}", x, hook ? 6 : 18, 55 - (hook ? 6 : 18)), 0).tone(3, text("r:{},{},1.2,40", x, hook ? 8 : 19));
    if (hook)
        s.part(post, 2, text("l:{},8,1 12,4.6,1 18,6,1 18.6,9,.8", x + 1), 0).tone(3, text("l:{},7.4,.5 12,4,.5 18,5.4,.5", x + 1));
    s.part(stone_foot ? "stone" : post, 3, text("p:{},55 {},55 {},50 {},50", x - 3, x + 6, x + 4, x - 1)).tone(4, text("p:{},55 {},55 {},50 {},50", x - 3, x + 1, x + 1, x - 1));
    int l = hook ? 14 : 4, y = hook ? 9 : 5;
    s.part("iron", 2, text("p:{},{} {},{} {},{} {},{}|r:{},{},10,2", l + 4, y, l + 6, y, l + 10, y + 4, l, y + 4, l, y + 13)).tone(3, text("p:{},{} {},{} {},{}", l + 4, y, l + 5, y + 4, l, y + 4));
    s.part(light, 3, text("r:{},{},8,9", l + 1, y + 4), 0).tone(4, text("r:{},{},5,7", l + 2, y + 5)).tone(5, text("r:{},{},2,4", l + 3, y + 7));
    s.part("iron", 1, text("r:{},{},1,9|r:{},{},1,9|r:{},{},1,9", l, y + 4, l + 9, y + 4, l + 5, y + 4), 0);
    return finished(s);
}

Picture grave_lantern() {
    Sprite s(20, 30);
    s.part("stone", 3, "p:4,28 16,28 15,18 5,18").tone(4, "p:4,28 8,28 8,18 5,18").tone(2, "r:13,18,4,11");
    s.part("stone", 3, "p:10,2 18,10 2,10").tone(4, "p:10,2 10,6 3,10 2,10").tone(2, "p:11,3 18,10 14,10");
    s.part("stone", 2, "r:4,10,12,8", 0);
    s.part("glowg", 2, "r:6,10,8,8", 0).tone(3, "r:7,11,5,6").tone(5, "r:8,13,2,3");
    s.part("iron", 1, "r:9.6,10,1,8", 0);
    stamp(s, 1, 25, "moor", ".e.. deee");
    return finished(s);
}

// A hole in the ground with plates of slag around it and lava inside.
Picture lava_vent() {
    Sprite s(66, 50);
    s.part("lava", 2, "l:33,38,1.6 16,42,1.2 4,40,.6|l:33,38,1.6 50,43,1.2 62,41,.6|l:33,40,1.4 28,46,1 30,49,.6|l:40,40,1.2 45,47,.6|l:24,32,1.2 9,31,.6", 0).tone(3, "l:33,38,.7 18,42,.6|l:33,38,.7 48,43,.6");
    s.form("basalt", 3, "13,32! 16,17 24,12! 30,20 30,32!", 4);
    s.form("basalt", 2, "32,30! 33,15 42,9! 49,17 50,32!", 4);
    s.part("lava", 3, "e:32,33,18,8", 0).tone(4, "e:31,34,14,6").tone(5, "e:30,35,8,3.4").tone(2, "p:14,26 50,26 50,29 14,29");
    flame(s, 25, 35, .7);
    flame(s, 38, 34, .9);
    flame(s, 31, 38, .55);
    s.form("basalt", 4, "5,42! 9,28 14,26! 20,33 22,42! 14,45", 4);
    s.form("basalt", 3, "44,43! 45,33 52,25! 58,30 60,41! 53,45", 4);
    s.form("basalt", 3, "21,45! 24,38 31,40 33,46! 27,48", 3);
    s.form("basalt", 2, "34,47! 36,40 44,39 47,45! 40,48", 3);
    s.part("lava", 3, "k:10,29 17,30|k:46,34 51,27|k:25,38 31,40|k:37,40 43,39", 0);  // the edges that face the fire
    return finished(s);
}

Picture soul_lamp() {
    Sprite s(20, 48);
    s.part("basalt", 2, "r:8.6,22,3,22|p:4,47 16,47 13,42 7,42", 0).tone(3, "r:8.6,22,1.2,22");
    s.part("basalt", 2, "3,16! 5,22 10,25 15,22 17,16! 14,18 6,18").tone(3, "3,16 5,22 9,24 7,19");
    s.part("shadow", 3, "10,20 5,16 5.6,10 9,7 9.6,2! 13,7 15,12 14.6,17").tone(4, "10,18 7,15 7.6,11 10,8.6 12.6,12 12.6,16").tone(5, "e:10,14,2,2.6");
    return finished(s);
}

// Also used as the altar for gifts in towns, which needs a size of 32 x 64.
Picture shrine() {
    Sprite s(32, 64);
    s.part("stone", 2, "r:2,52,28,11").tone(3, "r:2,52,15,11").tone(4, "k:2,52 27,52").tone(1, "k:2,57 29,57");
    s.part("stone", 3, "p:7,52 9,28 23,28 25,52").tone(4, "p:7,52 9,28 13,28 12,52").tone(2, "p:20,28 23,28 25,52 21,52").tone(1, "k:16,34 16,46|k:13,39 19,39");
    s.part("stone", 3, "3,27! 29,27! 25,33 16,35 7,33").tone(4, "3,27! 15,27! 13,33 7,32").tone(5, "k:3,27 17,27");
    s.part("holy", 2, "e:16,27,11,2.4", 0).tone(3, "e:14,26.6,7,1.3");
    s.part("holy", 2, "16,25 9,20 10,14 14,11 15,4! 19,10 22,15 22,21", 0).tone(3, "16,24 10.6,19 11.6,14 15,11 17,9 20.6,16 20.4,21").tone(4, "16,23 12.6,19 13,15 16,12 18.6,16 18.6,20").tone(5, "e:16,18.4,2,3");
    stamp(s, 2, 58, "moor", ".e.e.. deedde");
    return finished(s);
}

std::string describe_shared() {
    std::string json = "{\n  \"props\": [";
    for (size_t i = 0; i < catalogue().size(); i++) {
        const Shared& p = catalogue()[i];
        json += text("{}\n    {}", i ? "," : "", describe_prop(p.name, p.size, p.stand));
    }
    return json + "\n  ]\n}\n";
}

PICTURES {
    constexpr Stand ON_CORNER = {.base = {0, 0}, .flat = true};
    add_shared_prop("waypoint", waypoint, {.base = {0, 0}, .flat = true, .light = {.colour = "#4a86ff", .radius = 120, .flame = true}});
    add_shared_prop("gate", gate, {.base = {0, 0}, .fade = true, .light = {"#ffa850", 150, 44}});
    add_shared_prop("stairs_down", stairs_down, ON_CORNER);
    add_shared_prop("burrow", burrow, ON_CORNER);
    add_shared_prop("ladder_hole", ladder_hole, ON_CORNER);
    add_shared_prop("shrine", shrine, {.light = {"#6aa0ff", 90, 32}});
    add_shared_prop("torch", torch, {.pass = true, .light = {.colour = "#ff9a3c", .radius = 130, .up = 32, .flame = true, .flicker = true}});
    add_shared_prop("candelabra", candelabra, {.pass = true, .light = {.colour = "#ffb45a", .radius = 130, .up = 38, .flame = true, .flicker = true}});
    add_picture("assets/tiles/shared/prop_candelabra_b.png", 0, 0, candelabra_of_five);
    add_shared_prop("brazier", brazier, {.pass = true, .light = {.colour = "#ff8a30", .radius = 160, .up = 28, .flame = true, .flicker = true}});
    add_shared_prop("grave_lantern", grave_lantern, {.pass = true, .light = {.colour = "#8ad060", .radius = 110, .up = 15, .flame = true, .flicker = true}});
    add_shared_prop("lantern_post", [] { return lantern("wood", "fire", false, true); }, {.pass = true, .light = {.colour = "#ffb050", .radius = 150, .up = 40, .flame = true}});
    add_shared_prop("street_lamp", [] { return lantern("iron", "holy", true, false); }, {.pass = true, .light = {.colour = "#ffd890", .radius = 150, .up = 44, .flame = true}});
    add_picture("assets/tiles/shared/prop_street_lamp_day.png", 0, 0, [] { return lantern("iron", "slate", true, false); });
    add_shared_prop("lava_vent", lava_vent, {.pass = true, .light = {.colour = "#ff6a20", .radius = 150, .up = 18, .flame = true, .flicker = true}});
    add_shared_prop("soul_lamp", soul_lamp, {.pass = true, .light = {.colour = "#a060e0", .radius = 130, .up = 34, .flame = true, .flicker = true}});
    add_text("assets/tiles/shared/tileset.json", describe_shared);
}

}

}
