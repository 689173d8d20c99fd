// The frames and buttons of the interface: wrought iron, a thin line of old gold, dark leather. The game cuts the
// frames into nine parts and repeats the middle of each side, so these parts must join without a seam.

#include <cmath>
#include <vector>

#include "art/painter/bake.h"

using namespace painter;

namespace {

// One of several nested frames, each a pixel wide, lit above and on the left, shaded below and on the right.
struct Band {
    const char* ramp;
    int lit, shaded;
};

void frames(Sprite& s, const std::vector<Band>& bands) {
    int w = s.width(), h = s.height();
    for (int i = 0; i < int(bands.size()); i++) {
        Tone lit = tone(bands[i].ramp, bands[i].lit), shaded = tone(bands[i].ramp, bands[i].shaded);
        for (int x = i; x < w - i; x++) {
            s.set(x, h - 1 - i, shaded);
            s.set(x, i, lit);
        }
        for (int y = i; y < h - i; y++) {
            s.set(w - 1 - i, y, shaded);
            if (y < h - 1 - i)
                s.set(i, y, lit);
        }
    }
}

void fill(Sprite& s, int x, int y, int w, int h, Tone t) {
    for (int j = y; j < y + h; j++)
        for (int i = x; i < x + w; i++)
            s.set(i, j, t);
}

void cut_corners(Sprite& s, int n) {
    int w = s.width(), h = s.height();
    for (int y = 0; y < n; y++)
        for (int x = 0; x < n - y; x++)
            for (auto [i, j] : {std::pair(x, y), std::pair(w - 1 - x, y), std::pair(x, h - 1 - y), std::pair(w - 1 - x, h - 1 - y)})
                s.set(i, j, {});
}

}

// A panel with a border of 12 px and a middle of 48 px of dark leather.
PICTURE("assets/ui/gothic/panel.png", 72, 72) {
    constexpr int SIZE = 72, BORDER = 12, REPEAT = SIZE - 2 * BORDER;
    Sprite s(SIZE, SIZE);
    fill(s, 0, 0, SIZE, SIZE, tone("ink", 1));
    frames(s, {{"iron", 0, 0}, {"iron", 3, 2}, {"iron", 2, 1}, {"iron", 1, 1}, {"iron", 1, 2}, {"iron", 0, 0},
               {"gold", 3, 2}, {"gold", 1, 1}, {"ink", 0, 0}, {"ink", 0, 0}});
    // Rivets, 12 px apart so that the sides can repeat.
    for (int k = BORDER + 5; k < SIZE - BORDER; k += 12)
        for (bool below : {false, true}) {
            int at = below ? SIZE - 4 : 3, lit = below ? 3 : 4;
            s.set(k, at, tone("iron", lit));
            s.set(k + 1, at, tone("iron", 0));
            s.set(at, k, tone("iron", lit));
            s.set(at, k + 1, tone("iron", 0));
        }
    Picture p = s;
    Colour low = tone("ink", 1).colour(), high = tone("leath", 1).colour();
    for (int y = BORDER - 2; y < SIZE - BORDER + 2; y++)
        for (int x = BORDER - 2; x < SIZE - BORDER + 2; x++) {
            double v = hills(x / 8.0, y / 8.0, REPEAT / 8, 3) * .6 + hills(x / 2.0, y / 2.0, REPEAT / 2, 5) * .4;
            p.set(x, y, mix(low, high, v > .62 ? .16 : v > .4 ? .09 : .02));
        }
    return p;
}

// A card table: worn green cloth with a rim of dark wood.
PICTURE("assets/ui/gothic/felt.png", 72, 72) {
    constexpr int SIZE = 72, BORDER = 12, REPEAT = SIZE - 2 * BORDER;
    Sprite s(SIZE, SIZE);
    fill(s, 0, 0, SIZE, SIZE, tone("leaf", 1));
    frames(s, {{"ink", 0, 0}, {"wood", 3, 1}, {"wood", 2, 1}, {"wood", 2, 1}, {"wood", 1, 2}, {"ink", 0, 0}, {"leaf", 0, 0}, {"leaf", 0, 1}});
    Picture p = s;
    Colour low = tone("leaf", 1).colour(), high = tone("leaf", 2).colour();
    for (int y = BORDER - 4; y < SIZE - BORDER + 4; y++)
        for (int x = BORDER - 4; x < SIZE - BORDER + 4; x++) {
            double worn = hills(x / 8.0, y / 8.0, REPEAT / 8, 11);
            p.set(x, y, mix(low, high, (worn > .6 ? .45 : worn > .4 ? .3 : .2) + ((x + y) % 2 ? .06 : 0)));
        }
    return p;
}

