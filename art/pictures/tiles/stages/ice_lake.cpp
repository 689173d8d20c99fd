#include "art/pictures/tiles/stages/stage.h"

// The stage of the ice demon: a frozen lake with her drowned husband below the ice, who still knocks.
using namespace stage;

namespace {

// The husband as he is visible through the ice, much larger than life.
Sprite drowned() {
    Sprite s(360, 400);
    s.part("ice", 2, "120,160! 150,140 190,136 232,140 262,160 280,230 300,300 320,372 262,392 196,380 130,394 70,366 96,290 108,220", 0).tone(1, "p:186,150 196,150 200,384 180,384|p:112,230 120,236 96,370 84,364|p:268,230 262,236 290,376 304,370");
    s.part("ice", 2, "l:132,168,20 104,230,19 130,318,17|l:252,168,20 296,124,16 310,72,13", 0);
    // A fur hood, a floating beard, and nearly closed eyes.
    s.part("ice", 1, "122,104! 114,58 142,16 190,2 240,16 268,58 258,104! 272,130 250,126 240,150 190,156 140,150 130,126 108,130", 0);
    s.part("ice", 2, "l:136,112,9 126,64,9 150,28,9 190,15,9 230,28,9 254,64,9 244,112,9", 0);
    s.part("ice", 4, "148,86 148,52 166,34 190,29 214,34 232,52 232,86 214,112 190,118 166,112", 0).tone(3, "p:194,28 240,28 240,120 192,120 202,90");
    s.part("ice", 2, "150,84! 166,94 182,90 190,94 198,90 214,94 230,84! 236,112 226,136 212,128 204,152 190,138 176,152 168,128 154,136 144,112", 0).tone(1, "k:162,104 168,128|k:176,112 178,140|k:204,112 202,140|k:218,104 212,126|e:190,103,8,3.4");
    s.part("ice", 2, "e:170,70,11,4.6|e:210,70,11,4.6|l:156,58,2 170,54,3 182,59,2|l:198,59,2 210,54,3 224,58,2", 0).tone(1, "k:160,71 180,71|k:200,71 220,71|d:170,72 171,72 210,72 211,72");
    s.part("ice", 3, "p:187,68 193,68 197,87 183,87", 0).tone(2, "k:184,87 196,87");
    // One hand holds the lantern.
    s.part("ice", 4, "e:311,62,14,15", 0).tone(3, "k:302,60 320,60|k:302,66 320,66");
    s.part("fire", 3, "p:301,18 321,18 325,40 297,40", 0).tone(4, "e:311,31,8,10").tone(5, "311,20 315,30 314,37 308,37 307,30");
    s.part("ice", 0, "l:305,18,.8 302,40,.8|l:317,18,.8 320,40,.8", 0);
    s.part("ice", 1, "p:306,8 316,8 325,18 297,18|r:294,40,34,4|r:299,44,24,2|e:311,4,6,5|-e:311,4,3.6,3", 0);
    // The other hand is flat against the ice.
    s.turn(9, 0, 0, 240, 262, 1.1);
    const char* const HAND = "-27,-8! -31,18 -25,44 -17,58 17,58 25,42 31,14 29,-8! 14,-16 0,-18 -14,-16|l:-22,-6,7.4 -29,-36,7 -33,-60,5.6|l:-7,-12,7.8 -10,-50,7.4 -11,-76,6|l:9,-12,7.8 12,-48,7.2 14,-72,5.8|l:23,-4,7 31,-30,6.2 36,-50,5|l:-20,34,10 -42,14,8.4 -54,-4,6.2";
    s.part("ice", 1, "l:0,64,27 -34,130,34|-34,-10! -40,18 -32,48 -22,66 22,66 32,46 39,14 36,-10! 14,-22 0,-24 -14,-22|l:-22,-6,12 -29,-36,12 -33,-60,11|l:-7,-12,12 -10,-50,12 -11,-76,11|l:9,-12,12 12,-48,12 14,-72,11|l:23,-4,12 31,-30,11 36,-50,10|l:-20,34,15 -42,14,13 -54,-4,11", 0);
    s.part("ice", 2, "l:0,70,23 -34,130,28", 0).tone(3, "l:-12,62,3 -40,118,5");
    Part hand = s.part("ice", 4, HAND, 0);
    hand.tone(3, "31,14 29,-8! 18,-12 16,20 6,50 17,58 25,42|l:-26,-8,2 -24,-36,3 -28,-60,2|l:-2,-14,2 -4,-50,3 -6,-76,2|l:14,-14,2 18,-48,3 19,-72,2|l:28,-6,2 36,-30,3 40,-50,2|l:-14,42,4 -38,22,4 -48,2,2");
    hand.tone(2, "l:-24,10,1 -8,4,1.2 12,6,1 24,0,.8|l:-22,18,.9 -4,18,1.2 14,26,.8|l:-16,6,1 -6,22,1.2 -6,46,.9|l:-33,-24,.7 -23,-26,.7|l:-37,-43,.7 -26,-45,.7|l:-16,-34,.7 -3,-35,.7|l:-17,-56,.7 -5,-57,.7|l:5,-33,.7 18,-34,.7|l:7,-54,.7 19,-55,.7|l:24,-20,.7 34,-22,.7|l:28,-36,.7 38,-37,.7");
    // The points where it touches the ice are white.
    hand.tone(5, "e:-33,-60,3.6,4.6|e:-12,-76,4,5|e:13,-72,3.8,4.8|e:35,-50,3.2,4|e:-53,-4,3.8,4.4|e:-19,-6,5,3|e:-6,-10,4.6,2.8|e:9,-9,4.6,2.8|e:21,-3,4,2.6|e:-17,36,5,10,-20|e:12,42,7,9,16");
    s.part("ice", 5, "k:-60,-12 -76,-22 -84,-44 -100,-52|k:-76,-22 -98,-18|k:-34,-70 -44,-92 -40,-108|k:-44,-92 -60,-104|k:14,-82 24,-104 20,-122|k:42,-56 60,-72 64,-94|k:60,-72 84,-78|k:34,20 58,26 74,16 96,22|k:58,26 70,44|k:-34,50 -56,60 -66,80", 0);
    s.straight();
    return s;
}

}

