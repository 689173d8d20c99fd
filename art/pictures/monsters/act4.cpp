#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The monsters of the dark before the gate. They look almost like people, but something about each is wrong.
namespace {

// A small pale face, one of many. `mood`: 0 calls, 1 has its eyes closed, 2 screams, 3 has given up.
void mask(Sprite& s, double x, double y, double r, int mood, int level = 4) {
    Part face = s.form("pale", level, text("e:{},{},{},{}", x, y, r, r * 1.25), r);
    double e = r * 0.42, eye = mood == 1 ? 0.1 : mood == 3 ? 0.22 : 0.32;
    face.tone(level - 2, text("e:{},{},{},{}|e:{},{},{},{}", x - e, y - r * 0.2, r * 0.34, r * 0.46, x + e, y - r * 0.2, r * 0.34, r * 0.46));
    face.tone(level - 1, text("l:{},{},.5 {},{},.4|l:{},{},.5 {},{},.4", x - r * 0.62, y + r * 0.3, x - r * 0.4, y + r * 0.8, x + r * 0.66, y + r * 0.3, x + r * 0.44, y + r * 0.8));
    s.part("ink", 0, text("e:{},{},{},{}|e:{},{},{},{}", x - e, y - r * 0.2, r * 0.24, r * eye, x + e, y - r * 0.2, r * 0.24, r * eye), 0);
    if (mood == 3)
        s.part("ink", 0, text("l:{},{},.45 {},{},.5 {},{},.45", x - e, y + r * 0.86, x, y + r * 0.66, x + e, y + r * 0.86), 0);
    else
        s.part("ink", 0, text("e:{},{},{},{}", x, y + r * 0.66, r * (mood == 2 ? 0.3 : 0.24), r * (mood == 2 ? 0.42 : mood == 0 ? 0.3 : 0.16)), 0);
}

Sprite shade() {
    // A man without feet and with a mask as his face. The hem of his shroud fades into black.
    Sprite s(32, 30);
    Part shroud = s.form("floe", 5, "16,12 21,14 23,19 22,24! 20,22.6 19,28.6! 16.4,25 14,29! 12.4,24 9,27! 9,19 11,14", 7).as(Limb::CLOTH);
    shroud.tone(2, "p:8,23 12,20 15,23 19,19 24,21 24,30 8,30", "gloom").tone(1, "p:8,26 13,24 16,26 20,24 24,26 24,30 8,30", "gloom");
    s.form("floe", 5, "l:11,15,2 7,20,1.7 6,25,1.2", 2);
    s.form("floe", 4, "l:21,15,2 25,19,1.7 28,16,1.2", 2);
    s.part("shadow", 4, "d:5,26 7,26 28,14 29,15 4,27", 0);
    s.form("gloom", 2, "e:16.6,7.4,5.4,5.8", 5);
    mask(s, 17.4, 7.8, 3.5, 2, 5);
    s.part("shadow", 4, "l:12,3,.7 9.4,1.6,.5|l:13,2,.6 13,.9,.4", 0);
    const Sprite bare = s.clean();
    s.outline(0);
    // The outline is black, because a dozen of them would otherwise merge into one shape.
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            if (Tone rim = s.get(x, y); bare.get(x, y).clear() && !rim.clear())
                s.set(x, y, {tone("ink", 0).ramp, 0, rim.limb});
    return s;
}

}

PICTURE(monster("shade"), 32, 30) { return shade(); }
PICTURE(monster("shade_decoy"), 32, 30) { return shade(); }