// The corner of a panel, 5 px outside of its border. The game mirrors it for the other three corners, so it must not
// contain anything that looks wrong upside down.
PICTURE("assets/ui/gothic/corner.png", 26, 26) {
    Sprite s(26, 26);
    for (bool down : {false, true}) {
        auto at = [down](const char* across, const char* along) { return down ? along : across; };
        s.part("gold", 2, at("l:9,8.6,2.2 16,8.4,1.7 20,8.8,1 24.6,8.6,.3", "l:8.6,9,2.2 8.4,16,1.7 8.8,20,1 8.6,24.6,.3"))
            .tone(3, at("l:9,8,1.4 16,7.8,1 21,8.4,.5", "l:8,9,1.4 7.8,16,1 8.4,21,.5"))
            .tone(4, at("l:12,7.2,.6 17,7.2,.5", "l:7.2,12,.6 7.2,17,.5"));
        s.part("gold", 2, at("14,6.6! 16,3.4 20,2.6! 18.6,5 16.6,7.4!", "6.6,14! 3.4,16 2.6,20! 5,18.6 7.4,16.6!"))
            .tone(4, at("15,6 16.6,3.6 19,3 17,5", "6,15 3.6,16.6 3,19 5,17"));
    }
    s.part("gold", 3, "p:1.4,1.4 6.6,3.4 3.4,6.6").tone(5, "k:2,2 4,3").tone(2, "k:3,5 4,6");
    s.part("iron", 2, "e:8.5,8.5,5.6,5.6").tone(3, "e:7.6,7.6,4.8,4.8").tone(4, "k:5,5 8,4|k:4,6 4,8").tone(1, "-e:7.4,7.4,5.4,5.4|e:8.5,8.5,5.6,5.6|-e:7.4,7.4,5.4,5.4");
    s.part("gold", 3, "e:8.5,8.5,3.6,3.6").tone(2, "e:9.6,9.6,2.8,2.8").tone(5, "d:6,7 7,6");
    s.part("red", 3, "e:8.5,8.5,2.5,2.5").tone(2, "e:9.4,9.4,1.7,1.7").tone(4, "d:8,9 9,8").tone(5, "d:7,7 8,7 7,8");
    s.clean();
    return s.outline();
}

PICTURE("assets/ui/gothic/inset.png", 24, 24) {
    Sprite s(24, 24);
    fill(s, 0, 0, 24, 24, tone("ink", 0));
    frames(s, {{"iron", 0, 2}, {"ink", 0, 1}, {"ink", 0, 0}});
    cut_corners(s, 1);
    Picture p = s;
    for (Colour& c : p.pixels())
        if (c.a)
            c.a = 225;
    return p;
}

namespace {

// The border is 6 px wide. It contains the light of the upper edge and the shadow of the lower one, so that the plain
// middle can be stretched.
struct ButtonLook {
    const char* name;
    const char* cloth;
    int fill, high, low;
    int gold_lit, gold_shaded, iron_lit, iron_shaded;
};

const std::vector<ButtonLook> BUTTONS = {
    {"button",          "leath", 1, 2, 0,  2, 1,  3, 1},
    {"button_hover",    "red",   2, 3, 1,  4, 3,  4, 2},
    {"button_pressed",  "red",   2, 0, 2,  4, 4,  1, 2},
    {"button_disabled", "ink",   2, 2, 1,  0, 0,  1, 1},
};

Picture paint_button(const ButtonLook& b) {
    constexpr int W = 28, H = 24;
    Sprite s(W, H);
    fill(s, 0, 0, W, H, tone(b.cloth, b.fill));
    fill(s, 4, 4, W - 8, 1, tone(b.cloth, b.high));
    fill(s, 4, H - 6, W - 8, 2, tone(b.cloth, b.low));
    if (b.low > 0)
        fill(s, 4, H - 6, W - 8, 1, tone(b.cloth, b.fill));
    const char* trim = b.gold_lit ? "gold" : "iron";
    frames(s, {{"iron", 0, 0}, {"iron", b.iron_lit, b.iron_shaded}, {trim, b.gold_lit, b.gold_shaded}, {"ink", 0, 0}});
    for (int right : {0, 1})
        for (int low : {0, 1}) {
            auto at = [&](int x, int y, Tone t) { s.set(right ? W - 1 - x : x, low ? H - 1 - y : y, t); };
            at(1, 1, tone("iron", 0));
            at(2, 2, tone(trim, std::min(5, b.gold_lit + 1)));
            at(3, 2, tone(trim, b.gold_lit));
            at(2, 3, tone(trim, b.gold_lit));
            at(3, 3, tone(trim, b.gold_shaded));
        }
    cut_corners(s, 2);
    return s;
}

}

