#include "art/pictures/tiles/stages/stage.h"

// She told her husband that the ice would hold, and let him go first. He is still down there, and so
// are his lantern and the dog that went after him.
using namespace stage;

namespace {

// He as he shows through the ice, as large as remorse makes him.
Sprite drowned() {
    Sprite s(360, 400);
    s.part("ice", 2, "120,160! 150,140 190,136 232,140 262,160 280,230 300,300 320,372 262,392 196,380 130,394 70,366 96,290 108,220", 0).tone(1, "p:186,150 196,150 200,384 180,384|p:112,230 120,236 96,370 84,364|p:268,230 262,236 290,376 304,370");
    s.part("ice", 2, "l:132,168,20 84,150,17 52,104,14|l:252,168,20 296,124,16 310,72,13", 0);
    // A fur hood, a beard that floats, and eyes that are nearly shut.
    s.part("ice", 1, "122,104! 114,58 142,16 190,2 240,16 268,58 258,104! 272,130 250,126 240,150 190,156 140,150 130,126 108,130", 0);
    s.part("ice", 2, "l:136,112,9 126,64,9 150,28,9 190,15,9 230,28,9 254,64,9 244,112,9", 0);
    s.part("ice", 4, "148,86 148,52 166,34 190,29 214,34 232,52 232,86 214,112 190,118 166,112", 0).tone(3, "p:194,28 240,28 240,120 192,120 202,90");
    s.part("ice", 2, "150,84! 166,94 182,90 190,94 198,90 214,94 230,84! 236,112 226,136 212,128 204,152 190,138 176,152 168,128 154,136 144,112", 0).tone(1, "k:162,104 168,128|k:176,112 178,140|k:204,112 202,140|k:218,104 212,126|e:190,103,8,3.4");
    s.part("ice", 2, "e:170,70,11,4.6|e:210,70,11,4.6|l:156,58,2 170,54,3 182,59,2|l:198,59,2 210,54,3 224,58,2", 0).tone(1, "k:160,71 180,71|k:200,71 220,71|d:170,72 171,72 210,72 211,72");
    s.part("ice", 3, "p:187,68 193,68 197,87 183,87", 0).tone(2, "k:184,87 196,87");
    // One hand is flat against the ice, the other still holds the lantern.
    s.part("ice", 4, "e:46,88,19,21|l:32,78,5.6 16,52,4.6|l:40,70,5.8 32,36,4.6|l:51,69,5.6 54,33,4.6|l:61,75,5.2 74,44,4.4|l:62,94,5.6 84,84,4.6", 0).tone(3, "k:34,96 58,92|k:36,84 56,80");
    s.part("ice", 4, "e:311,62,14,15", 0).tone(3, "k:302,60 320,60|k:302,66 320,66");
    s.part("fire", 3, "p:301,18 321,18 325,40 297,40", 0).tone(4, "e:311,31,8,10").tone(5, "311,20 315,30 314,37 308,37 307,30");
    s.part("ice", 0, "l:305,18,.8 302,40,.8|l:317,18,.8 320,40,.8", 0);
    s.part("ice", 1, "p:306,8 316,8 325,18 297,18|r:294,40,34,4|r:299,44,24,2|e:311,4,6,5|-e:311,4,3.6,3", 0);
    // The dog sleeps at his side.
    s.turn(-10, 285, 262, 240, 258);
    s.part("ice", 2, "l:296,300,38 340,372,52", 0);
    s.part("ice", 1, "285,196 322,204 344,232 356,262! 342,272 346,284! 326,294 308,314 285,322 262,314 244,294 224,284! 228,272 214,262! 226,232 248,204|226,232! 226,178 238,172 270,204!|344,232! 344,178 332,172 300,204!", 0)
        .tone(2, "234,220! 234,190 240,186 258,208!|336,220! 336,190 330,186 312,208!");
    s.part("ice", 3, "285,232 298,246 322,242 338,262 322,288 304,308 285,314 266,308 248,288 232,262 248,242 272,246|e:264,228,9,6|e:306,228,9,6", 0).tone(2, "l:285,234,2 285,260,5");
    s.part("ice", 4, "285,262 302,276 300,294 285,304 270,294 268,276", 0);
    s.part("ice", 1, "e:285,275,9,6|l:285,280,1 285,290,1|l:285,290,1 274,296,1.4|l:285,290,1 296,296,1.4|l:250,256,1.2 260,262,2.2 271,258,1.2|l:299,258,1.2 310,262,2.2 320,256,1.2", 0);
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
    constexpr int MAN_X = 490, MAN_Y = 310;         // whoever arrives has his face before him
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
    // Two came to the shore. One of them went on.
    for (int i = 0; i < 26; i++)
        for (int who : {0, 1}) {
            double x = 628 + i * 2.5 + who * 22 + i % 2 * 5, y = 120 + i * 7.4;
            if (who == 0 || !lake.has(int(x), int(y) + 14))
                stamp(s.art, int(x), int(y), lake.has(int(x), int(y)) ? "ice" : "snow", "bbb bbb", lake.has(int(x), int(y)) ? 3 : 0);
        }
}

PICTURE("assets/tiles/ice_lake/under.png", 32, 32) { return Picture(32, 32, tone("snow", 2).colour()); }
