// The pictures that accompany the story at a hero's start, one for each line of text, lit by a small lamp. Each has
// six frames, in which the wind and the flame move.

#include <algorithm>
#include <cmath>
#include <functional>

#include "art/pictures/title/grandmother.h"

using namespace painter;

namespace {

constexpr int W = 260, H = 132, GROUND = 120, BEATS = 6;

struct Scene {
    double x, y, reach;                         // position and range of the light
    // Paints the scene; its second argument is the time within the loop, from 0 to 1.
    std::function<void(Sprite&, double)> draw;
};

double wave(double beat, double lag = 0) {
    return std::sin((beat - lag) * 2 * M_PI);
}

void meadow(Sprite& s) {
    for (int y = GROUND - 6; y < H; y++)
        for (int x = 0; x < W; x++)
            if (y > GROUND - 2 - 4 * hills(x / 19.0, 1, 64, 3))
                s.set(x, y, tone("moor", hills(x / 12.0, y / 5.0, 64, 4) > .55 ? 4 : 3));
    for (int i = 0; i < 70; i++) {
        int x = int(grain(i, 1, 5) * W), y = GROUND - 2 + int(grain(i, 2, 5) * 10), high = 2 + int(grain(i, 3, 5) * 4);
        for (int k = 0; k < high; k++)
            s.set(x - k * k / 9, y - k, tone("moor", k > high - 2 ? 5 : 4));
    }
}

void candle(Sprite& s, double x, double foot, double high, double beat) {
    s.form("bronze", 3, text("e:{},{},9,3", x, foot), 2);
    s.form("bone", 4, text("p:{},{} {},{} {},{} {},{}", x - 3, foot, x - 3, foot - high, x + 3, foot - high, x + 3.4, foot), 3);
    s.part("glow", 2, text("{},{}! {},{} {},{} {},{}", x + wave(beat) * 1.2, foot - high - 11 + wave(beat, .3), x + 2.6, foot - high - 4, x, foot - high - 1, x - 2.6, foot - high - 4), 0).tone(4, text("e:{},{},1.2,2.4", x, foot - high - 3.6));
}

void table(Sprite& s) {
    s.form("wood", 3, text("p:34,{} 226,{} 238,{} 22,{}", GROUND - 20, GROUND - 20, GROUND + 4, GROUND + 4), 3).tone(2, text("k:30,{} 230,{}|k:26,{} 234,{}", GROUND - 12, GROUND - 12, GROUND - 4, GROUND - 4));
}

const Scene GRANDMOTHER{150, 56, 165, [](Sprite& s, double beat) {
    meadow(s);
    grandmother(s, 114, GROUND + 3, beat, 1);
}};

// The stick, the scarf and the lamp that grandmother left behind.
const Scene LEFT_BEHIND{142, 104, 190, [](Sprite& s, double beat) {
    meadow(s);
    for (int i = 0; i < 6; i++)
        s.part("earth", 2, text("e:{},{},{},1.3", 160 + i * 13, GROUND + 4 - (i % 2) * 4 - i * .6, 3.6 - i * .3), 0);
    s.form("wood", 4, "l:114,121,1.7 115,90,1.9 116,60,2 119,36,2.4", 2).tone(2, "d:115,100 116,70");
    s.form("wood", 4, "l:118.6,38,2.4 121,31,3.2 118,25,2.6", 3);
    double near = 43 + wave(beat) * 1.6, middle = 44 + wave(beat, .25) * 3, far = 44 + wave(beat, .5) * 4, end = 45 + wave(beat, .75) * 5;
    Part scarf = s.form("red", 4, text("116,42! 100,{} 84,{} 66,{} 52,{}! 50,{}! 66,{} 84,{} 100,{} 117,51!", near - 3, middle - 3, far - 3, end - 3, end + 5, far + 5, middle + 5, near + 5), 3);
    scarf.tone(4, text("l:62,{},1 61,{},1|l:56,{},1 55,{},1", far - 6, far + 8, end - 6, end + 8), "bone");
    s.form("red", 4, "e:117.4,46.4,4,5", 3);
    s.form("red", 3, "l:118,50,2.4 121,62,2 119,72,2.4", 2);
    lamp(s, 142, 95, 1);
}};

const Scene LETTER{178, 62, 190, [](Sprite& s, double beat) {
    table(s);
    s.form("canvas", 4, "p:78,70 150,66 158,112 70,116", 3).tone(5, "k:79,71 149,67");
    for (int i = 0; i < 4; i++)
        s.part("ink", 3, text("l:{},{},.5 {},{},.5 {},{},.5", 86 - i * .8, 78 + i * 7.0, 108 - i, 77.4 + i * 7.0, 126 + (i * 37 % 17), 76.6 + i * 7.0), 0);
    for (int i = 0; i < 4; i++)             // he has calculated it four times
        s.part("red", 3, text("l:{},{},.7 {},{},.7", 138 + i * 3.4, 88 + i * .3, 136.4 + i * 3.4, 97 + i * .3), 0);
    s.form("white", 4, "128,111! 136,98 150,88! 164,86! 156,96 142,106", 3).tone(2, "k:130,109 160,88");
    candle(s, 178, 108, 34, beat);
}};

const Scene SPECTACLES{178, 84, 160, [](Sprite& s, double beat) {
    table(s);
    s.form("canvas", 4, "p:86,84 148,81 154,112 80,115", 3).tone(3, "k:86,85 119,101|k:148,82 119,101").tone(5, "k:87,84 147,81");
    s.form("red", 4, "e:119,101,5,4.4", 3).tone(2, "d:118,100 120,102");
    s.form("gold", 4, "e:100,109,8,6|-e:100,109,6.4,4.4|e:121,110,8,6|-e:121,110,6.4,4.4", 1);
    s.part("gold", 4, "k:107,108 113,108|k:129,108 140,103|k:92,107 84,101", 0);
    s.part("glass", 2, "e:100,109,6.4,4.4|e:121,110,6.4,4.4", 0).tone(5, "k:97,107 99,105|k:118,108 120,106");
    candle(s, 178, 108, 11, beat);
}};

const Scene THREE_RULES{160, 56, 180, [](Sprite& s, double beat) {
    meadow(s);
    s.form("wood", 3, text("r:122,20,6,{}|p:122,28 166,28 166,32 122,32|p:128,46 142,32 147,32 128,51", GROUND - 16), 3);
    s.form("wood", 4, "p:66,52 122,50 122,96 68,98", 4).tone(2, "k:68,67 121,65|k:68,83 121,81");
    for (int i = 0; i < 3; i++)
        s.part("bone", 4, text("l:{},{},.8 {},{},.8", 76, 60 + i * 15.4, 100 + i * 3, 59.4 + i * 15.4), 0);
    s.part("bone", 5, "k:108,59 110,62|k:110,62 115,55|k:108,74 110,77|k:110,77 115,70", 0);
    lamp(s, 160, 32, 1, wave(beat) * 5);
}};

const Scene EMPTY_CHAIR{146, 76, 160, [](Sprite& s, double) {
    meadow(s);
    s.form("wood", 3, "p:98,30 104,30 106,122 101,122|p:134,30 140,30 137,122 132,122|p:160,86 165,86 165,124 160,124|p:118,88 123,88 123,126 118,126", 3);
    s.form("wood", 4, "p:99,36 139,36 139,43 99,43|p:100,52 138,52 138,58 100,58|p:100,82 138,82 168,88 118,92", 3);
    s.form("teal", 3, "96,34! 108,27 122,30 134,28! 138,44 134,60! 128,74 120,66! 112,78 104,70! 98,76 94,58", 7).tone(2, "l:106,36,.6 108,62,1|l:122,36,.6 122,60,1");
    lamp(s, 146, 60, 1);
}};

const Scene EYES{128, 62, 1, [](Sprite& s, double) {
    for (int side : {-1, 1}) {
        s.part("glow", 1, text("{},{}! {},{} {},{}! {},{}", 128 + side * 30, 50, 128 + side * 17, 50, 128 + side * 8, 60, 128 + side * 20, 60), 0);
        s.part("glow", 4, text("e:{},55.4,2,3.4", 128 + side * 17), 0);
    }
    for (int i = 0; i < 7; i++)
        s.part("glow", 0, text("p:{},{} {},{} {},{}", 107 + i * 6.0, 82 + 5 * std::sin(i * M_PI / 6), 112 + i * 6.0, 82 + 5 * std::sin((i + .9) * M_PI / 6), 109.6 + i * 6.0, 89 + 5 * std::sin((i + .5) * M_PI / 6)), 0);
}};

// A frightened creature that holds the lamp close with both hands.
const Scene AFRAID{130, 100, 110, [](Sprite& s, double beat) {
    double x = 130 + (wave(beat) > 0 ? .5 : -.5);       // it trembles
    s.form("void", 4, "92,132! 90,92 100,62 114,50! 108,34! 122,44 138,44 152,34! 146,50! 160,62 170,92 168,132!", 16);
    for (int side : {-1, 1}) {
        s.part("glow", 3, text("e:{},66,5.6,6.4", x + side * 12), 0);
        s.part("ink", 0, text("e:{},68,2.4,3.4", x + side * 10), 0);
        s.part("glow", 5, text("d:{},65", x + side * 10 - 1), 0);
    }
    s.part("ink", 0, "l:125,80,.8 130,78.4,.8 135,80,.8", 0);
    lamp(s, x, 83, 1.2);
    for (int side : {-1, 1})
        for (int i = 0; i < 3; i++)
            s.form("void", 5, text("l:{},{},2.4 {},{},1.6", x + side * 18, 100 + i * 5.0, x + side * 8, 99 + i * 5.0), 2);
}};

void arrow(Sprite& s, double x, double foot, double lean, int notches, const char* feather) {
    s.turn(lean, 0, 0, x, foot);
    s.form("wood", 4, "l:0,0,1.3 0,-66,1.3", 2);
    s.form(feather, 4, "p:-1,-50 -6,-56 -6,-70 -1,-65|p:1,-50 6,-56 6,-70 1,-65", 2);
    for (int i = 0; i < notches; i++)
        s.part("ink", 1, text("k:-1,{} 1,{}", -6 - i * 3, -6 - i * 3), 0);
    s.straight();
}

const Scene NOTCHES{176, 100, 190, [](Sprite& s, double) {
    meadow(s);
    for (int i = 0; i < 7; i++)
        arrow(s, 68 + i * 15, GROUND + 2 + (i % 3), -5 + i * 37 % 11, 14, i % 3 ? "red" : "white");
    lamp(s, 176, 94, 1);
}};

// The last arrow points to the east.
const Scene EASTWARD{204, 92, 240, [](Sprite& s, double) {
    meadow(s);
    arrow(s, 128, GROUND + 1, -64, 14, "red");
    s.part("white", 5, "r:204,62,1,56", 0);
}};

Picture by_its_light(const Scene& scene, double beat) {
    Sprite s(W, H);
    s.lit_from(.75, .2);
    scene.draw(s, beat);
    s.clean().outline();
    return coloured(s, [&, glow = ramp_of("glow")](Tone t, int x, int y) {
        double far = std::hypot(x - scene.x, y - scene.y), border = std::max((std::abs(x - W / 2) - W / 2 + 60) / 60.0, (y - H + 9) / 8.0);
        Colour c = t.ramp == glow ? t.colour() : by_lamp(t, far, scene.reach);
        if (t.clear())                          // the air around the lamp is slightly lit
            c = mix({0, 0, 0, 255}, {150, 84, 34, 255}, std::pow(std::max(0.0, 1 - far / (scene.reach * .3)), 2) * .5);
        return mix(c, {0, 0, 0, 255}, std::clamp(border, 0.0, 1.0));
    });
}

}

PICTURES {
    static const std::tuple<const char*, const Scene*, const Scene*> STORIES[] = {
        {"berserker", &GRANDMOTHER, &LEFT_BEHIND}, {"mage", &LETTER, &SPECTACLES}, {"necro", &THREE_RULES, &EMPTY_CHAIR}, {"demon", &EYES, &AFRAID}, {"ranger", &NOTCHES, &EASTWARD}};
    for (auto& [hero, first, second] : STORIES)
        add_strip(text("assets/ui/told_{}.png", hero), W, H, 2 * BEATS, [first = first, second = second](int frame) {
            return by_its_light(frame < BEATS ? *first : *second, double(frame % BEATS) / BEATS);
        });
}