STAGE(ice_lake, 50, 27) {
    s.land.snow = true;
    s.land.a = {Floor::DRIFT, "snow", 3, "stone"};
    s.land.walls = {Wall::CLIFF, "slate", "snow", "snow"};
    s.floor = {round(800, 438, 450, 214, .1, 9, 40)};
    s.night = 64;
    s.spots = {{"spawn", {714, 462}}, {"center", {880, 420}}};
    Area lake = s.area(s.floor, 3);
    s.lay({Floor::DRIFT, "snow", 3, "stone", 0}, [](int, int) { return true; });
    constexpr int MAN_X = 490, MAN_Y = 310;         // placed so that arriving heroes see his face in front of them
    Sprite man = drowned();
    s.each([&](int x, int y) {
        double in = lake.depth(x, y);
        if (in <= 0)
            return;
        double bend = 30 * (drift(x, y, 70, 50, 4) - .5);
        Lump floe = lump(x + bend, y + bend, 170, 104, 5);
        Tone t = man.get(x - MAN_X + int(2 * std::sin(y * .13)), y - MAN_Y + int(2 * std::sin(x * .09)));
        if (t.clear())
            t = tone("ice", 3 + (drift(x, y, 60, 24, 7) > .7) - (drift(x, y, 44, 16, 8) < .2));
        else if (drift(x, y, 40, 12, 9) > .74 && t.ramp == ramp_of("ice"))
            t = t.level < 3 ? t.lighter(1) : t;
        if (floe.gap < 1.3)
            t = tone("ice", 5);
        else if (floe.gap < 2.6)
            t = t.darker(1);
        s.art.set(x, y, in < 5 ? tone("snow", in < 2 ? 2 : 4) : t);
    });
    s.glows = {{MAN_X + 311.0, MAN_Y + 28.0, 150, 96, tone("fire", 4), .55}};
    s.wood("tree_pine", lake, [&](int x, int y) { return lake.depth(x, y) < -34 && drift(x, y, 130, 90, 13) > .5; });
    // The footprints of two people, of whom only one went on.
    for (int i = 0; i < 26; i++)
        for (int who : {0, 1}) {
            double x = 628 + i * 2.5 + who * 22 + i % 2 * 5, y = 120 + i * 7.4;
            if (who == 0 || !lake.has(int(x), int(y) + 14))
                stamp(s.art, int(x), int(y), lake.has(int(x), int(y)) ? "ice" : "snow", "bbb bbb", lake.has(int(x), int(y)) ? 3 : 0);
        }
}

PICTURE("assets/tiles/ice_lake/under.png", 32, 32) { return Picture(32, 32, tone("snow", 2).colour()); }