PICTURE(monster("abyss_hunter"), 0, 24) {
    Sprite s(44, 24);
    for (int side : {-1, 1}) {
        auto x = [&](double at) { return 22 + side * at; };
        s.form("rust", side < 0 ? 5 : 4, text("{},10! {},3 {},2.6! {},8 {},12! {},12 {},17! {},14", x(3), x(10), x(20), x(18), x(20.4), x(14), x(13), x(5)), 3).as(Limb::WING);
        s.part("rust", side < 0 ? 2 : 1, text("l:{},10,.9 {},3.4,.8 {},2.8,.5|l:{},4,.6 {},16,.4", x(3), x(10), x(20), x(11), x(13)), 0).as(Limb::WING);
    }
    s.form("rust", 4, "22,10 27,13 26,18 24,21 22,23! 20,21 18,18 17,13", 5).tone(5, "k:19,15 20,19|k:24,15 23,20");
    s.put_over(grid(R"(
.d.......d.
.ed.....de.
.eedddddee.
.deeeeeeed.
deeeeeeeeed
d##eeeee##d
d#i#eee#i#d
deeeebeeeed
.de#####ed.
..e#e#e#e..
...d###d...
....ddd....
)", {"bone", "glowb"}), 17, 2);
    return standing(s.outline());
}

PICTURE(monster("whisperer"), 0, 32) {
    Build build{.height = 28, .shoulder = 4.2, .waist = 3, .hip = 3.2, .arm = 1.3, .leg = 1.3, .legs = 0.37, .trunk = 0.3, .head_x = 0.8};
    return standing(dressed(44, 42, build, {.hand = {6, -13}, .other = {1, -17.6}, .body = {1.4, 0.8}, .draws = true},
                            {.skin = "pale", .trunk = "mint", .sleeve = "mint", .sleeved = 0.8, .skirt = "mint", .hem = 1.4, .wide = 5.8, .belt = "shadow", .level = 4, .legs = false}, grid(R"(
...ghhg....
..ghiihg...
.ghijjihg..
.hijihhhhg.
.hihcddddh.
.hihdddddd.
.ghhddddddd
.ghh######d
.fhh#@#@#@#
.fghh#####d
..fghddddc.
..ffghccg..
...ffgg....
)", {"pale", "mint"}), 1.8, {}, {}, [](Sprite& s, const Biped& b) {
                                // Mouths all over the sleeves.
                                for (auto [x, y] : {std::pair(-3.4, -13.0), std::pair(-3.0, -7.0), std::pair(2.0, -5.0), std::pair(-1.0, -11.0)}) {
                                    s.part("shadow", 1, b.on_body(text("e:{},{},1.7,1", x, y)), 0);
                                    s.dots("bone", 5, text("{},{}", int(b.x(x)), int(b.y(y))));
                                }
                            }));
}

PICTURE(monster("hollow_watcher"), 0, 36) {
    Build build{.height = 33, .shoulder = 5.6, .waist = 3.8, .hip = 4, .arm = 1.6, .leg = 1.7, .legs = 0.37, .trunk = 0.32, .head_x = 0.8};
    return standing(dressed(52, 44, build, {.hand = {12, -26}, .other = {-8.6, -10}, .stride = 0.6},
                            {.skin = "steel", .trunk = "slate", .sleeve = "slate", .glove = "steel", .trousers = "slate", .boots = "steel", .skirt = "rust", .hem = 6, .wide = 5.4, .belt = "gold", .cape = "rust", .level = 4}, grid(R"(
....lmml....
...lmnnml...
..lmnoonml..
..mnoonnnl..
..mnnnnnnl..
..m######l..
..m######l..
..m######l..
..m######l..
..lm####ml..
...lmnnml...
....lllll...
)", {"", "", "steel"}), 2.2, {}, [](Sprite& s, const Biped& b) {
                                // A black hole in the chest: the armour is empty.
                                s.part("ink", 0, b.on_body("e:0,-18,2.7,3"), 1);
                                s.part("gold", 4, b.on_body("k:-4,-22 4,-22"), 0);
                            }, [](Sprite& s, const Biped& b) {
                                s.part("iron", 4, b.on_body("k:12,-27 12,-24"), 0);
                                s.form("iron", 3, b.on_body("p:9.4,-24 14.8,-24 14,-22.6 14.6,-16 9.6,-16 10.2,-22.6"), 2);
                                s.part("glowb", 2, b.on_body("r:11,-22,2.4,5"), 0);
                            }));
}

