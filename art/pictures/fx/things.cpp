// Solid objects that fly, turn or stand in a fight.

#include <algorithm>
#include <cmath>

#include "art/pictures/fx/blaze.h"

using namespace fx;

namespace {

// Two blades that circle the hero. The animation loops every half turn. The steel is bright in front, its trail
// breaks into threads, and the path of the tips stays visible longest.
Picture paint_whirl(std::string_view steel, int frame) {
    constexpr double X = 32, Y = 16, WIDE = 31.6, HIGH = 15.6;
    static constexpr uint8_t SHEER[] = {90, 130, 175, 220, 255, 255};
    Picture p(64, 32);
    for (int y = 0; y < 32; y++)
        for (int x = 0; x < 64; x++) {
            double u = (x + .5 - X) / WIDE, v = (y + .5 - Y) / HIGH, r = std::hypot(u, v);
            bool hidden = v < 0 && std::abs(u) < .26;               // the hero's body hides the blade
            if (r < .3 || r > 1 || hidden)
                continue;
            // Rad since a blade passed here.
            double late = std::fmod((r - 1) * 1.3 + frame * M_PI / 4 - std::atan2(v, u) + 6 * M_PI, M_PI);
            double sheen = .4 + 1.7 * r * r;
            bool thread = grain(int(r * 15), 0, 5) > late / sheen * .9;
            int level = late < .2 / r ? 5 : late < .42 / r ? 4 : r > .9 && late < 1.5 && grain(int(late * 9), 2, 5) > late * .45 ? 4 - int(late * 1.6) : late < sheen && thread ? 3 - int(late / sheen * 2.4) : 0;
            if (level <= 0)
                continue;
            Colour c = tone(steel, std::min(level + 1, 5)).colour();
            c.a = SHEER[level];
            p.set(x, y, c);
        }
    return p;
}

Picture paint_arrow(std::string_view shaft, std::string_view head) {
    Sprite s(14, 5);
    s.dots(shaft, 3, "2,2 3,2 4,2 5,2 6,2 7,2 8,2 9,2 10,2");
    s.dots(head, 5, "12,2 11,2 11,1");
    s.dots(head, 3, "13,2 11,3");
    s.dots("canvas", 5, "0,1 1,1 2,1");
    s.dots("canvas", 3, "0,3 1,3 2,3 1,2");
    return s;
}

Picture paint_cloud(bool lit, int frame) {
    Blaze b(48, 20);
    static constexpr double AT[7][3] = {{8, 12, 5}, {16, 8, 6}, {25, 7, 6.6}, {34, 8, 6}, {41, 12, 5}, {20, 13, 5.4}, {30, 13, 5.4}};
    for (int k = 0; k < 7; k++)
        b.puff(AT[k][0] + std::sin(frame * 1.57 + k) * .8, AT[k][1] + std::cos(frame * 1.57 + k * 2) * .5, AT[k][2], (k > 4 ? 2 : 3) + lit * 2, k + 3);
    if (lit)
        for (int k = 0; k < 3; k++)
            b.arc(12 + k * 12, 8, M_PI / 3 + k, 8, HOT, frame * 5 + k);
    return b.picture(lit ? "light" : "storm");
}

// Poisonous air on the ground: thin bands that drift through each other and break into single pixels.
Picture paint_plague(int frame) {
    constexpr int WIDE = 84, HIGH = 58;
    constexpr double X = 42, Y = 32, RX = 39, RY = 25;
    struct Shade {
        Colour colour;
        double from;                            // density of the air at which this colour begins
    };
    static constexpr Shade SHADES[] = {{{124, 176, 52, 190}, .8}, {{82, 136, 40, 180}, .6}, {{50, 96, 34, 165}, .4}, {{28, 60, 28, 140}, .2}};
    const double turn = frame * M_PI / 2;
    Picture p(WIDE, HIGH);
    for (int y = 0; y < HIGH; y++)
        for (int x = 0; x < WIDE; x++) {
            const double d = std::hypot((x + .5 - X) / RX, (y + .5 - Y) / RY);
            const double swathe = hills((x + 2.2 * std::cos(turn) + y * .5) / 13, (y + std::sin(turn)) / 4.6, 64, 5), curl = hills((x - 1.6 * std::sin(turn)) / 6, y / 3.2, 64, 9);
            const double thick = 1.05 * (1 - d * d) + 1.1 * (swathe - .5) + .35 * (curl - .5) + .14 * (ordered(x, y) - .5);
            if (d < 1)
                if (auto shade = std::ranges::find_if(SHADES, [thick](const Shade& s) { return thick > s.from; }); shade != std::end(SHADES))
                    p.set(x, y, shade->colour);
        }
    return p;
}

Picture paint_meteor_rock(int frame) {
    Sprite s(16, 16);
    s.turn(frame * 90, 8, 8, 8, 8);
    s.part("basalt", 2, "3,5 7,2 12,3 14,8 12,13 7,14 3,12 2,8", 0);
    s.straight();
    s.part("basalt", 3, "e:6.4,6,3.6,3.2", 0).tone(4, "k:4,5 7,4");
    s.turn(frame * 90, 8, 8, 8, 8);
    s.part("lava", 3, "k:5,10 8,8 11,10|k:8,8 9,5", 0).tone(5, "d:8,8 9,5");
    s.straight();
    return s.outline();
}

Picture paint_turret(int frame) {
    // It grows, is complete in frames 4 and 5, and breaks apart.
    static constexpr double HIGH[10] = {.25, .5, .8, 1.04, 1, 1, .92, .7, .45, .2};
    Blaze b(20, 32);
    double k = HIGH[frame];
    b.shard(5, 31, -M_PI / 2 - .2, 15 * k, 6, 3);
    b.shard(15, 31, -M_PI / 2 + .2, 14 * k, 6, 2);
    b.shard(10, 31 + 7 * k, -M_PI / 2, 33 * k, 10, 3);
    if (frame >= 3 && frame < 7) {
        b.disc(10, 12, 3.6, 3.6, frame == 5 ? 5 : 4);
        b.disc(10, 12, 2, 2, HOT);
    }
    for (int i = 0; i < (frame - 5) * 3; i++)
        b.bite(3 + i * 2.3, 30 - (i * 7) % 24, 1.2 + (frame - 6) * .6, i);
    return b.picture("cold");
}

Picture paint_axe_spin(int frame) {
    Sprite s(16, 16);
    s.turn(frame * 90 - 40, 8, 8, 8, 8);
    s.part("wood", 3, "r:2,7.2,11,1.7", 0).tone(4, "r:2,7.2,11,.8");
    s.part("iron", 3, "9,7.6 9,3 12,1 14.6,3! 13,7.6 14.6,12! 12,14.6 9,12").tone(4, "9,7 9.6,3 12,1.6 12,7").tone(5, "k:13,2 14,4|k:14,11 13,13");
    s.straight();
    return s.outline();
}

STRIP("assets/fx/wood_p_arrow_14x5_1.png", 14, 5, 1) { return paint_arrow("wood", "iron"); }
STRIP("assets/fx/bone_p_arrow_14x5_1.png", 14, 5, 1) { return paint_arrow("bone", "bone"); }

STRIP("assets/fx/bone_p_tooth_8x5_2.png", 8, 5, 2) {
    return grid(frame ? "........\n.bcdde..\nbcddeeef\n.abcdd..\n........" : "........\n..bcdd..\nabcdeeef\n..bcde..\n........", {"bone", "white"}).crop(0, 0, 8, 5);
}

STRIP("assets/fx/bone_p_spear_32x7_2.png", 32, 7, 2) {
    Sprite s(32, 7);
    s.part("bone", 3, "p:1,2.4 22,2.4 22,4.6 1,4.6", 0).tone(4, "r:1,2.4,21,1").tone(2, "k:6,2 6,4|k:12,2 12,4|k:18,2 18,4");
    s.part("bone", 4, "p:20,0.6 32,3.5 20,6.4 22,3.5").tone(5, "p:20,0.6 32,3.4 22,3.4");
    s.dots("glowg", frame ? 3 : 4, frame ? "0,1 2,5 4,1" : "1,5 3,1 0,3");
    return s;
}

STRIP("assets/fx/phys_whirl_64x32_4.png", 64, 32, 4) { return paint_whirl("steel", frame); }
STRIP("assets/fx/rage_whirl_64x32_4.png", 64, 32, 4) { return paint_whirl("ember", frame); }
STRIP("assets/fx/cold_turret_20x32_10.png", 20, 32, 10) { return paint_turret(frame); }
STRIP("assets/fx/meteor_rock_16x16_4.png", 16, 16, 4) { return paint_meteor_rock(frame); }
STRIP("assets/fx/cloud_dark_48x20_4.png", 48, 20, 4) { return paint_cloud(false, frame); }
STRIP("assets/fx/cloud_lit_48x20_4.png", 48, 20, 4) { return paint_cloud(true, frame); }
STRIP("assets/fx/plague_air_84x58_4.png", 84, 58, 4) { return paint_plague(frame); }
STRIP("assets/fx/iron_axe_spin_16x16_4.png", 16, 16, 4) { return paint_axe_spin(frame); }

STRIP("assets/fx/meteor_shadow_48x16_4.png", 48, 16, 4) {
    Picture p(48, 16);
    double k = .35 + frame * .21;
    for (int y = 0; y < 16; y++)
        for (int x = 0; x < 48; x++) {
            double d = std::hypot((x - 23.5) / 23.5, (y - 7.5) / 7.5) / k;
            if (d < 1)
                p.set(x, y, {8, 5, 16, uint8_t(d < .6 ? 70 + frame * 26 : 40 + frame * 16)});
        }
    return p;
}

STRIP("assets/fx/iron_chain_link_8x4_2.png", 8, 4, 2) {
    return frame ? grid("........\n.bdddca.\n.acccba.\n........", {"iron"}).crop(0, 0, 8, 4) : grid(".cddddc.\nbd....cb\nac....ba\n.abbbba.", {"iron"}).crop(0, 0, 8, 4);
}

STRIP("assets/fx/war_banner.png", 34, 56, 2) {
    Sprite s(34, 56);
    s.part("wood", 3, "r:9,4,2.4,51").tone(4, "r:9,4,1,51");
    s.part("gold", 4, "p:10,0 12.6,4 7.6,4");
    s.part("red", 3, frame ? "p:11,6 21,8 32,5 30,14 32,24 21,27 11,24" : "p:11,6 20,4.6 31,7 33,15 30,25 20,23 11,25").tone(4, frame ? "p:11,6 18,7.4 18,25 11,24" : "p:11,6 18,5 18,23.6 11,25").tone(2, frame ? "p:25,6 28,6 28,26 24,26" : "p:24,5 28,6 27,24 23,24");
    s.part("gold", 4, frame ? "p:21,11 25,15 22,20 18,16|k:17,13 26,18" : "p:21,10 25,14 22,19 18,15|k:17,12 26,17").tone(5, "d:20,12 21,13");
    s.part("earth", 2, "3,55! 6,51.6 14,51.6 18,55!").tone(3, "4,55 7,52 11,52 10,55");
    s.clean();
    return s.outline();
}

PICTURE("assets/tiles/shared/act6_axe.png", 22, 22) {
    Sprite s(22, 22);
    s.part("wood", 2, "l:3,19,1.2 15,6,1.1").tone(3, "l:2.6,18.4,.6 14.4,5.6,.5");
    s.part("steel", 3, "11,7! 12,2 16,0.8 20,4! 21,9 17,12 15,9!").tone(4, "12,6 13,2.4 16,1.6 17,6").tone(5, "k:18,2 20,5 20,9");
    return s.outline();
}

}