PICTURES {
    for (const ButtonLook& b : BUTTONS)
        add_picture(text("assets/ui/gothic/{}.png", b.name), 28, 24, [&b] { return paint_button(b); });
}

PICTURE("assets/ui/gothic/frame.png", 18, 18) {
    Sprite s(18, 18);
    frames(s, {{"iron", 0, 0}, {"gold", 3, 2}, {"ink", 0, 0}});
    for (int x : {1, 16})
        for (int y : {1, 16})
            s.set(x, y, tone("gold", 4));
    return s;
}

// The plate behind a boss's name, 16 px high.
PICTURE("assets/ui/gothic/plate.png", 36, 16) {
    Sprite s(36, 16);
    Part p = s.part("ink", 1, "p:1,8 6,1 30,1 35,8 30,15 6,15", 0);
    p.tone(1, "r:6,2,24,12", "red").tone(0, "r:0,11,36,4", "red").rim(3, "ul", "gold").rim(2, "dr", "gold");
    s.dots("gold", 5, "1,7 34,7");
    s.dots("gold", 3, "3,7 32,7 3,8 32,8");
    return s.outline();
}

PICTURE("assets/ui/gothic/rule.png", 24, 2) {
    Sprite s(24, 2);
    fill(s, 0, 0, 24, 1, tone("gold", 1));
    fill(s, 0, 1, 24, 1, tone("ink", 0));
    for (int x : {10, 11, 12, 13})
        s.set(x, 0, tone("gold", x == 11 ? 4 : x == 12 ? 3 : 2));
    return s;
}

namespace {

Picture paint_slider_knob(bool held) {
    Sprite s(12, 16);
    int up = held ? 1 : 0;
    s.part("gold", 2 + up, "p:2,1 10,1 11,3 11,11 6,15 1,11 1,3", 0)
        .tone(3 + up, "p:1,1 8,1 6,9 1,9")
        .tone(4 + up, "k:2,1 8,1|k:1,3 1,8")
        .tone(1 + up, "k:10,4 10,10|k:7,14 9,12");
    s.part("red", 2 + up, "p:6,3.4 9,7 6,10.6 3,7").tone(3 + up, "p:6,3 6,8 3,7").tone(5, "d:5,5");
    return s.outline();
}

}

PICTURE("assets/ui/gothic/slider_knob.png", 12, 16) { return paint_slider_knob(false); }
PICTURE("assets/ui/gothic/slider_knob_down.png", 12, 16) { return paint_slider_knob(true); }