// A ring of the worm's body. Light shines between the rings. They are drawn from the tail to the neck, then follows
// the head.
struct WormRing { double x, y, wide, high, turn; };
static Picture worm(const char* plate, const char* thorn, const char* inside, std::initializer_list<WormRing> rings, double head_x, double head_y) {
    Sprite s(38, 22);
    s.part("spark", 3, inside, 0).tone(5, inside, {}, .95);
    for (auto [x, y, wide, high, turn] : rings) {
        const double up = -turn * M_PI / 180, out_x = -std::sin(up), out_y = -std::cos(up);
        s.part(thorn, 4, text("l:{},{},1 {},{},.4", x + out_x * (high - .6), y + out_y * (high - .6), x + out_x * (high + 2) - 1, y + out_y * (high + 2)), 0);
        s.form(plate, 3, text("e:{},{},{},{},{}", x, y, wide, high, turn), 3, 0).tone(5, text("e:{},{},{},1.1", x + out_x * high * .7, y + out_y * high * .7, wide * .6)).tone(1, text("e:{},{},{},1.4", x - out_x * high, y - out_y * high, wide + 1));
    }
    s.limb(Limb::SOFT, "r:0,0,38,22");
    s.turn(0, 0, 0, head_x, head_y);
    s.form(plate, 4, "e:0,0,4.6,6.2", 4, 2).tone(1, "k:-2,5.6 2,6.6");
    s.part("ink", 0, "e:1.2,.2,3.4,4.6", 0).tone(3, "e:1.6,.4,1.8,2.6", "spark").tone(5, "e:1.6,.4,.9,1.4", "spark");
    for (const char* tooth : {"p:-1.4,-3.8 1.6,-2.4 -.8,-1", "p:2.2,-5 4.6,-2.4 2.2,-1.8", "p:-1.4,4 1.2,2.4 0,5.6", "p:4.2,4 2.6,2 2,4.6"})
        s.part("bone", 5, tooth, 0);
    s.straight();
    return standing(s.clean().outline(0));
}

PICTURE(monster("rift_worm"), 0, 22) {
    return worm("gold", "rust", "l:2,20,1 8,18.6,2 15,17.4,3 22,16,3.8 27,12,4 31,9,4", {{4, 19.4, 2, 1.6, 0}, {8.8, 18.4, 2.2, 2.6, 0}, {14, 17.4, 2.3, 3.6, 0}, {19.4, 16.4, 2.4, 4.5, -6}, {25, 14, 2.5, 5.3, -30}}, 31, 8);
}

PICTURE(monster("rift_worm_b"), 0, 22) {
    // The worm rears up and looks back over its tail.
    return worm("rust", "gold", "l:33,20,1 26,18.6,2 18,17.6,2.8 11,16,3.4 10,11,3.4 17,8,3.6", {{32, 19.4, 2, 1.6, 0}, {27, 18.5, 2.2, 2.5, 0}, {21.6, 17.7, 2.3, 3.3, 0}, {16, 17, 2.4, 4, 6}, {10, 15, 2.5, 4.6, 44}, {11, 9.4, 2.5, 4.6, -50}}, 19, 7.4);
}

PICTURES {
    static const auto PAINT = [] {
        Build build{.height = 42, .shoulder = 7.4, .waist = 4.4, .hip = 4.8, .arm = 2.1, .leg = 2.2, .legs = 0.37, .trunk = 0.33, .head_x = 1};
        return standing(dressed(76, 58, build, {.hand = {10, -20}, .other = {-12, -17}, .stride = 1},
                                {.skin = "iron", .trunk = "iron", .trousers = "iron", .boots = "iron", .skirt = "shadow", .hem = 9, .wide = 7, .belt = "steel", .cape = "shadow", .level = 4}, grid(R"(
k............l
lk..........lm
.lk...ll...lm.
.lmk.lmml.lml.
..lmlmnnmlml..
...lmnoonml...
...mnoonnnl...
...mnnnnnnl...
...m##nn##l...
...m#p#n#pl...
...lnnmmnnl...
...lm#nn#ml...
....lm##ml....
.....lmml.....
)", {"", "", "iron", "glowb"}), 2.4, {}, [](Sprite& s, const Biped& b) { s.part("shadow", 4, b.on_body("l:-5,-25,.8 0,-21,.9 5,-25,.8|l:0,-21,.8 0,-16,.6"), 0); }, [](Sprite& s, const Biped& b) {
                                    for (int side : {-1, 1}) {
                                        s.form("iron", side < 0 ? 4 : 3, b.on_body(text("{},-30! {},-33 {},-36! {},-27 {},-22!", side * 5, side * 10, side * 16, side * 13, side * 6.4)), 4);
                                        s.part("shadow", 4, b.on_body(text("l:{},-32,.6 {},-35,.5", side * 10, side * 15)), 0);
                                    }
                                }));
    };
    add_picture(monster("abyss_knight"), 0, 0, [] { return Picture(PAINT()); });
    add_picture(monster("abyss_knight_crouch"), 0, 0, [] { Sprite s = PAINT(); return Picture(sunk(s, s.height() - 11, 4)); });
}

