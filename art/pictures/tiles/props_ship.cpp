// Props of a ship, above and below deck, and of the cave it lies in.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// A spar seen from the side, lit on its upper edge.
void spar(Sprite& s, double x1, double y1, double r1, double x2, double y2, double r2, const char* ramp = "tree", int level = 3) {
    s.form(ramp, level, text("l:{},{},{} {},{},{}", x1, y1, r1, x2, y2, r2), std::max(r1, r2));
}

}

// --- on deck

// The lower part of a mast, which passes through every deck.
static Picture mast_below() {
    Sprite s(42, 92);
    spar(s, 21, 6, 8.6, 21, 84, 9.4);
    for (int y : {22, 50, 76})
        s.form("iron", 3, text("r:11,{},20,5", y), 1.6).tone(5, text("d:14,{} 21,{} 27,{}", y + 2, y + 2, y + 2));
    s.form("wood", 3, "p:5,2 37,2 33,9 9,9", 3);
    s.form("wood", 3, "p:7,83 35,83 38,90 4,90", 3);
    for (auto [x, y] : {std::pair(18, 34), std::pair(24, 40), std::pair(17, 62)})  // marks for counted days
        s.part("tree", 1, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", x, y, x, y + 4, x + 2, y, x + 2, y + 4, x - 1, y + 3, x + 4, y + 1), 0);
    return finished(s);
}

// A mast on the upper deck, with its lower yard, the remains of the sail, and a cage.
PROP(mast) {
    if (std::string_view(land.name) != "act8_deck")
        return mast_below();
    Sprite s(150, 176);
    spar(s, 75, 2, 5, 75, 168, 7.4);
    for (int y : {24, 60, 104, 140})
        s.form("iron", 3, text("r:{},{},{},4", 69 - y * .012, y, 12 + y * .026), 1.4).tone(5, text("d:71,{}", y + 1));
    s.form("tree", 4, "l:6,58,2.4 75,53,4 144,58,2.4", 3.4);
    for (int x : {24, 44, 62, 90, 108, 128})
        s.form("canvas", 3, text("r:{},{},2.6,9", x, 51 + std::abs(x - 75) / 22), 1);
    // The torn sail.
    for (auto [x, w, h, level] : {std::tuple(10, 15, 34, 2), std::tuple(29, 12, 20, 3), std::tuple(47, 14, 42, 3), std::tuple(90, 13, 26, 2), std::tuple(110, 18, 47, 3)}) {
        double y = 60 - (75 - std::abs(x - 75)) * .05;
        Part rag = s.part("canvas", level, text("{},{}! {},{}! {},{} {},{}! {},{} {},{}! {},{}", x, y, x + w, y, x + w - 1, y + h * .5, x + w * .8, y + h, x + w * .5, y + h * .62, x + w * .2, y + h * .9, x + 1, y + h * .4));
        rag.tone(level + 1, text("l:{},{},1 {},{},.8", x + w * .3, y, x + w * .3, y + h * .5)).tone(level - 1, text("l:{},{},1 {},{},1", x + w * .72, y, x + w * .78, y + h * .7)).tone(1, text("k:{},{} {},{}", x, int(y), x + w, int(y)));
    }
    // The rail around its foot, where the ropes are tied.
    s.form("wood", 3, "r:52,148,4,20|r:94,148,4,20", 2);
    s.form("wood", 4, "r:49,146,52,5", 2);
    for (int x : {56, 64, 82, 90}) {
        s.part("bone", 3, text("r:{},142,1.6,12", x), 0);
        s.part("canvas", 3, text("e:{},157,2.6,5|-e:{},157,1.2,3", x + .8, x + .8));
    }
    s.form("iron", 2, "e:75,169,12,4", 2);
    return finished(s);
}

PROP(helm) {
    Sprite s(56, 58);
    s.form("wood", 3, "p:16,34 40,34 43,56 13,56", 4).tone(2, "k:16,45 41,45");
    s.form("gold", 3, "r:14,33,28,3", 1);
    for (int i = 0; i < 8; i++) {
        s.turn(i * 45 + 12, 28, 24, 28, 24);
        s.form("tree", i < 3 || i > 6 ? 4 : 3, "l:28,22,1 28,8,1.2 28,3,1.7", 1.6);
    }
    s.straight();
    s.form("wood", 4, "e:28,24,16.4,16.4|-e:28,24,12.6,12.6", 2);
    s.part("gold", 4, "e:28,24,4,4").tone(5, "e:27,23,1.6,1.6").tone(2, "e:28,24,1,1");
    return finished(s);
}

PROP(ship_bell) {
    Sprite s(36, 56);
    spar(s, 7, 8, 1.8, 6, 54, 2.2, "wood"), spar(s, 29, 8, 1.8, 30, 54, 2.2, "wood", 2);
    s.form("wood", 4, "3,12! 8,5 18,2.4 28,5 33,12! 28,10 18,7.6 8,10", 2);
    s.form("bronze", 3, "9,31! 11.6,26 12.6,17 18,13 23.4,17 24.4,26 27,31!", 5).tone(1, "k:11,27 25,27").tone(5, "d:14,18 14,19 13,22");
    s.part("iron", 2, "e:18,32,2,2");
    s.part("canvas", 4, "l:18,34,.7 19,40,.7 17,45,.8", 0);
    return finished(s);
}

PROP(rope_coil) {
    Sprite s(32, 22);
    for (auto [y, rx, ry, level] : {std::tuple(14.0, 13.0, 6.0, 2), std::tuple(11.0, 12.4, 5.6, 3), std::tuple(8.4, 11.4, 5.0, 3)}) {
        Part turn = s.part("canvas", level, text("e:16,{},{},{}|-e:16,{},{},{}", y, rx, ry, y - .4, rx - 4, ry - 2.8));
        texture(s, turn, [&, level = level](int x, int y) { return tone("canvas", level + ((x + y) % 4 == 0) - ((x + y) % 4 == 2)); });
    }
    s.part("canvas", 3, "l:26,14,1 30,18,1 27,20,.9", 0);
    return finished(s);
}

PROP(shot_rack) {
    Sprite s(44, 22);
    s.form("wood", 3, "p:2,11 42,11 42,20 2,20", 2);
    for (int i = 0; i < 4; i++)
        s.form("iron", 2, text("e:{},9.4,4.6,4.6", 7.6 + i * 9.6), 4).tone(5, text("d:{},7", int(6 + i * 9.6)));
    s.part("wood", 4, "r:2,13,40,2", 1);
    return finished(s);
}

// The ship's boat, upside down on its supports.
PROP(longboat) {
    Sprite s(100, 50);
    s.form("tree", 2, "p:22,40 30,40 32,48 20,48|p:70,40 78,40 80,48 68,48", 2);
    Part hull = s.form("wood", 3, "3,37! 12,22 30,11 52,7 74,10 90,20 97,35! 74,42 50,43.6 24,42", 14);
    for (int i = 0; i < 3; i++)
        hull.tone(1, text("l:{},{},.5 52,{},.5 {},{},.5", 8 + i * 3, 33 - i * 5, 35 - i * 8, 94 - i * 4, 31 - i * 5));
    s.form("tree", 4, "l:5,34,1.6 16,20,1.6 32,9.6,1.7 52,5,1.8 74,8,1.7 92,21,1.5", 1.6);
    s.part("ink", 0, "p:56,24 64,21 70,26 66,33 58,32").tone(1, "p:58,24 64,22 68,25 60,27", "wood");
    stamp(s, 16, 36, "marsh", ".e..ee. dedded. .cdccdd");
    return finished(s);
}

// A gun in the side of the ship, seen from outside.
PROP(side_gun) {
    Sprite s(32, 50);
    s.part("ink", 0, "r:6,14,20,17");
    s.form("red", 2, "p:3,4 29,4 27,14 5,14", 2).tone(1, "k:11,6 11,13|k:20,6 20,13");
    s.form("iron", 2, "e:16,23,6.6,6.2", 3);
    s.part("ink", 0, "e:16,23.4,3.4,3.2", 0);
    s.form("wood", 3, "r:4,31,24,2.6", 1);
    return finished(s);
}

// A lit cabin window with the silhouette of the captain.
PROP(cabin_window) {
    Sprite s(40, 62);
    s.form("gold", 2, "4,49! 4,18 9,11 20,8 31,11 36,18 36,49!", 3);
    s.part("glowg", 2, "7,46! 7,19 11,14 20,11 29,14 33,19 33,46!", 0).tone(3, "9,44! 9,21 14,16 22,15 27,20 26,44!").tone(4, "12,38 13,24 18,20 20,30");
    s.part("gold", 2, "r:19,11,2,36|r:7,23,26,1.6|r:7,34,26,1.6", 0).tone(4, "r:19,12,.8,34");
    s.form("gold", 3, "r:2,48,36,4", 1).tone(5, "k:3,48 20,48");
    return finished(s);
}

PROP(stern_lantern) {
    Sprite s(30, 60);
    spar(s, 15, 32, 2, 15, 58, 2.6, "iron");
    s.form("gold", 3, "p:8,30 22,30 19,35 11,35", 2);
    s.part("glowg", 3, "p:7,14 23,14 21,30 9,30").tone(4, "p:9,15 17,15 16,29 10,29").tone(5, "e:13,21,2,4");
    s.part("gold", 2, "r:7,14,1.6,16|r:14.4,14,1.4,16|r:21.4,14,1.6,16", 0);
    s.form("gold", 3, "5,14! 9,8 15,5 21,8 25,14!", 3);
    s.form("gold", 4, "e:15,4,2,2.4", 1);
    return finished(s);
}

// A grating over the hold, with a green light below.
PROP(grating) {
    Sprite s(100, 70);
    s.form("wood", 3, "p:2,4 98,4 98,68 2,68", 3).tone(4, "k:3,5 96,5");
    s.part("ink", 0, "r:9,11,82,50", 0).tone(1, "r:34,26,34,22", "glowg");
    for (int x = 9; x < 91; x += 9)
        s.part("wood", 3, text("r:{},11,4,50", x), 0).tone(4, text("r:{},11,1,50", x)).tone(2, text("r:{},11,1,50", x + 3));
    for (int y = 11; y < 61; y += 9)
        s.part("wood", 3, text("r:9,{},82,4", y), 0).tone(4, text("r:9,{},82,1", y)).tone(1, text("r:9,{},82,1", y + 3));
    s.part("wood", 2, "r:2,61,96,7", 0).tone(3, "k:2,61 97,61").tone(1, "k:30,62 30,67|k:68,62 68,67");
    return s.outline();
}

// A lantern post that marks the hero's progress. The game darkens it until it is lit, and tints the lanterns of the
// dead.
PROP(lantern_post) {
    Sprite s(32, 68);
    spar(s, 10, 12, 2.4, 10, 65, 3.2, "tree");
    s.form("tree", 4, "l:8,13,1.6 18,8,1.6 26,9,1.3", 1.6);
    for (double y : {44.0, 47.0, 50.0})
        s.part("canvas", 3, text("l:6,{},1.2 10,{},1.3 14,{},1.2", y, y + 1.6, y)).tone(4, text("k:7,{} 10,{}", int(y - 1), int(y)));
    s.part("iron", 3, "e:24,13,1.6,2.2|-e:24,13,.6,1", 0);
    s.form("gold", 2, "p:18,20 21,15 27,15 30,20", 2).tone(4, "k:20,18 23,16");
    s.part("holy", 3, "p:18,20 30,20 29,34 19,34").tone(4, "p:19,21 26,21 25,33 20,33").tone(5, "e:23.4,28,2.2,4");
    s.part("gold", 2, "r:18,20,1.4,14|r:23.4,20,1.2,14|r:28.6,20,1.4,14", 0);
    s.form("gold", 3, "p:18,34 30,34 28,38 20,38", 2);
    stamp(s, 5, 61, "marsh", ".e..e... dede.de. dcddedde");
    return finished(s);
}

// A fallen sail.
PROP(fallen_sail) {
    Sprite s(110, 72);
    Part cloth = s.form("canvas", 3, "4,20! 24,8 44,13 66,4 92,12 106,28! 98,40 102,54! 84,52 72,66! 56,56 40,67! 30,54 12,58! 14,40", 9);
    cloth.tone(2, "l:20,16,1.4 34,30,1.8 30,50,1|l:62,9,1 70,28,2 62,52,1.2|l:92,18,1 86,34,1.6 90,48,1").tone(4, "l:28,14,1 42,32,1.4 40,50,.8|l:74,10,1 80,30,1.5 76,50,.9").tone(2, "k:8,24 26,13 46,18 66,9 92,17");
    s.part("ink", 1, "46,36 54,32 60,38 54,44|88,42 94,40 94,46", 1);
    s.part("tree", 3, "l:3,16,1.8 52,9,2.2 108,22,1.6").tone(4, "l:3,15.2,.6 52,8,.8 107,21,.5");
    return s;
}

// The bowsprit with the gilded figurehead of a woman who covers her face.
PROP(bowsprit) {
    Sprite s(150, 66);
    spar(s, 4, 36, 5, 146, 12, 2.4);
    for (int x : {30, 64, 98})
        s.form("iron", 3, text("r:{},{},4,{}", x, 34 - x * .17 - 4, 10 - x / 30), 1);
    s.part("canvas", 3, "l:30,40,.7 80,38,.7 142,15,.6|l:26,44,.7 70,44,.7 120,19,.6", 0);
    s.form("wood", 3, "p:0,40 26,38 34,46 26,64 0,64", 4).tone(1, "k:1,48 30,47|k:1,56 28,55");
    // The figurehead below the spar, with her hands in front of her eyes.
    s.form("gold", 3, "22,62! 24,50 30,43 38,40! 44,44! 42,52 36,58 30,64!", 5).tone(1, "l:28,62,.6 33,53,.7 40,46,.6|l:33,61,.5 38,54,.6");
    s.form("gold", 4, "36,43! 35,36 39,31 45,32 47,36 44,38 42,44!", 4);
    s.form("bone", 4, "e:45,37,3.4,3.8", 3);
    s.form("bone", 3, "l:40,46,1.5 47,44,1.5 48,37,1.7", 1.5).tone(5, "d:47,36 48,38");
    return finished(s);
}

// A broken piece of the rail.
PROP(rail_stump) {
    Sprite s(58, 30);
    for (auto [x, h] : {std::pair(6, 22), std::pair(20, 17), std::pair(34, 24), std::pair(49, 12)})
        s.form("wood", 3, text("p:{},28 {},28 {},{} {},{} {},{}", x - 3, x + 3, x + 3, 28 - h + 3, x, 28 - h, x - 3, 28 - h + 4), 2);
    s.form("tree", 4, "p:1,11 27,9 26,14 1,15", 1.6).tone(5, "k:3,11 24,10");
    s.form("tree", 3, "p:31,12 42,10 45,6 44,14 31,16", 1.6);
    return finished(s);
}

// --- below deck

static Picture hammock(bool taken) {
    Sprite s(76, 50);
    for (double x : {5.0, 70.0})
        spar(s, x, 2, 1.8, x, 48, 2.4, "wood", x < 20 ? 3 : 2);
    s.part("canvas", 4, "l:6,12,.7 18,19,.7|l:6,13,.6 17,24,.6|l:69,12,.7 58,19,.7|l:69,13,.6 59,24,.6", 0);
    if (taken) {                                     // a sleeping sailor
        s.form("bone", 4, "e:24,17,5,4.8", 4).tone(0, "d:23,17 26,17 25,19");
        s.form("blue", 3, "28,19! 40,15 54,18 56,24 30,26", 4);
    } else {
        s.form("red", 2, "22,20 34,17 50,19 54,24 26,25", 3);
    }
    Part cloth = s.form("canvas", 3, "14,18! 22,23 38,25.4 54,23 62,18! 60,30 50,37 38,39 26,37 16,30", 7);
    cloth.tone(2, "l:20,27,.6 38,31,.6 56,27,.6").tone(4, "l:18,22,.6 30,26,.7 40,27,.6");
    if (taken)
        s.part("bone", 4, "l:46,24,1 48,33,.9 46,38,.8", 1);
    return finished(s);
}
PROP(hammock) { return hammock(false); }
PROP(hammock_taken) { return hammock(true); }

PROP(sea_chest) {
    Sprite s(34, 26);
    s.form("teal", 3, "p:3,11 31,11 30,24 4,24", 3);
    s.form("teal", 4, "p:2,5 32,5 32,11 2,11", 3);
    for (int x : {7, 24})
        s.form("iron", 3, text("r:{},5,3,19", x), 1);
    s.part("gold", 4, "r:15,9,4,5").tone(0, "d:17,11");
    s.part("canvas", 3, "l:2,14,.9 0,17,.9 2,20,.8|l:32,14,.9 33,17,.9 32,20,.8", 0);
    return finished(s);
}

// A chart held down by a knife. The line on it runs in circles.
PROP(chart_table) {
    Sprite s(72, 48);
    s.form("wood", 2, "r:7,26,5,20|r:59,26,5,20", 2);
    s.form("wood", 3, "p:5,12 66,12 70,28 1,28", 2);
    s.form("wood", 2, "r:1,28,69,4", 1).tone(3, "k:2,28 60,28");
    s.form("bone", 3, "p:12,13 46,13 49,26 9,26", 1).tone(4, "p:13,14 34,14 32,24 11,24").tone(2, "e:29,19.6,9,4|-e:29,19.6,7.6,2.8|e:30,19.4,5,2|-e:30,19.4,3.8,1.2", "red").tone(2, "k:14,23 20,21|k:40,15 45,16");
    s.part("steel", 4, "l:39,20,1 43,11,.6").tone(5, "d:42,13");
    s.part("leath", 3, "l:43,11,1.2 45,6,1.3");
    s.part("canvas", 4, "r:56,12,4,9").tone(5, "r:56,12,1.6,9");
    flame(s, 58, 12, .42);
    s.form("gold", 3, "e:58,21.6,4.6,1.8", 1);
    return finished(s);
}

PROP(hanging_lamp) {
    Sprite s(20, 66);
    s.part("iron", 2, "r:9.4,0,1.2,12", 0);
    s.form("iron", 3, "p:5,15 10,11 15,15", 1);
    s.part("fire", 3, "p:5,15 15,15 14,25 6,25").tone(4, "p:6,16 11,16 11,24 7,24").tone(5, "e:9.4,20,1.4,2.6");
    s.part("iron", 2, "r:5,15,1.2,10|r:9.6,15,1,10|r:14,15,1.2,10|r:5,25,10,2.4", 0);
    return s.outline();
}

// An open gun port, with the sea outside.
PROP(gun_port) {
    Sprite s(36, 56);
    s.form("wood", 4, "p:4,6 32,6 30,16 6,16", 2).tone(2, "k:13,8 13,15|k:22,8 22,15");
    s.part("ink", 0, "r:5,16,26,22");
    s.part("slate", 1, "r:7,18,22,12", 0).tone(2, "r:7,24,22,6");
    s.part("sea", 2, "r:7,29,22,7", 0).tone(4, "k:9,30 14,30|k:18,31 25,31|k:12,33 17,33");
    s.part("bone", 4, "e:23,21.4,2.8,2.8", 0).tone(5, "e:22.4,21,1.4,1.4");
    s.form("wood", 3, "r:4,37,28,3.6", 1);
    return finished(s);
}

// A gun that points through its port.
PROP(gun_out) {
    Sprite s(48, 62);
    s.form("wood", 4, "p:9,3 39,3 37,11 11,11", 2).tone(2, "k:18,5 18,10|k:29,5 29,10");
    s.part("ink", 0, "r:10,11,28,20");
    s.part("sea", 1, "r:12,22,24,8", 0).tone(3, "k:13,24 17,24|k:31,26 35,26");
    s.form("rust", 3, "p:13,36 35,36 39,57 9,57", 3).tone(2, "k:11,47 37,47");
    for (double x : {8.0, 40.0})
        for (double y : {42.0, 55.0})
            s.form("tree", x < 20 ? 4 : 3, text("e:{},{},3,4.4", x + (y < 50 ? (x < 20 ? 2 : -2) : 0), y), 2);
    s.form("iron", 2, "19,15! 29,15! 30,26 33,40 33,49 28,53 20,53 15,49 15,40 18,26", 8);
    for (auto [y, half] : {std::pair(18, 6.0), std::pair(29, 7.4), std::pair(42, 9.8)})
        s.form("iron", 3, text("l:{},{},1.3 24,{},1.4 {},{},1.3", 24 - half, y, y + 1.6, 24 + half, y), 1.4);
    s.form("iron", 3, "e:24,54.4,3,3", 2);
    s.part("ink", 1, "e:24,46.6,1.1,1", 0);
    s.part("canvas", 3, "l:32,45,.9 43,40,.9 44,26,.8|l:16,45,.9 5,40,.9 4,26,.8", 0);
    return finished(s);
}

// Bales and boxes tied down under a net.
PROP(cargo) {
    Sprite s(74, 74);
    s.form("wood", 3, "p:3,40 37,40 37,72 3,72", 3).tone(2, "k:4,50 36,50|k:4,61 36,61");
    s.form("wood", 2, "p:38,36 71,36 71,72 38,72", 3).tone(1, "k:39,48 70,48|k:39,60 70,60");
    s.form("canvas", 3, "5,40! 4,26 12,20 30,20 36,27 36,40!", 7);
    s.form("rust", 3, "38,36! 38,22 46,16 62,17 69,24 69,36!", 7);
    s.form("canvas", 2, "16,21! 17,10 26,5 42,5 50,11 50,20! 34,24", 7);
    for (int i = 0; i < 7; i++)
        s.part("canvas", 4, text("l:{},{},.7 {},71,.7", 12 + i * 9, 20 - std::min(i, 6 - i) * 5, 3 + i * 11.4), 0, .45);
    for (int y : {22, 36, 50, 63})
        s.part("canvas", 3, text("l:4,{},.7 37,{},.7 70,{},.7", y + 4, y, y + 3), 0, .45);
    return finished(s);
}

// A load that hangs from the beams by a rope.
PROP(cargo_sling) {
    Sprite s(60, 118);
    s.part("canvas", 3, "l:30,0,1 30,20,1", 0).tone(4, "k:29,0 29,20");
    s.form("iron", 3, "e:30,22,3,3.4|-e:30,22,1.2,1.6", 1);
    s.form("wood", 3, "p:14,40 38,36 42,58 18,64", 3).tone(2, "k:16,50 40,46");
    s.form("rust", 3, "34,40 48,42 50,56 40,64 32,56", 5);
    s.form("canvas", 2, "12,56 24,52 36,58 34,70 20,71 13,64", 6);
    for (int i = 0; i < 7; i++)
        s.part("canvas", 4, text("l:30,25,.7 {},48,.7 {},70,.7", 9 + i * 7, 18 + i * 4), 0, .45);
    for (int y : {40, 50, 60, 68})
        s.part("canvas", 3, text("l:{},{},.7 30,{},.7 {},{},.7", 30 - (y < 66 ? 21 : 12) + (y < 45 ? 8 : 0), y, y + 3, 30 + (y < 66 ? 21 : 12) - (y < 45 ? 8 : 0), y), 0, .45);
    return finished(s);
}

// --- the cave

// Floating lights for the dead of a village, with their reflections.
static Picture river_lights(int width, int height, std::initializer_list<std::tuple<double, double, double>> lamps) {
    Sprite s(width, height), water(width, height);
    for (auto [x, y, k] : lamps) {
        s.turn(0, 0, 0, x, y, k);
        s.form("wood", 3, "p:-10,2 10,2 7,6 -7,6", 2);
        s.part("fire", 3, "p:-6,-11 6,-11 7,2 -7,2", 0).tone(4, "p:-5,-9 5,-9 6,2 -6,2").tone(5, "e:0,-2,3.4,5");
        s.part("red", 2, "r:-7,-12,14,1.4|r:-7,1,14,1.2", 0);
        water.turn(0, 0, 0, x, y, k);
        for (auto [down, wide, level] : {std::tuple(6, 15, 2), std::tuple(9, 11, 3), std::tuple(12, 16, 1), std::tuple(15, 8, 3), std::tuple(18, 11, 1), std::tuple(21, 5, 2)})
            water.part("fire", level, text("r:{},{},{},1", -wide + down % 4, down, 2 * wide), 0);
    }
    s.clean().outline();
    s.put_under(water, 0, 0);
    return s;
}

// A sign laid out on the beach with driftwood.
PROP(sand_sign) {
    constexpr int W = 158, H = 104;
    Sprite s(W, H);
    Part bones = s.part("lime", 3, "l:22,44,4.4 136,92,4.4|l:136,44,4.4 22,92,4.4|e:18,38,6,5|e:25,49,5,4|e:140,38,6,5|e:133,49,5,4|e:18,98,6,5|e:25,87,5,4|e:140,98,6,5|e:133,87,5,4", 0);
    s.part(land.a.ramp, 1, "79,11 104,15 117,32 113,50 103,57! 102,76! 56,76! 55,57! 45,50 41,32 54,15", 0);
    Part skull = s.part("bone", 3, "79,13 102,17 114,32 110,48 101,55! 100,73! 58,73! 57,55! 48,48 44,32 56,17", 0);
    broken(s, bones, "lime", 7, 5, 3);
    broken(s, skull, "bone", 8, 6, 3.3);
    s.part(land.a.ramp, 0, "e:64,40,9.4,8|e:94,40,9.4,8|p:79,47 84,58 74,58|r:67,64,2.4,10|r:77.6,64,2.4,10|r:88,64,2.4,10", 0).tone(1, "e:65,42,7,5|e:95,42,7,5");
    return s;
}

// The bow of another ship, wrecked in the bay, with its figurehead.
PROP(ship_bow) {
    constexpr double LARGER = 1.17, SUNK = 20;
    constexpr int W = 246, LINE = 156;                  // px: the waterline
    Sprite s(W, 168);
    s.turn(0, 0, 0, 0, 0, LARGER);
    // The foremast with the remains of its sail.
    s.form("wood", 3, "l:112,92,3.6 104,8,2", 3);
    s.form("wood", 4, "l:68,30,1.8 146,22,1.8", 2);
    Part sail = s.form("bone", 4, "70,32! 104,28 144,24! 146,44 140,58! 134,52 128,70! 120,60 112,78! 104,66 96,76! 90,62 80,70! 76,52", 8);
    sail.tone(3, "l:86,34,1 90,66,2.6|l:106,30,1 110,74,3|l:126,28,1 130,64,2.6").tone(2, "e:98,46,4,5|e:122,40,3,4", "ink");
    s.part("leath", 3, "k:104,9 40,52|k:104,9 166,72|k:144,24 160,70", 0);
    s.turn(0, 0, SUNK, 0, 0, LARGER);
    // The ribs behind the torn planks.
    for (int i = 0; i < 4; i++)
        s.form("tree", 3 - i / 2, text("l:{},150,3 {},122,2.6 {},{},1.6", 158 + i * 13, 168 + i * 12, 164 + i * 11, 88 + i * 9), 2);
    Part hull = s.form("wood", 3, "20,66! 44,82 84,90 126,92 160,88! 154,96! 166,102! 156,110! 170,118! 158,126! 172,136! 164,156! 62,156! 46,132 30,100", 22);
    for (int row = 0; row < 8; row++)
        hull.tone(1, text("l:{},{},.6 50,{},.6 90,{},.6 130,{},.6 172,{},.6", 22 + row * 4, 74 + row * 10, 92 + row * 8.6, 99 + row * 8, 101 + row * 7.8, 97 + row * 8));
    hull.tone(4, "k:36,92 52,98|k:60,110 84,114|k:66,126 80,128|k:96,108 112,109").tone(2, "l:60,146,8 110,150,9 168,150,8", "marsh").tone(3, "l:62,140,1.6 90,143,2 120,142,1.4", "marsh");
    // A light behind the hole in the hull.
    s.part("ink", 0, "96,116! 110,112 118,118! 132,114 140,124! 136,140 120,146 104,142! 92,130", 1).tone(1, "e:118,134,18,9", "glowg").tone(3, "e:118,136,9,5", "glowg");
    for (int x : {106, 118, 130})
        s.form("tree", 3, text("l:{},146,1.8 {},128,1.6 {},113,1.2", x - 1, x, x + 2), 1);
    s.form("gold", 3, "l:20,67,1.8 44,83,2 84,91,2 126,93,2 158,89,1.8", 2);
    s.form("wood", 4, "l:19,61,2 44,75,2 84,83,2 126,85,2 152,82,1.8", 2);
    for (auto [x, y] : {std::pair(32, 70), std::pair(50, 78), std::pair(68, 82), std::pair(86, 85), std::pair(104, 86), std::pair(122, 87), std::pair(140, 86)})
        s.form("wood", 4, text("l:{},{},1.3 {},{},1.3", x, y - 1, x, y + 6), 1);
    // The anchor.
    s.form("iron", 3, "e:58,100,4,4|-e:58,100,1.8,1.8", 1);
    s.part("rust", 4, "l:58,104,1 59,124,1.2|l:51,119,1 54,126,1.5 60,128,1.6 66,125,1.5 68,118,1|l:54,108,.9 63,107,.9", 1);
    s.form("wood", 4, "l:38,74,3.2 4,40,1.4", 2);
    s.part("leath", 3, "k:5,41 104,29|k:5,41 26,88", 0);
    // The figurehead below the bowsprit.
    s.form("bone", 4, "30,92! 22,84 16,74 17,67 22,66 28,72 34,82", 5).tone(3, "l:24,74,.8 30,88,1");
    s.form("bone", 5, "l:19,71,2 11,72,1.6 5,67,1.2", 2);
    s.form("bone", 5, "e:15,61,4.4,5", 4).tone(1, "d:12,61 13,61 12,64");
    s.form("gold", 4, "12,56! 17,54 22,58 23,66 29,74! 22,72 19,66 17,59", 3);
    for (auto [x, y] : {std::pair(74, 100), std::pair(146, 108), std::pair(152, 132)})
        s.part("marsh", 4, text("l:{},{},1.4 {},{},1.6 {},{},.7", x, y, x - 2, y + 12, x + 1, y + 22), 0);
    Picture p = finished(s);
    for (int y = LINE - 8; y < p.height(); y++)         // the part below the waterline is under water
        for (int x = 0; x < W; x++)
            if (const double off = (x - 132) / 74.0; y > LINE - 3 * off * off + std::sin(x * .4))
                p.set(x, y, {});
    water_round(p, 132, LINE - 3, 76, 3);
    return p;
}

PROP(river_lamp) { return river_lights(38, 38, {{19, 14, .9}}); }
PROP(river_lamps) { return river_lights(96, 52, {{19, 11, .7}, {74, 17, .8}, {44, 27, 1}}); }

// The ghost ship beside the dock, as the hero first sees it: its rear part with the lit windows of the captain's
// cabin. It is higher than the light in the cave reaches.
PROP(black_tide) {
    constexpr int W = 768, H = 262, WATER = 254, BOW = 632;
    Sprite s(W, H);
    // The hull rises towards the stern.
    auto rail = [](double x) { return 128 + 22 * std::sin(std::min(x, 420.0) / 420 * M_PI / 2) - (x < 150 ? 26 : 0); };
    auto mast = [&](double x, double thick) {
        spar(s, x, 0, thick * .8, x, 150, thick, "tree", 2);
        for (int y : {30, 84})
            s.form("iron", 2, text("r:{},{},{},5", x - thick, y, thick * 2), 1);
        for (int side : {-1, 1})                     // shrouds
            for (int i = 0; i < 3; i++)
                s.part("tree", 2, text("l:{},0,.6 {},{},.7", x + side * (10 + i * 5), x + side * (44 + i * 13), rail(x + side * 50) + 4), 0, .4);
        for (int side : {-1, 1})
            for (int y = 8; y < 140; y += 9)
                s.part("tree", 1, text("k:{},{} {},{}", int(x + side * (10 + y * .25)), y, int(x + side * (20 + y * .42)), y), 0);
    };
    mast(232, 7), mast(520, 9);
    for (auto [x, y, w, h] : {std::tuple(170, 38, 34, 62), std::tuple(212, 36, 26, 40), std::tuple(262, 38, 30, 76), std::tuple(440, 22, 40, 70), std::tuple(492, 20, 26, 46), std::tuple(546, 22, 44, 84)})
        s.part("canvas", 2, text("{},{}! {},{}! {},{} {},{}! {},{} {},{}! {},{}", x, y, x + w, y, x + w - 2, y + h * .5, x + w * .8, y + h, x + w * .5, y + h * .66, x + w * .2, y + h * .92, x + 2, y + h * .4)).tone(3, text("l:{},{},2 {},{},1.4", x + w * .3, y + 1, x + w * .3, y + h * .5)).tone(1, text("l:{},{},1.6 {},{},1.4", x + w * .7, y + 2, x + w * .76, y + h * .7));
    spar(s, 150, 37, 2.6, 316, 37, 2.6, "tree", 3);
    spar(s, 416, 21, 3, 624, 21, 3, "tree", 3);

    std::string side = text("p:14,{} 150,{} 152,{}", rail(14), rail(149), rail(152));
    for (int x = 200; x < BOW; x += 40)
        side += text(" {},{}", x, rail(x));
    side += text(" {},{} 631,168 624,190 612,214 596,236 574,{} 74,{} 50,232 34,206 22,176", BOW, rail(BOW) - 3, WATER, WATER);
    Part hull = s.part("wood", 2, side);
    texture(s, hull, [&](int x, int y) {
        double deep = y - rail(x > 151 ? x : 152 + x * .0);
        int row = int(std::floor(deep / 8)), in = int(deep - row * 8);
        int level = in == 7 ? 0 : in == 0 ? 2 : 1;
        if (row == 3 || row == 8)                    // the thick planks along the hull
            level = in == 7 ? 0 : in == 0 ? 4 : in < 3 ? 3 : 2;
        if (in && in < 7 && grain(x / 9, row * 8 + in, 4) > .82)
            level = std::max(0, level - 1);
        if ((x + row * 47) % 96 == 11 && in < 7)
            level = 0;
        bool weed = y > 226 + hills(x / 9.0, 3, 64, 5) * 26 - 8;
        return tone(weed ? "marsh" : "wood", weed ? (y > 246 ? 0 : grain(x / 2, y / 2, 6) > .6 ? 2 : 1) : level);
    });
    for (int x = 196; x < 600; x += 58) {            // gun ports with open lids
        if (x > 480 && x < 560)
            continue;
        double y = rail(x) + 41;
        s.part("ink", 0, text("r:{},{},22,17", x, y + 6));
        s.form("red", 2, text("p:{},{} {},{} {},{} {},{}", x - 2, y - 4, x + 24, y - 4, x + 23, y + 6, x - 1, y + 6), 2);
        s.form("iron", 2, text("e:{},{},5.6,5.4", x + 11, y + 15), 3);
        s.part("ink", 0, text("e:{},{},3,2.8", x + 11, y + 15.4), 0);
    }
    // The rail, with a gap where people climb aboard.
    for (auto [from, to] : {std::pair(152, 510), std::pair(546, BOW - 4)}) {
        std::string cap;
        for (int x = from; x <= to; x += 10)
            cap += text("{},{},2.6 ", x, rail(x));
        s.form("wood", 4, "l:" + cap, 2.4);
    }
    s.part("ink", 0, text("r:515,{},26,13", rail(528) + 3), 0);
    for (int x : {510, 542})
        s.form("wood", 4, text("r:{},{},4,24", x, rail(x) - 6), 1.4);
    for (int i = 0; i < 10; i++)
        s.form("tree", 3, text("r:517,{},22,3", rail(528) + 18 + i * 9), 1);

    // The cabin with its worn gilding.
    s.form("wood", 3, text("p:10,{} 152,{} 152,{} 14,{}", 92, 96, 106, 103), 3);
    for (int x : {26, 52, 78, 104, 130})
        s.form("wood", 4, text("r:{},78,3,18", x), 1);
    s.form("wood", 4, "l:12,77,2.4 150,80,2.4", 2);
    for (int i = 0; i < 4; i++) {
        double x = 32 + i * 29, y = 124 + i * .6;
        s.form("gold", 2, text("{},{}! {},{} {},{} {},{} {},{}!", x, y + 30, x, y + 5, x + 10, y - 3, x + 20, y + 5, x + 20, y + 30), 2);
        s.part("glowg", 2, text("{},{}! {},{} {},{} {},{} {},{}!", x + 2.4, y + 28, x + 2.4, y + 6, x + 10, y, x + 17.6, y + 6, x + 17.6, y + 28), 0).tone(3, text("r:{},{},9,16", x + 3, y + 9)).tone(4, text("r:{},{},4,9", x + 4, y + 11));
        s.part("gold", 2, text("r:{},{},1.6,28|r:{},{},15,1.6", x + 9.4, y, x + 2.6, y + 13), 0);
        if (i == 2)                                  // the captain's silhouette
            s.part("ink", 1, text("{},{}! {},{} {},{} {},{} {},{}!|e:{},{},2.6,2.8|{},{}! {},{} {},{} {},{}!", x + 3, y + 28, x + 4.6, y + 20, x + 10, y + 17.4, x + 15.6, y + 20, x + 17, y + 28, x + 10, y + 15, x + 3.6, y + 13.4, x + 7, y + 8.6, x + 13, y + 8.6, x + 16.4, y + 13.4), 0);
    }
    s.form("gold", 3, "p:17,157 152,160 152,165 20,163", 2).tone(5, "k:19,158 130,160");
    Part board = s.form("wood", 3, "p:21,165 152,167 152,180 28,178", 2);
    board.tone(1, "k:26,177 151,179");
    for (int i = 0; i < 7; i++)                      // a carved wave
        s.part("gold", 3, text("l:{},174,.9 {},169,1.1 {},171,.9 {},175,.7", 32 + i * 17, 37 + i * 17, 42 + i * 17, 45 + i * 17), 0).tone(4, text("l:{},173,.5 {},168.6,.5", 32 + i * 17, 37 + i * 17));
    for (int x : {18, 84}) {                         // lanterns
        s.form("gold", 3, text("p:{},52 {},52 {},70 {},70", x - 7, x + 7, x + 5, x - 5), 2);
        s.part("glowg", 3, text("r:{},54,10,14", x - 5), 0).tone(4, text("r:{},55,5,12", x - 4)).tone(5, text("r:{},58,2,5", x - 3));
        s.form("gold", 3, text("p:{},52 {},44 {},52", x - 8, x, x + 8), 2);
        spar(s, x, 70, 1.6, x, 78, 1.6, "iron");
    }
    for (int x = 64; x < 582; x++) {                 // the water beside the hull
        int y = WATER - 2 + int(4 * hills(x / 8.0, 1, 128, 9));
        for (int i = y; i <= WATER + 2; i++)
            s.set(x, i, i == y ? tone("sea", hills(x / 5.0, 2, 128, 5) > .5 ? 5 : 4) : i == y + 1 && hills(x / 9.0, 3, 128, 6) > .55 ? tone("sea", 3) : Tone{});
    }
    s.form("wood", 4, text("l:{},{},2.6 632,166,2.4 625,190,2.4 613,214,2.4 597,236,2.4 577,{},2", BOW, rail(BOW) - 4, WATER - 2), 2);
    Picture ship(s.outline());
    ship.put(paint_bowsprit(land), BOW - 30, int(rail(BOW)) - 46);
    return ship;
}

// Planks over the rock, 4 x 4 cells. In the story the sea destroys them first.
PROP(dock) {
    Sprite s(128, 128);
    Part boards = s.part("wood", 2, "r:0,2,128,124", 0);
    texture(s, boards, [](int x, int y) {
        int board = x / 8, in = x % 8, level = 2 + (grain(board, 3, 9) > .6) - (grain(board, 5, 9) > .7);
        if (in == 7)
            level = 0;
        else if (in == 0)
            level++;
        else if (grain(x, y / 7, 6) > .84)
            level--;
        if (y == 30 || y == 97)
            level = std::max(0, level - 1);
        if ((y == 27 || y == 94) && in == 3)
            level = 0;
        return tone("wood", std::clamp(level, 0, 5));
    });
    for (auto [x, y, h] : {std::tuple(24, 2, 17), std::tuple(80, 108, 18), std::tuple(104, 2, 10), std::tuple(48, 60, 22)})
        s.part("ink", 0, text("r:{},{},7,{}", x, y, h), 0).tone(2, text("r:{},{},5,2", x + 1, y + h / 2), "sea");
    return s;
}

// Cracks through which the sea is visible.
PROP(weak_reef) {
    Sprite s(72, 100);
    s.part("ink", 0, "l:10,4,1 18,18,1.6 12,30,1.2 24,44,1.8 20,60,1.3 30,76,1.6 26,95,.9|l:24,44,1.2 42,40,1.5 60,48,.9|l:30,76,1.1 46,70,1.4 64,80,.8|l:18,18,1 36,14,1.2 54,22,.7", 0);
    s.part("sea", 3, "l:18,19,.6 13,30,.5 24,44,.8 20,60,.5|l:30,76,.6 45,70,.6|l:26,44,.5 42,40,.6", 0);
    s.part("slate", 5, "k:9,5 16,17|k:25,42 41,38|k:31,73 45,68|k:19,15 35,12", 0);
    return s;
}
