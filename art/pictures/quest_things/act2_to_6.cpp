#include <cmath>
#include <functional>

#include "art/bodies/outfit.h"
#include "art/painter/bake.h"

using namespace painter;

// Things on the later errands. Most of them look different once they have been used.
namespace {

struct Thing {
    const char* name;
    int width, height;
    std::function<void(Sprite&, bool used)> draw;
    bool changes = true;
};

void wheel(Sprite& s, double x, double y, double r, const char* metal, double turn) {
    for (int i = 0; i < 4; i++) {
        s.turn(turn + i * 45, 0, 0, x, y);
        s.part(metal, i < 2 ? 4 : 3, text("p:{},-1 {},-1 {},1 {},1", -r, r, r, -r), 0);
        s.straight();
    }
    s.part(metal, 3, text("e:{},{},{},{}|-e:{},{},{},{}", x, y, r, r, x, y, r - 2.4, r - 2.4), 1).tone(4, text("p:{},{} {},{} {},{}", x - r, y - r, x + r, y - r, x - r, y + r));
    s.form(metal, 4, text("e:{},{},{},{}", x, y, r * 0.28, r * 0.28), 2);
}

void stele(Sprite& s, double x, double ground, double tall, double wide, const char* stone, const char* signs) {
    s.form(stone, 4, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - wide, ground, x - wide * 0.9, ground - tall * 0.84, x - wide * 0.5, ground - tall, x + wide * 0.6, ground - tall * 0.97, x + wide * 0.92, ground - tall * 0.8, x + wide, ground), 5);
    for (int i = 0; i < int(tall / 5) - 2; i++)
        s.part(signs, 3, text("k:{},{} {},{}", int(x - wide * 0.55), int(ground - tall * 0.78 + i * 4), int(x + wide * (i % 3 == 1 ? 0.2 : 0.5)), int(ground - tall * 0.78 + i * 4)), 0);
}

void block_of_ice(Sprite& s, double x, double ground, double w, double h) {
    s.part("cold", 3, text("p:{},{} {},{} {},{} {},{} {},{}", x - w, ground, x - w * 0.9, ground - h * 0.8, x - w * 0.4, ground - h, x + w * 0.7, ground - h * 0.95, x + w, ground), 1)
        .tone(4, text("p:{},{} {},{} {},{} {},{}", x - w, ground, x - w * 0.9, ground - h * 0.8, x - w * 0.4, ground - h, x - w * 0.5, ground)).tone(5, text("k:{},{} {},{}", int(x - w * 0.7), int(ground - h * 0.7), int(x - w * 0.7), int(ground - h * 0.3)));
}

void lectern(Sprite& s, double x, double ground, const char* wood) {
    s.form(wood, 3, text("p:{},{} {},{} {},{} {},{}", x - 2.4, ground - 18, x + 2.4, ground - 18, x + 3, ground - 3, x - 3, ground - 3), 2);
    s.form(wood, 4, text("p:{},{} {},{} {},{} {},{}", x - 7, ground - 4, x + 7, ground - 4, x + 8, ground, x - 8, ground), 2);
    s.form(wood, 4, text("p:{},{} {},{} {},{} {},{}", x - 11, ground - 23, x + 11, ground - 23, x + 12, ground - 17, x - 12, ground - 17), 3);
}

void open_book(Sprite& s, double x, double y, const char* cover) {
    s.form(cover, 3, text("p:{},{} {},{} {},{} {},{}", x - 10, y - 6, x + 10, y - 6, x + 11, y + 1, x - 11, y + 1), 2);
    s.form("bone", 5, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 9, y - 7, x, y - 5.4, x + 9, y - 7, x + 9.6, y - 0.6, x, y + 0.6, x - 9.6, y - 0.6), 2);
    s.part("ink", 2, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", int(x - 7), int(y - 5), int(x - 3), int(y - 4), int(x - 7), int(y - 3), int(x - 3), int(y - 2), int(x + 3), int(y - 4), int(x + 7), int(y - 5), int(x + 3), int(y - 2), int(x + 6), int(y - 3)), 0);
}

// A face behind glass or ice.
void sleeper(Sprite& s, double x, double ground, const char* coat) {
    s.form(coat, 3, text("p:{},{} {},{} {},{} {},{}", x - 4, ground - 15, x + 4, ground - 15, x + 5, ground - 2, x - 5, ground - 2), 4);
    s.form("skin", 3, text("e:{},{},3.4,3.8", x, ground - 18), 3);
    s.dots("ink", 0, text("{},{} {},{}", int(x - 2), int(ground - 18), int(x + 1), int(ground - 18)));
}