PICTURE(monster("whisper_priest"), 0, 42) {
    Build build{.height = 38, .shoulder = 5.8, .waist = 4, .hip = 4.4, .arm = 1.7, .leg = 1.6, .legs = 0.37, .trunk = 0.31, .head_x = 0.8};
    return standing(dressed(60, 54, build, {.hand = {8, -18}, .other = {-12, -24}},
                            {.skin = "pale", .trunk = "teal", .sleeve = "teal", .sleeved = 0.8, .skirt = "teal", .hem = 1.4, .wide = 9, .belt = "gold", .level = 4, .legs = false}, grid(R"(
......p......
.....pqp.....
....pqrqp....
...ghqrqhg...
..ghijqjihg..
.ghijjjjjihg.
.hijjdddddih.
.hijddddddih.
.hijd#dd#dih.
.hih######hh.
.hih#@##@#hh.
.hih######hh.
.ghhdd##ddhg.
..ghhddddhg..
...gghhhgg...
)", {"pale", "teal", "", "gold"}), 2.4, {}, [](Sprite& s, const Biped& b) {
                                s.part("shadow", 3, b.on_body("p:-2,-23 2.4,-23 3.4,-2 -3,-2"), 1).tone(4, b.on_body("d:0,-20 0,-16 0,-12 0,-8 0,-4"), "gold");
                            }, [](Sprite& s, const Biped& b) {
                                for (auto [x, y, m] : {std::tuple(-12.0, -29.0, 2), std::tuple(-8.0, -33.0, 1), std::tuple(-15.4, -34.0, 3)})
                                    mask(s, b.x(x), b.y(y), 2.4, m, 5);
                            }));
}

