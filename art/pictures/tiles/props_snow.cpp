// Props in the snow, and the fire of the tavern.

#include "art/pictures/tiles/props.h"

using namespace land;

PROP(ice_spire) {
    Sprite s(38, 56);
    for (auto [x, w, h, lean] : {std::tuple(10.0, 10.0, 30.0, -4.0), std::tuple(28.0, 11.0, 34.0, 5.0), std::tuple(18.0, 14.0, 53.0, 0.0)})
        s.part("ice", 3, text("p:{},55 {},{} {},{} {},{} {},55", x - w / 2, x - w / 2 + lean * .6, 55 - h * .6, x + lean, 55 - h, x + w / 2 + lean * .7, 55 - h * .55, x + w / 2)).tone(5, text("p:{},55 {},{} {},{} {},55", x - w / 2, x - w / 2 + lean * .6, 55 - h * .6, x + lean, 55 - h, x - w * .12)).tone(4, text("p:{},55 {},{} {},55", x - w * .3, x + lean, 58 - h, x + w * .02)).tone(2, text("p:{},55 {},{} {},{} {},55", x + w * .22, x + lean, 56 - h, x + w / 2 + lean, 55 - h * .5, x + w / 2 + 1));
    return finished(s);
}

PROP(ice_spire_b) {
    Sprite s(54, 38);
    struct Shard {
        double x, w, h, lean;
    };
    for (auto [x, w, h, lean] : {Shard{14, 9, 22, -9}, {40, 10, 25, 10}, {31, 11, 35, 4}, {22, 12, 27, -5}, {46, 7, 12, 6}})
        s.part("ice", 3, text("p:{},37 {},{} {},{} {},{} {},37", x - w / 2, x - w / 2 + lean * .6, 37 - h * .6, x + lean, 37 - h, x + w / 2 + lean * .7, 37 - h * .55, x + w / 2)).tone(5, text("p:{},37 {},{} {},{} {},37", x - w / 2, x - w / 2 + lean * .6, 37 - h * .6, x + lean, 37 - h, x - w * .12)).tone(4, text("p:{},37 {},{} {},37", x - w * .3, x + lean, 40 - h, x + w * .02)).tone(2, text("p:{},37 {},{} {},{} {},37", x + w * .22, x + lean, 38 - h, x + w / 2 + lean, 37 - h * .5, x + w / 2 + 1));
    return finished(s);
}

PROP(sled) {
    Sprite s(50, 26);
    s.part("wood", 2, "l:3,12,1.3 8,22,1.4 46,22,1.3").tone(3, "l:3,11.4,.6 8,21.4,.6 46,21.4,.6");
    s.part("wood", 3, "p:7,13 46,12 46,16 9,17").tone(4, "k:7,13 45,12");
    for (int x : {12, 26, 42})
        s.part("wood", 2, text("r:{},16,2,6", x));
    s.part("fur", 3, "13,13 15,5 25,2 38,4 43,12").tone(4, "14,12 17,5 25,3 22,9").tone(2, "p:34,4 44,12 32,13");
    s.part("leath", 3, "k:20,3 21,13|k:33,3 34,13", 0);
    return finished(s);
}

PROP(woodpile) {
    Sprite s(42, 28);
    for (int row = 0; row < 4; row++)
        for (int i = 0; i < 5 - row % 2; i++) {
            double x = 5.4 + i * 7.6 + row % 2 * 3.8, y = 23.4 - row * 5.6;
            s.part("tree", 2, text("e:{},{},4,3.9", x, y));
            s.part("wood", 4, text("e:{},{},2.9,2.8", x, y), 0).tone(5, text("e:{},{},1.8,1.6", x - .6, y - .6)).tone(3, text("e:{},{},.9,.9", x, y));
        }
    return finished(s);
}