enum Door : uint8_t { FROZEN, THAWED, OPEN };

// Firewood up to the roof, and a glove on the ground outside.
void cabin(Sprite& s, Door door) {
    s.form("wood", 3, "p:8,24 56,24 56,52.6 8,52.6", 4).tone(2, "k:8,30 55,30|k:8,36 55,36|k:8,42 55,42|k:8,48 55,48");
    s.form("white", 4, "p:2,26 32,4 62,26 58,29 32,10 6,29", 3);
    s.form("wood", 2, "p:8,27 32,10 56,27", 3);
    s.form("wood", 4, "p:26,33 38,33 38,52.6 26,52.6", 3);
    if (door == OPEN)
        s.part("glow", 2, "p:27,34 37,34 37,52.6 27,52.6", 0);
    s.part(door == OPEN ? "glow" : "ink", door == OPEN ? 3 : 2, "r:44,34,7,7", 1);
    s.part("wood", 4, "k:47,34 47,40|k:44,37 50,37", 0);
    for (int i = 0; i < 4; i++)
        s.form("wood", 4, text("e:{},{},2.4,2.2", 12 + i % 2 * 5, 50 - i / 2 * 4.6), 1);
    if (door != OPEN)
        s.form("leath", 4, "e:42,51,2.6,1.7", 1);
    if (door == FROZEN) {
        s.part("cold", 3, "p:23,53 22,38 26,31 33,29 40,32 42,40 41,53", 1).tone(4, "p:23,53 22,38 26,31 31,30 28,53").tone(5, "k:25,36 25,48|l:30,34,.5 38,46,.6");
        for (int x : {12, 18, 46, 52})
            s.part("cold", 4, text("p:{},28 {},28 {},36", x - 2, x + 2, x), 1);
    }
}