namespace {

// Thousand Face: the merged faces of 29 keepers who went to the gate. `raises`: all of them scream.
Sprite thousand_face(bool raises = false) {
    const int up = raises ? 4 : 0;
    Sprite s(96, 88 + up);
    s.turn(0, 0, 0, 0, up);
    s.form("gloom", 3, raises ? "l:66,36,5 83,31,4 91,17,3 87,5,2" : "l:66,40,5 82,46,4 89,36,3 91,28,2", 4);
    s.form("gloom", 4, "48,16 62,22 70,36 74,54 82,72 88,84! 78,82 72,87! 62,83 52,87! 42,83 32,87! 24,82 12,84! 20,68 24,50 28,34 36,22", 22).as(Limb::CLOTH);
    s.form("gloom", 4, raises ? "l:30,36,5.4 13,31,4.2 5,17,3 9,5,2" : "l:30,38,5.4 14,42,4.2 7,32,3 5,24,2", 5);
    for (const char* f : {"l:5,25,1 2,19,.5", "l:6,24,1 6,17,.5", "l:7,25,1 10,19,.5", "l:91,29,1 87,23,.5", "l:91,28,1 91,21,.5", "l:92,29,1 95,23,.5"}) {
        if (raises)
            s.turn(0, 0, 0, f[2] == '9' ? -4 : 4, up - 21);
        s.part("gloom", 4, f, 0);
    }
    s.turn(0, 0, 0, 0, up);
    struct Face { double x, y, r; };
    static const Face FACES[] = {{38, 32, 4.6}, {58, 31, 4.8}, {32, 43, 5}, {44, 42, 5.4}, {56, 43, 5}, {67, 42, 4.6}, {28, 55, 5.2}, {39, 54, 5}, {50, 55, 5.6}, {62, 55, 5.2}, {73, 55, 4.4},
                                  {23, 67, 4.8}, {34, 67, 5.4}, {46, 68, 5}, {58, 68, 5.4}, {69, 67, 5}, {79, 69, 4}, {19, 78, 3.6}, {29, 78, 4.2}, {41, 79, 4.2}, {53, 79, 4.4}, {65, 79, 4.2}, {76, 79, 3.8}};
    int i = 0;
    for (const Face& f : FACES)
        mask(s, f.x, f.y, f.r, raises ? 2 : i++ % 4, f.x + f.y < 96 ? 5 : f.x < 60 ? 4 : 3);
    // The face that speaks is larger and wears a keeper's hood.
    s.form("violet", 4, "48,1 60,6 64,18 62,30! 56,34 40,34 34,30! 32,18 36,6", 9);
    s.part("ink", 1, "48,7 57,11 58,22 54,31 42,31 38,22 39,11", 1);
    mask(s, 48, 20, 8.4, 2, 5);
    s.part("glowb", 3, "d:44,18 51,18", 0);
    s.part("gold", 4, "l:35,29,.8 48,35,.9 61,29,.8", 1);
    return standing(s.clean().outline());
}

enum Form : uint8_t { NIGHT, BLOOD, BONE, FIRE };

// The night lord: Ian, a nineteen-year-old keeper, all in black, with an empty lamp and the light of the gate along
// his edges. `raises`: he holds the lamp up, and his other hand signals to stop.
Sprite night_lord(Form form, bool raises = false) {
    Sprite s(104, 92);
    const char* glow = form == BLOOD ? "glowr" : form == BONE ? "glowg" : form == FIRE ? "fire" : "holy";
    // A black cloak with a torn edge.
    Part cloak = s.form("gloom", 3, "52,14 64,20 72,34 80,56 92,76 96,88! 86,83 80,90! 72,84 62,90.6! 52,85 42,90.6! 32,84 24,90! 18,83 8,88! 12,76 24,56 32,34 40,20", 24).as(Limb::CLOTH);
    cloak.tone(2, "46,34 58,34 66,50 74,70 82,92 22,92 30,70 38,50").tone(1, "58,40 66,52 74,72 80,92 52,92 56,66");
    for (const char* fold : {"l:42,40,.6 32,64,1.5 22,84,1.6", "l:62,40,.6 72,64,1.5 82,84,1.6", "l:48,52,.5 44,70,1.2 42,86,1.4", "l:57,52,.5 60,70,1.2 62,86,1.4"})
        cloak.tone(3, fold);
    // Stars in the cloak.
    cloak.tone(5, "d:34,60 47,62 39,74 52,80 30,78 57,58 66,66 70,80 63,86 45,84 76,74 36,52 54,70");
    if (form == NIGHT)
        cloak.tone(4, "l:36,32,.5 26,56,.7 14,78,.5|l:68,32,.5 78,56,.7 90,78,.5", "holy");
    // One arm holds the lamp, the other one keeps the gate shut.
    auto arms = [&] {
        s.form("gloom", 4, raises ? "l:66,34,5 81,32,4.2 87,19,3" : "l:66,34,5 78,42,4 80,50,3", 4);
        s.form("gloom", 4, raises ? "l:38,34,5.2 24,33,4.2 17,19,3" : "l:38,34,5.2 25,40,4.2 20,32,3", 5);
        if (raises)
            s.turn(0, 80, 53, 88, 16);
        s.form("dusk", 5, "e:80,53,3.4,3.2", 3);
        if (raises)
            s.turn(-8, 20, 31, 16, 16);
        for (const char* f : {"l:20,31,1.5 15,25,.8", "l:20,30,1.5 19,22,.8", "l:21,30,1.5 24,23,.8", "l:19,32,1.4 13,30,.8"})
            s.form("dusk", 5, f, 1);
        if (raises)
            s.turn(0, 80, 53, 88, 16);
        s.part("iron", 4, "k:80,55 80,58", 0);
        s.form("iron", 4, "p:75,58 85,58 84,60 85.6,70 74.4,70 76,60", 3);
        s.part("ink", 1, "r:77,61,6,7", 0).tone(form == NIGHT ? 2 : 4, raises ? "r:78,62,4,5" : "r:79,63,2,4", glow);
        s.straight();
    };
    bool over_wings = raises && form == BLOOD;
    if (!over_wings)
        arms();
    // The powers that the broken locks give him, one for each form.
    if (form == BLOOD) {
        for (int side : {-1, 1}) {
            auto x = [&](double at) { return 52 + side * at; };
            s.form("red", side < 0 ? 3 : 2, text("{},34! {},20 {},9! {},4 {},2! {},10 {},19! {},20 {},31! {},29 {},41!", x(12), x(17), x(23), x(36), x(50), x(43), x(49), x(39), x(41), x(31), x(25)), 4).as(Limb::WING);
            // The bones of the wing.
            for (auto [tip_x, tip_y] : {std::pair(49.0, 3.0), {47.6, 18.6}, {39.8, 30.0}, {26.0, 39.0}}) {
                s.part("red", 1, text("l:{},10.6,1 {},{},.5", x(23), x(tip_x), tip_y), 0).as(Limb::WING);
                s.part("red", side < 0 ? 5 : 4, text("l:{},9.6,.6 {},{},.3", x(23), x(tip_x), tip_y - 1), 0).as(Limb::WING);
            }
            s.form("red", 4, text("l:{},34,2 {},20,1.7 {},10,1.5", x(12), x(17), x(23)), 1).as(Limb::WING);
            s.part("bone", 4, text("p:{},10 {},9 {},3", x(21.6), x(24.4), x(21)), 0).as(Limb::WING);
        }
        s.part("glowr", 3, "l:52,40,1 50,56,1.4 53,72,.8|l:44,44,.7 40,60,.9|l:60,44,.7 64,60,.9", 0);
    } else if (form == BONE) {
        for (int i = 0; i < 5; i++)
            for (int side : {-1, 1})
                s.part("bone", side < 0 ? 4 : 3, text("l:{},{},1.2 {},{},1.4 {},{},.8", 52 + side, 40 + i * 5, 52 + side * (11 - i), 38.6 + i * 5, 52 + side * (14 - i * 1.4), 43 + i * 5), 1);
        for (int side : {-1, 1})
            for (double x : {12.0, 17.0, 22.0})
                s.form("bone", side < 0 ? 4 : 3, text("l:{},{},2 {},{},.5", 52 + side * x, 26 + x * 0.4, 52 + side * (x + 7), 8 + x * 0.6), 2);
    } else if (form == FIRE) {
        s.form("iron", 4, "p:40,38 64,38 66,60 38,60", 4);
        s.part("fire", 2, "r:42,41,20,16", 0).tone(3, "p:42,57 45,47 49,53 52,44 56,53 59,47 62,57").tone(4, "p:44,57 48,52 52,49 57,53 60,57").tone(5, "p:49,57 52,53 55,57");
        for (double x : {46.0, 51.0, 56.0})
            s.part("iron", 3, text("r:{},41,1.8,16", x), 0);
        for (int side : {-1, 1}) {
            auto x = [&](double at) { return 52 + side * at; };
            s.part("fire", 2, text("{},31! {},20 {},8! {},17 {},3! {},14 {},11! {},22 {},32!", x(13), x(15), x(16), x(20), x(25), x(27), x(32), x(31), x(25)), 1)
                .tone(3, text("{},31! {},21 {},13! {},19 {},8! {},18 {},16! {},25 {},32!", x(15), x(17), x(18), x(21), x(25), x(27), x(30), x(29), x(24)))
                .tone(4, text("{},31! {},23 {},20 {},14! {},22 {},32!", x(17), x(19), x(22), x(24.6), x(27), x(23)))
                .tone(5, text("{},31! {},26 {},21! {},27 {},31!", x(19), x(20.6), x(23.6), x(24.4), x(22)));
        }
    } else {
        // The strap of a keeper's badge.
        s.part("steel", 4, "l:40,30,1 52,42,1.1 64,30,1", 1);
        s.form("steel", 4, "p:52,38 57,41 56,48 52,52 48,48 47,41", 3).tone(4, "e:52,44.6,2,2.2", "holy");
    }
    if (over_wings)
        arms();
    // Hood and face. The light comes from behind him.
    s.form("gloom", 4, "52,8 63,13 68,23 65,34! 58,38 46,38 39,34! 36,23 41,13", 9);
    s.part("ink", 0, "52,14 60,17 61,26 57,36 47,36 43,26 44,17", 1);
    s.put(grid(R"(
...cddddc...
..cdddddddc.
.cddddddddd.
.d##ddddd##d
.dd##ddd##dd
.d#pqddd#pqd
.dd##ddd##dd
..dddddddddc
..cdddedddd.
...ddddddd..
...cd###dc..
....cdddc...
.....ccc....
)", {form == NIGHT ? "pale" : "dusk", "", "", glow}), 46, 18);
    // The crown.
    for (int i = -3; i <= 3; i++)
        s.form(form == BONE ? "bone" : form == FIRE ? "iron" : "steel", i < 1 ? 4 : 3, text("p:{},{} {},{} {},{}", 52 + i * 4.1 - 2.2, 15 + i * i * 0.5, 52 + i * 6.6, 1 + i * i * 0.9, 52 + i * 4.1 + 2.2, 15 + i * i * 0.5), 1);
    s.part(glow, 4, "d:52,13 44,14 60,14", 0);
    return standing(s.clean().outline());
}

}

PICTURE(monster("thousand_face"), 0, 88) { return thousand_face(); }
PICTURE(monster("thousand_face_raise"), 0, 0) { return thousand_face(true); }
PICTURE(monster("face_decoy"), 0, 88) { return thousand_face(); }
PICTURES {
    for (auto [form, name] : {std::pair(NIGHT, "night_lord"), {BLOOD, "night_lord_blood"}, {BONE, "night_lord_bone"}, {FIRE, "night_lord_fire"}}) {
        add_picture(monster(name), 0, 92, [form] { return Picture(night_lord(form)); });
        add_picture(monster(text("{}_raise", name)), 0, 0, [form] { return Picture(night_lord(form, true)); });
    }
}