namespace {

// A round metal frame made of several bands, each lit according to the direction of its slope.
struct RingLook {
    const char* name;
    int size;       // px, diameter
    int width;      // px from the outer to the inner edge
    int studs;      // number of gold studs
};

const std::vector<RingLook> RINGS = {
    {"ring_attack", 76, 8, 8},
    {"ring_skill",  56, 6, 4},
    {"ring_small",  40, 5, 4},
    {"ring_stick",  88, 6, 4},
};

constexpr double LIGHT = -2.356;    // direction of the light in radians: from the upper left

Picture paint_ring(const RingLook& look, bool down) {
    Sprite s(look.size, look.size);
    double middle = look.size / 2.0, rim = middle;
    const char* inner = down ? "glow" : "gold";
    for (int y = 0; y < look.size; y++)
        for (int x = 0; x < look.size; x++) {
            double dx = x + .5 - middle, dy = y + .5 - middle, depth = rim - std::hypot(dx, dy);
            if (depth < 0 || depth >= look.width)
                continue;
            double lit = std::cos(std::atan2(dy, dx) - LIGHT);      // 1 if this side faces the light
            int bright = lit > .55 ? 2 : lit > -.1 ? 1 : 0;
            double left = look.width - depth;                       // px to the inner edge
            Tone t;
            if (depth < 1)
                t = tone("iron", 0);
            else if (left <= 1)
                t = tone("ink", 0);
            else if (left <= 2)
                t = tone(inner, down ? 2 + bright : 1 + bright);    // the gold line
            else if (left <= 3)
                t = tone(inner, down ? 1 : look.width > 5 ? 1 : 2 + bright);
            else if (depth < 2)
                t = tone("iron", 2 + bright);                       // outer bevel
            else if (left <= 4 && look.width > 5)
                t = tone("iron", 3 - bright > 1 ? 2 : 1);           // inner bevel, lit from the other side
            else
                t = tone("iron", 1 + (bright > 1));
            s.set(x, y, t);
        }
    for (int i = 0; i < look.studs; i++) {
        double turn = i * 2 * M_PI / look.studs - M_PI / 2, r = rim - look.width / 2.0 + (look.width > 5 ? .2 : 0);
        double x = middle + r * std::cos(turn), y = middle + r * std::sin(turn);
        bool large = look.studs == 4 || i % 2 == 0;
        double size = look.width * (large ? .5 : .34);
        s.part("gold", down ? 3 : 2, text("e:{},{},{},{}", x, y, size, size))
            .tone(down ? 4 : 3, text("e:{},{},{},{}", x - .5, y - .5, size * .7, size * .7))
            .tone(5, text("e:{},{},.8,.8", x - size * .3, y - size * .3));
    }
    return s;
}

}

PICTURES {
    for (const RingLook& look : RINGS)
        for (bool down : {false, true})
            add_picture(text("assets/ui/gothic/{}{}.png", look.name, down ? "_down" : ""), look.size, look.size,
                        [&look, down] { return paint_ring(look, down); });
}

// The knob of the virtual stick: a domed shield boss with a cross on it.
PICTURE("assets/ui/gothic/knob.png", 38, 38) {
    Sprite s(38, 38);
    s.part("iron", 1, "e:19,19,18,18", 0).tone(2, "e:18,18,16.6,16.6").tone(3, "e:15.6,15,11.6,11").tone(4, "e:13,12,6,5,-40").tone(5, "e:11.6,10.6,2.2,1.4,-40");
    s.part("gold", 2, "e:19,19,18,18|-e:19,19,15.8,15.8", 0).tone(3, "p:0,0 38,0 0,38").tone(4, "p:0,0 22,0 0,22").tone(1, "e:19,19,16.8,16.8|-e:18.4,18.4,16.6,16.6");
    for (int i = 0; i < 4; i++) {
        s.turn(i * 90, 19, 19, 19, 19);
        s.part("gold", i == 0 || i == 3 ? 3 : 2, "p:19,5.4 21.6,9.6 16.4,9.6").tone(4, "k:18,7 18,8");
    }
    s.straight();
    return s.outline();
}

// The mouse pointer: a spearhead with its tip at the upper left.
PICTURE("assets/ui/gothic/pointer.png", 14, 14) {
    static const char* const ROWS[] = {
        "##            ", "#w##          ", " #ww##        ", " #lwww##      ", "  #lwwwws##   ", "  #llwwwsss## ", "   #llwsssss# ",
        "   #lllsgg##  ", "    #llgGg#   ", "    #lsgg#g#  ", "     #s##gG#  ", "     ## #g#g# ", "          #gG#", "           ## "};
    Sprite s(14, 14);
    for (int y = 0; y < 14; y++)
        for (int x = 0; x < 14; x++)
            switch (ROWS[y][x]) {
            case '#': s.set(x, y, tone("ink", 0)); break;
            case 'w': s.set(x, y, tone("iron", 5)); break;
            case 'l': s.set(x, y, tone("iron", 4)); break;
            case 's': s.set(x, y, tone("iron", 3)); break;
            case 'g': s.set(x, y, tone("gold", 2)); break;
            case 'G': s.set(x, y, tone("gold", 4)); break;
            }
    return s;
}