PROP(woodpile_b) {
    Sprite s(46, 30);
    for (auto [x, y] : {std::pair(7, 24), std::pair(15, 24), std::pair(23, 24), std::pair(11, 18)}) {
        s.part("tree", 2, text("e:{},{},4.2,4", x, y));
        s.part("wood", 4, text("e:{},{},3,2.9", x, y), 0).tone(5, text("e:{},{},1.8,1.6", x - .6, y - .6)).tone(3, text("e:{},{},.9,.9", x, y));
    }
    s.part("tree", 2, "p:31,17 43,17 44,29 30,29").tone(3, "p:31,17 35,17 34,29 30,29").tone(1, "k:38,20 38,27|k:42,19 42,28");
    s.part("wood", 4, "e:37,17,6,2.6").tone(5, "e:36,16.6,3.6,1.4");
    s.part("wood", 3, "l:38,15,1 29,3,.9").tone(4, "k:37,13 29,3");
    s.part("iron", 3, "p:35,10 42,9 41,17 37,16").tone(4, "p:35,10 38,9.6 38,16 37,16");
    return finished(s);
}

// The large fire of the tavern: stones, logs and embers. Its flame is an animation of its own.
PROP(bonfire) {
    Sprite s(92, 46);
    s.part("ink", 1, "e:46,31,42,13.4", 0);
    s.part("fire", 1, "e:46,30,31,9.4", 0).tone(2, "e:46,29.4,25,7").tone(3, "e:45,29,17,4.8").tone(4, "e:44,29,9,2.6");
    for (auto [x1, y1, x2, y2] : {std::tuple(16, 33, 58, 12), std::tuple(76, 33, 34, 12), std::tuple(30, 40, 48, 9), std::tuple(62, 40, 44, 9)})
        s.form("tree", 3, text("l:{},{},4.2 {},{},3", x1, y1, x2, y2), 4).tone(3, text("l:{},{},1 {},{},1.8", (x1 + x2) / 2, (y1 + y2) / 2 + 2, x2, y2 + 2), "ember").tone(1, text("e:{},{},2.4,2.6", x1, y1));
    for (int i = 0; i < 18; i++) {
        double turn = i * 2 * M_PI / 18, x = 46 + std::cos(turn) * 40, y = 31 + std::sin(turn) * 12;
        boulder(s, x - 5, y - 5 + i % 2, 10, 8, "slate", i);
    }
    return finished(s);
}

// Flames that rise by a quarter of their pattern in each frame, so that the animation loops.
STRIP("assets/tiles/nighttavern/bonfire_flame.png", 48, 60, 4) {
    Sprite s(48, 60);
    for (int y = 0; y < 60; y++)
        for (int x = 0; x < 48; x++) {
            double up = (59 - y) / 60.0, side = (x - 23.5 - 3 * up * std::sin((y + frame * 16) * M_PI / 32)) / 23;
            double tongue = hills(x / 6.0, (y + frame * 16) / 16.0, 8, 3) * .65 + hills(x / 3.0, (y + frame * 16) / 8.0, 16, 4) * .35;
            double heat = 1.12 - up * 1.05 - side * side * (.8 + up * 2.2) + (tongue - .5) * (.5 + up * 1.5);
            if (heat > .12)
                s.set(x, y, tone("fire", heat > .86 ? 5 : heat > .58 ? 4 : heat > .32 ? 3 : 2));
        }
    return s.clean();
}

// Each person at the fire has a blanket in a colour of their own.
PICTURE("assets/tiles/nighttavern/blanket.png", 58, 30) {
    Sprite s(58, 30);
    for (int x : {3, 52})
        for (int y = 7; y < 25; y += 3)
            s.part("white", 3, text("r:{},{},3,1", x, y), 0);
    s.form("white", 4, "6,5! 22,3 38,4 52,4! 53,14 51,26! 34,27 20,26 7,27! 5,16", 3).tone(2, "r:10,0,2,30|r:46,0,2,30").tone(5, "r:14,0,1,30|r:43,0,1,30")
        .tone(2, "p:29,8 37,15 29,22 21,15|-p:29,11 33,15 29,19 25,15|p:17,12 20,15 17,18|p:41,12 38,15 41,18");
    return s.clean().outline();
}