const std::vector<Thing>& things() {
    static const std::vector<Thing> LIST = {
        // the drowned city
        {"sluice", 48, 50, [](Sprite& s, bool used) {
             for (int x : {4, 38}) s.form("stone", x < 20 ? 5 : 4, text("r:{},8,6,41", x), 3);
             s.form("stone", 5, "r:2,4,44,6", 3);
             s.part("water", used ? 4 : 2, "r:10,30,28,18", 0).tone(5, used ? "l:12,34,.7 20,36,.8 28,34,.8 36,36,.7|l:14,42,.7 24,44,.8 34,42,.7" : "d:14,44 30,40");
             double drop = used ? -16 : 0;
             s.form("rust", 4, text("p:10,{} 38,{} 38,{} 10,{}", 26 + drop, 26 + drop, 47 + drop, 47 + drop), 4).tone(2, text("k:16,{} 16,{}|k:24,{} 24,{}|k:32,{} 32,{}", int(27 + drop), int(46 + drop), int(27 + drop), int(46 + drop), int(27 + drop), int(46 + drop)));
             wheel(s, 24, 15, 8.6, "iron", used ? 20 : 0); }},
        {"archive_chest", 38, 30, [](Sprite& s, bool used) {
             s.form("wood", 4, "p:3,15 35,15 34,28.6 4,28.6", 4);
             if (used) { s.form("wood", 3, "p:4,12 7,3 31,3 34,12", 4); s.part("ink", 0, "r:4,11,30,5", 0); s.part("bone", 4, "p:10,12 18,10 19,15 11,15|p:22,13 29,11 29,15 22,15", 0); }
             else s.form("wood", 4, "3,16! 5,9 12,7 26,7 33,9 35,16!", 4);
             s.part("gold", 3, "r:3,15,32,2|r:8,15,3,13|r:27,15,3,13", 0).tone(4, "r:3,15,16,2"); s.form("gold", 4, "p:16,17 22,17 21,23 17,23", 2); s.part("grass", 4, "l:6,16,1 5,22,.8 7,27,.5", 1); }},
        {"sunk_crate", 36, 32, [](Sprite& s, bool used) {
             s.part("water", 3, "e:18,27,16,4", 0).tone(5, "l:4,27,.5 12,28.6,.6 24,28.4,.6 32,27,.5");
             s.turn(-8, 18, 18, 18, 18); s.form("wood", 4, "p:6,8 30,8 30,28 6,28", 3); s.part("wood", 2, "k:6,14 29,14|k:6,21 29,21", 0); s.part("red", 4, "r:16,7.4,3,21|r:6,17,24,2.6", 0); if (used) s.part("ink", 0, "p:8,10 28,10 27,15 9,15", 0); s.straight(); }},
        {"ice_block", 40, 44, [](Sprite& s, bool used) {
             if (used) { s.part("water", 3, "e:20,39,17,3.6", 0).tone(5, "e:16,38.6,7,1"); block_of_ice(s, 8, 41, 6, 12); block_of_ice(s, 32, 41, 5, 9); return; }
             block_of_ice(s, 20, 43, 16, 40); s.form("white", 3, "p:15,26 25,26 26,37 14,37", 4); s.form("skin", 3, "e:20,21,4.6,4.8", 3); s.form("black", 4, "15,20! 16,16 24,16 25,20! 20,18", 3); s.dots("ink", 0, "18,21 21,21"); s.part("cold", 5, "l:10,14,.5 22,30,.6|l:26,8,.5 31,20,.5", 0); }},
        {"annals_stand", 34, 34, [](Sprite& s, bool used) { lectern(s, 17, 33, "coal"); if (!used) { s.form("bone", 4, "10,9! 14,8 20,9.4 25,8! 24,14 20,16! 12,15", 2).rim(2, "udlr", "rust"); s.part("ink", 2, "k:13,11 21,11|k:13,13 19,13", 0); } s.part("coal", 3, "d:8,16 26,15 22,17 12,17", 0); }},
        // the furnace town
        {"tuck_clothes", 30, 18, [](Sprite& s, bool) { s.form("wood", 4, "p:2,12 28,12 28,16.6 2,16.6", 2); s.form("slate", 4, "p:6,8 24,8 25,12 5,12", 2); s.form("white", 4, "p:7,4.6 23,4.6 24,8.4 6,8.4", 2); s.part("slate", 3, "r:10,4,2,8|r:18,4,2,8", 0); s.form("leath", 4, "e:15,3.6,5.4,2.4", 2); }, false},
        {"tag_wall", 56, 44, [](Sprite& s, bool used) {
             s.form("wood", 3, "p:2,3 54,3 54,42.6 2,42.6", 4).tone(2, "k:2,13 53,13|k:2,23 53,23|k:2,33 53,33");
             for (int row = 0; row < 4; row++) for (int i = 0; i < 8; i++) {
                 if ((row * 5 + i * 3) % 7 > 2 && !(row == 0 && i == 3)) { s.dots("iron", 4, text("{},{}", 7 + i * 6, 6 + row * 10)); continue; }
                 if (used && row == 0 && i == 3) { s.part("wood", 5, "r:23,5,5,6", 0); continue; }
                 s.form("bronze", 4, text("p:{},{} {},{} {},{} {},{}", 5 + i * 6, 7 + row * 10, 9.4 + i * 6, 7 + row * 10, 9.4 + i * 6, 12 + row * 10, 5 + i * 6, 12 + row * 10), 2); } }},
        {"damper", 40, 42, [](Sprite& s, bool used) {
             s.form("brick", 4, "p:2,2 38,2 38,41 2,41", 4); s.part("ink", 0, "r:7,12,26,24", 1);
             if (used) { s.part("fire", 2, "p:8,36 10,20 15,27 20,14 25,26 30,19 32,36", 0); s.part("fire", 4, "p:12,36 15,28 20,23 25,30 28,36", 0); }
             for (int i = 0; i < 4; i++) s.form("iron", 4, used ? text("r:7,{},26,1.4", 13 + i * 6) : text("r:7,{},26,5", 12.4 + i * 6), 2);
             wheel(s, 20, 7, 5, "iron", used ? 30 : 0); }},
        {"brother_remains", 42, 26, [](Sprite& s, bool used) {
             s.form("brick", 5, "p:4,20 14,20 14,24.6 4,24.6|p:15,20 25,20 25,24.6 15,24.6", 1); s.form("slate", 3, "p:26,16 40,18 39,24.6 26,24.6", 4); s.form("bone", 4, "e:31,14,4,3.9", 3); s.dots("ink", 0, "30,14 33,14"); s.form("bronze", 4, "27,12! 28,8 34,8 36,12!", 2);
             s.part("iron", 4, "r:9,0,1.4,4", 0); if (!used) { s.form("bronze", 4, "p:6,4 13,4 14,13 5,13", 2); s.part("glow", 3, "r:8,6,4,5", 0); } }},
        {"singing_obsidian", 44, 50, [](Sprite& s, bool used) {
             for (auto [x, w, h] : {std::tuple(12, 7, 28), std::tuple(33, 7, 24), std::tuple(22, 9, 46)}) s.part("void", 4, text("p:{},49 {},{} {},{} {},{} {},49", x - w, x - w * 0.6, 49 - h * 0.7, x, 49 - h, x + w * 0.7, 49 - h * 0.6, x + w), 1).tone(5, text("p:{},49 {},{} {},{} {},49", x - w, x - w * 0.6, 49 - h * 0.7, x, 49 - h, x - w * 0.2));
             s.part(used ? "void" : "shadow", 5, "l:19,12,.5 22,24,.7 20,40,.5|l:10,30,.4 12,42,.5", 0); if (!used) s.dots("shadow", 5, "30,10 34,6 38,12 6,14 10,8"); }},
        {"old_dog", 34, 22, [](Sprite& s, bool) { s.form("gfur", 3, "l:7,19,2 4,16,1 3,13,.6", 2); s.form("gfur", 4, "6,21! 6,15 12,12 20,13 24,17 25,21!", 6); s.form("gfur", 4, "19,18! 20,13 24,11.6 28,14 32,17! 28,18.6 22,19", 4); s.form("gfur", 3, "20,12! 19,17 22,16 22.4,13", 2); s.part("grey", 5, "r:28,16,3,2", 0); s.dots("ink", 0, "25,14 31,16"); s.part("sand", 4, "l:19.6,14,.9 21,19,.9", 1); }, false},
        // before the gate
        {"stele", 30, 44, [](Sprite& s, bool used) { stele(s, 15, 43, 40, 11, "slate", used ? "slate" : "glowb"); s.part("grass", 4, "e:6,42,3,1.6|e:24,42,3,1.6", 0); }},
        {"gate_wheel", 46, 46, [](Sprite& s, bool used) { s.form("stone", 4, "p:6,36 40,36 44,45 2,45", 3); s.form("iron", 3, "r:20,20,6,18", 2); wheel(s, 23, 20, 18, "iron", used ? 22 : 0); s.part("bronze", 4, "e:23,3,1.9,1.9", 0); }},
        {"roster_stand", 34, 36, [](Sprite& s, bool used) { lectern(s, 17, 35, "wood"); if (!used) { s.form("violet", 3, "p:8,8 26,8 27,15 7,15", 3); s.part("canvas", 4, "r:7,10.6,20,1.4|r:16,8,1.6,7", 0); } s.part("bone", 5, "r:28,7,2,6", 0); s.part("glow", 4, "r:28.4,4.4,1.4,2.4", 0); }},
        // the drowned coast
        {"notice_board", 42, 44, [](Sprite& s, bool used) { for (int x : {5, 33}) s.form("wood", 3, text("r:{},6,4,37", x), 2); s.form("wood", 4, "p:2,5 40,5 40,27 2,27", 3); s.form("wood", 4, "p:0,5.6 21,0.9 42,5.6 42,8 21,3.4 0,8", 2); if (!used) { s.form("bone", 5, "p:10,9 32,9 32,25 10,25", 3); s.part("ink", 2, "k:13,12 28,12|k:13,15 26,15|k:13,18 28,18", 0); s.part("red", 3, "k:13,21 24,21", 0); } else s.dots("iron", 5, "11,10 30,10"); }},
        {"ledger_desk", 48, 34, [](Sprite& s, bool used) { for (int x : {5, 39}) s.form("wood", 3, text("r:{},18,4,15", x), 2); s.form("wood", 4, "p:2,14 46,14 47,20 1,20", 3); if (!used) open_book(s, 21, 14, "teal"); s.form("glass", 4, "p:36,9 41,9 42,14.6 35,14.6", 2); s.part("ink", 2, "r:36,11.6,5,3", 0); s.part("white", 5, "l:39,9,.7 44,1,.9", 0); }},
        {"stake_strip", 24, 44, [](Sprite& s, bool used) { s.form("wood", 4, "p:9,6 12,2 15,6 15.6,43 8.6,43", 4); s.part("sand", 4, "r:8,16,8.4,2|r:8,20,8.4,2", 1); if (!used) s.form("red", 3, "l:9,12,1.5 16,12,1.6 20,17,1.4 18,24,1|l:16,12,1.5 21,10,1", 2); }},
        {"stake_empty", 24, 44, [](Sprite& s, bool) { s.form("wood", 4, "p:9,6 12,2 15,6 15.6,43 8.6,43", 4); s.part("sand", 4, "l:8,18,1.1 16,19,1.1|l:15,19,1 20,26,.9 18,34,.7", 1); }, false},
        {"name_stele", 46, 54, [](Sprite& s, bool used) { stele(s, 23, 53, 50, 18, "stone", used ? "stone" : "gold"); s.part("teal", 4, "l:8,52,1.4 10,40,1 7,30,.6|l:38,52,1.4 36,44,1 39,36,.6", 1); s.form("bone", 4, "e:32,48,2.4,2|e:13,24,2,1.7", 1); }},
        {"hidden_nook", 44, 46, [](Sprite& s, bool used) {
             s.form("wood", 4, "p:2,2 42,2 42,45 2,45", 4);
             for (int row = 0; row < 3; row++) { s.part("ink", 1, text("r:5,{},34,11", 5 + row * 13), 0); for (int i = 0; i < 7; i++) if (row != 1 || i < 2 || i > 4) { const char* c[] = {"red", "blue", "green", "leath", "violet"}; s.form(c[(row * 2 + i) % 5], 4, text("r:{},{},4,{}", 6 + i * 4.7, 7 + row * 13 + i % 2, 9 - i % 2), 2); } }
             s.part(used ? "ink" : "glow", used ? 0 : 2, "r:15.4,18,14,10", 0); if (!used) s.form("bone", 5, "l:17,25,1 22,23,1.9 28,21,.8", 1); }},
        // the pass
        {"empty_kiln", 54, 48, [](Sprite& s, bool used) { s.form("earth", 5, "2,47! 5,26 16,11 27,7 38,11 49,26 52,47!", 12); s.form("stone", 4, "p:17,47 17,30 27,23 37,30 37,47", 4); s.part("ink", 0, "20,47! 20,32 27,27 34,32 34,47!", 1); s.part(used ? "ash" : "coal", 5, "e:27,46,6,2", 0); s.form("stone", 5, "p:23,3 31,3 32,11 22,11", 2); s.part("white", 5, "l:8,24,1.2 17,12,1.6 26,8.4,1.2", 0); }},
        {"hunter_cabin", 64, 54, [](Sprite& s, bool used) { cabin(s, used ? OPEN : FROZEN); }},
        {"hunter_cabin_thawed", 64, 54, [](Sprite& s, bool) { cabin(s, THAWED); }, false},
        {"ice_person", 34, 40, [](Sprite& s, bool used) { if (used) { s.part("water", 3, "e:17,36,13,2.8", 0).tone(5, "e:13,35.6,5,.9"); block_of_ice(s, 27, 38, 5, 8); return; } block_of_ice(s, 17, 39, 13, 36); sleeper(s, 17, 37, "red"); s.part("cold", 5, "l:8,14,.5 20,26,.6|l:22,8,.5 27,20,.5", 0); }},
        {"shelter_window", 34, 34, [](Sprite& s, bool used) { s.form("wood", 4, "p:3,3 31,3 31,31 3,31", 3); s.part(used ? "dusk" : "glow", used ? 3 : 2, "r:7,7,20,20", 1); if (!used) s.part("glow", 3, "e:17,18,8,7", 0); s.part("wood", 4, "r:16,7,2,20|r:7,16,20,2", 0); s.part("white", 5, "p:3,31 31,31 33,33.4 1,33.4|p:7,27 7,23 12,27|p:27,27 27,24 23,27", 0); }},
    };
    return LIST;
}

// Vasily's picture on the wall of the inn: wreathed, covered, uncovered with wood below, with a child on his back.
void vasily(Sprite& s, int state) {
    s.form("wood", 4, "p:3,2 29,2 29,32 3,32", 3);
    s.part("canvas", 4, "r:6,5,20,24", 0);
    if (state == 1) {
        s.form("ink", 4, "p:4,3 28,3 27,31 20,29.6 13,31.4 5,30", 5);
        return;
    }
    s.form("fur", 4, "8,29! 9,20 16,17 23,20 24,29!", 5);
    if (state == 3)
        s.form("dusk", 5, "e:22.4,16,2.6,2.6|p:20,18 25,19 25,25 20,25", 2);
    s.form("skin", 4, "e:16,13,4.2,4.6", 3);
    s.form("fur", 3, "11,12! 12,7 20,7 21,12! 16,10.4", 3);
    s.form("grey", 4, "12,15! 16,16.4 20,15! 18,19 14,19", 2);
    s.dots("ink", 0, "14,13 17,13");
    if (state == 0)
        for (int i = 0; i < 9; i++)
            s.form(i % 3 ? "green" : "red", 4, text("e:{},{},2,1.8", 4 + i * 3, 3.4 + (4 - std::abs(i - 4)) * -0.3), 1);
    else
        for (double x : {9.0, 14.0, 19.0, 23.0})
            s.form("wood", 4, text("e:{},33.6,2.2,1.8", x), 1);
}

}

PICTURES {
    for (const Thing& thing : things())
        for (bool used : {false, true})
            if (!used || thing.changes)
                add_picture(text("assets/quest/{}{}.png", thing.name, used ? "_used" : ""), thing.width, thing.height, [&thing, used] {
                    Sprite s(thing.width, thing.height);
                    thing.draw(s, used);
                    return Picture(s.clean().outline());
                });
    for (int state = 0; state < 4; state++)
        add_picture(text("assets/quest/portrait_{}.png", state), 32, 36, [state] { Sprite s(32, 36); vasily(s, state); return Picture(s.clean().outline()); });

    // Those who walked down from the ice by themselves.
    static const Outfit COATS[] = {{.trunk = "red", .sleeve = "red", .trousers = "earth", .boots = "fur", .skirt = "red", .hem = 5, .wide = 5, .belt = "leath", .level = 4},
                                   {.trunk = "blue", .sleeve = "blue", .skirt = "blue", .hem = 1.6, .wide = 5.4, .belt = "white", .level = 4, .legs = false},
                                   {.trunk = "green", .sleeve = "green", .trousers = "slate", .boots = "fur", .belt = "leath", .level = 4},
                                   {.trunk = "canvas", .sleeve = "canvas", .trousers = "leath", .boots = "fur", .skirt = "canvas", .hem = 5, .wide = 5, .belt = "red", .level = 4}};
    static const char* HATS[] = {"fur", "white", "gfur", "violet"};
    for (int i = 0; i < 4; i++)
        add_picture(text("assets/quest/rescued_{}.png", i), 32, 32, [i] {
            Build build{.height = 25, .shoulder = 4.6, .waist = 3.8, .hip = 3.8, .arm = 1.5, .leg = 1.6, .legs = 0.34, .trunk = 0.33, .head_x = 0.8};
            return Picture(dressed(32, 32, build, {.hand = {i % 2 ? 4.0 : 6.6, i % 2 ? -11.0 : -9.0}, .other = {-6.4, -9}}, COATS[i], grid(R"(
..klllmk..
.klmnnmml.
klmnoonmml
lllllllllm
.hcdddddh.
.hd#de#dh.
.hcddeedh.
..dcddcd..
...cddc...
)", {"skin", i == 1 ? "blond" : "leath", HATS[i]}), 1.6));
        });

    // Lu's boat, plank by plank.
    for (int parts = 1; parts <= 4; parts++)
        add_picture(text("assets/quest/boat_cradle_{}.png", parts), 84, 48, [parts] {
            Sprite s(84, 48);
            for (int x : {18, 60})
                s.form("wood", 3, text("l:{},46,1.8 {},36,1.6|l:{},46,1.8 {},36,1.6", x - 6, x + 4, x + 8, x - 2), 2);
            s.form("wood", 4, "l:8,26,1.6 20,36,1.9 60,36,1.9 76,24,1.7", 2);
            if (parts >= 2) {
                s.form("wood", 4, "6,18! 20,22 60,22 79,15! 72,30 60,37 20,37 10,30", 8).tone(2, "l:9,24,.5 22,28,.5 60,28,.5 75,21,.5|l:12,30,.5 24,33,.5 60,33,.5 71,27,.5");
                s.part("wood", 5, "l:6,18,.9 20,21.6,.9 60,21.6,.9 79,15,.9", 0);
            } else {
                for (int x = 16; x < 70; x += 9)
                    s.part("wood", 4, text("l:{},35,1 {},22,.9", x, x - 2), 1);
            }
            if (parts >= 3)
                s.form("wood", 4, "p:2,20 6,20 8,42 3,42", 2);
            if (parts >= 4) {
                s.form("iron", 4, "r:70,4,6,9", 2);
                s.part("glow", 3, "r:71.4,6,3,5", 0);
                s.part("wood", 4, "r:72,12,2,6", 0);
            }
            return Picture(s.clean().outline());
        });
}
