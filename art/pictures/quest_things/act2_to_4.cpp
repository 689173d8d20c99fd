#include "art/pictures/quest_things/made.h"

#include <cmath>

using namespace painter;

namespace {

Picture sluice(bool open) {
    Sprite s(48, 50);
    for (int x : {4, 38})
        s.form("stone", x < 20 ? 5 : 4, text("r:{},8,6,41", x), 3);
    s.form("stone", 5, "r:2,4,44,6", 3);
    s.part("water", open ? 4 : 2, "r:10,30,28,18", 0).tone(5, open ? "l:12,34,.7 20,36,.8 28,34,.8 36,36,.7|l:14,42,.7 24,44,.8 34,42,.7" : "d:14,44 30,40");
    int top = open ? 10 : 26;
    Part gate = s.form("rust", 4, text("r:10,{},28,21", top), 4);
    for (int x : {16, 24, 32})
        gate.tone(2, text("k:{},{} {},{}", x, top + 1, x, top + 20));
    for (int i = 0; i < 4; i++) {
        s.turn(i * 45 + (open ? 20 : 0), 24, 15, 24, 15);
        s.part("iron", 3, "r:23,6,2,18", 0).tone(4, "r:23,6,.9,18");
    }
    s.straight();
    s.form("iron", 4, "e:24,15,9.6,9.6|-e:24,15,7,7", 2);
    s.form("iron", 4, "e:24,15,2.8,2.8", 2);
    return s.outline();
}

Picture chest(bool open) {
    Sprite s(38, 34);
    if (open) {
        s.form("wood", 2, "p:4,12 6,3 32,3 34,12", 3);
        s.part("ink", 1, "p:5,12 33,12 33,18 5,18", 0);
        s.form("bone", 4, "p:9,10 17,8 18,16 10,17|p:20,9 28,11 27,17 19,16", 2);
    } else {
        s.form("wood", 4, "4,17! 5,8 10,5 28,5 33,8 34,17!", 6);
    }
    Part body = s.form("wood", 3, "p:4,16 34,16 33,32.4 5,32.4", 4);
    body.tone(2, "k:5,21 33,21|k:5,27 33,27");
    for (int x : {7, 28})
        s.form("gold", 3, text("r:{},{},3.4,{}", x, open ? 16 : 6, open ? 17 : 27), 1);
    s.form("gold", 4, "p:15,13 23,13 23,20 19,23.6 15,20", 2);
    s.part("red", 3, "e:19,17,1.8,1.9", 0);
    return s.outline();
}

Picture crate(bool open) {
    Sprite s(38, 32);
    s.form("teal", 3, "e:19,26,18,5", 3);
    s.part("cold", 4, "l:3,26,.5 12,29,.6 22,29.4,.5", 0);
    if (open)
        s.form("wood", 3, "p:2,18 15,23 12,27 1,22", 2);
    s.turn(-7, 19, 24, 19, 24);
    s.form("wood", 3, "p:8,10 30,10 30,26 8,26", 3).tone(2, "k:8,15 30,15|k:8,20 30,20");
    if (open)
        s.part("ink", 1, "p:9,7 29,7 30,12 8,12", 0);
    else
        s.form("wood", 4, "p:8,5 30,5 30,10.6 8,10.6", 2).tone(3, "k:16,6 16,10|k:23,6 23,10");
    s.form("iron", 3, "r:8,9,3,17|r:27,9,3,17", 1);
    if (!open)
        s.part("red", 4, "r:18,5,2,20|r:8,14,22,1.8", 1);
    s.straight();
    s.part("green", 3, "l:7,22,.8 10,15,.8 8,10,.5|l:29,24,.8 32,18,.6", 1);
    return s.outline();
}

// A person in a block of ice, or the pieces of the broken block.
Picture frozen(bool broken, bool child) {
    Sprite s(36, child ? 38 : 46);
    double h = s.height();
    if (broken) {
        s.part("cold", 2, text("e:18,{},15,3.6", h - 5), 0).tone(3, text("e:15,{},8,1.6", h - 5.6));
        for (auto [x, w, up] : {std::tuple(7.0, 4.0, 9.0), std::tuple(15.0, 5.0, 5.0), std::tuple(26.0, 5.0, 12.0), std::tuple(21.0, 3.0, 4.0)})
            s.form("cold", 4, text("p:{},{} {},{} {},{} {},{}", x - w, h - 3, x - w * 0.3, h - 4 - up, x + w * 0.6, h - 2 - up, x + w, h - 3), 3);
        return s.outline();
    }
    s.form("cold", 3, text("p:6,8 15,2 28,4 33,13 33,{} 26,{} 7,{} 3,{}", h - 7, h - 1.4, h - 1.4, h - 8), 7);
    double head = child ? 14 : 13, r = child ? 3.8 : 4.2;
    s.form(child ? "canvas" : "rust", 3, text("11,{}! 12,{} 18,{} 24,{} 25,{}!", h - 6, head + 7, head + 4, head + 7, h - 6), 5);
    s.form("pale", 4, text("e:18,{},{},{}", head, r, r + 0.4), 3);
    s.part(child ? "hair" : "fur", 3, text("13.6,{} 14,{} 18,{} 22,{} 22.6,{} 18,{}", head, head - 4, head - 5.6, head - 4, head, head - 2), 0);
    s.dots("ink", 1, text("16,{} 19,{}", int(head), int(head)));
    // Highlights on the ice, not on the person.
    s.part("cold", 4, text("l:8,11,.7 12,6,.9 20,4,.6|l:7,{},.5 12,{},.8|l:23,{},.5 30,18,.9", h - 12, h - 22, h - 12), 0);
    s.part("cold", 5, "l:9,14,.6 13,8,.8|l:27,9,.4 30,13,.6", 0);
    return s.outline();
}

// A lectern with a book. Once used, the book is gone.
Picture lectern(bool used, const char* stand, const char* cover, bool burnt) {
    Sprite s(34, 40);
    s.form(stand, 3, "p:8,34 26,34 29,38.6 5,38.6", 3);
    s.form(stand, 3, "p:14,16 20,16 21,35 13,35", 3);
    s.form(stand, 4, "p:5,10 29,10 32,18 2,18", 3).tone(2, "k:3,17 31,17");
    if (!used) {
        s.form(cover, 3, "p:5,6 29,6 31,15 3,15", 2);
        if (burnt) {
            s.form("bone", 4, "7,5! 12,3 17,6 16,13! 9,14 6,12!", 3).tone(2, "k:8,7 14,7|k:8,9 13,9");
            s.part("ember", 3, "k:16,6 16,11|d:7,12 8,13 12,13", 0);
        } else {                                           // closed, with a cord wound round it twice
            s.form("bone", 4, "p:4.4,12 29.6,12 30,15.6 4,15.6", 1);
            s.form(cover, 4, "p:6,3 28,3 29.6,13 4.4,13", 3);
            s.part("canvas", 5, "p:11,3.4 12.8,3.4 12,15.4 10,15.4|p:21.2,3.4 23,3.4 24,15.4 22,15.4", 0);
        }
    }
    return s.outline();
}

Picture clothes() {
    // Folded clothes with a pair of boots beside them.
    Sprite s(38, 26);
    s.form("stone", 4, "p:4,17 26,17 28,24.4 2,24.4", 3);
    s.form("blue", 3, "p:5,13 25,13 25,17.6 5,17.6", 2);
    s.form("canvas", 4, "p:6,9 24,9 24,13.4 6,13.4", 2);
    s.form("red", 3, "p:8,6 22,6 22,9.6 8,9.6", 2);
    s.form("bronze", 4, "p:13,6 18,6 18,11 13,11", 1).tone(2, "k:14,8 16,8");
    for (int x : {28, 32})
        s.form("leath", x == 28 ? 4 : 3, text("p:{},14 {},14 {},20 {},22 {},24.4 {},24.4", x - 0.6, x + 2.6, x + 2.8, x + 4.6, x + 4.6, x - 0.6), 2);
    return s.outline();
}

Picture tag_wall(bool taken) {
    Sprite s(48, 44);
    s.form("wood", 3, "r:4,10,3.6,33|r:40,10,3.6,33", 2);
    Part board = s.form("wood", 3, "p:2,4 46,4 46,34 2,34", 4);
    board.tone(2, "k:3,13 45,13|k:3,23 45,23");
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 6; i++) {
            double x = 6 + i * 6.4, y = 6 + row * 9.4;
            if (row == 0 && i == 3) {
                if (taken) {
                    s.part("white", 3, text("r:{},{},4,6", x, y), 0).tone(4, text("r:{},{},2,6", x, y));
                    continue;
                }
                s.form("gold", 4, text("r:{},{},4.6,6.6", x - 0.3, y), 1).tone(2, text("k:{},{} {},{}", int(x + 1), int(y + 3), int(x + 2), int(y + 3)));
                continue;
            }
            s.form("bronze", (row * 5 + i * 3) % 4 ? 3 : 4, text("r:{},{},4,6", x, y + (i + row) % 2 * 0.6), 1).tone(1, text("k:{},{} {},{}", int(x + 1), int(y + 3), int(x + 2), int(y + 3)));
        }
    return s.outline();
}

Picture damper(bool open) {
    Sprite s(38, 42);
    Part wall = s.form("brick", 4, "p:3,3 35,3 35,40.6 3,40.6", 3);
    for (int y = 8; y < 40; y += 6) {
        wall.tone(2, text("k:3,{} 35,{}", y, y));
        for (int x = 6 + y / 6 % 2 * 5; x < 35; x += 10)
            wall.tone(2, text("k:{},{} {},{}", x, y - 5, x, y));
    }
    s.form("iron", 3, "e:19,21,13,13", 4);
    s.part(open ? "fire" : "ink", open ? 3 : 1, "e:19,21,9.6,9.6", 0).tone(open ? 4 : 1, "e:19,23,6,6").tone(open ? 5 : 1, "e:19,25,3,3");
    for (int i = -2; i <= 2; i++) {
        double half = std::sqrt(92.0 - i * i * 14.4);
        s.form("iron", open ? 2 : 4, text("r:{},{},{},{}", 19 - half, 19.6 + i * 3.9 + (open ? 1 : 0), half * 2, open ? 1.2 : 3.2), 1);
    }
    s.form("rust", 4, "r:17.6,4,2.8,7", 2);
    s.dots("iron", 5, "9,13 28,13 9,29 28,29");
    return s.outline();
}

// A lamp that somebody hung high on a wall, and the bricks he stood on.
Picture brother(bool taken) {
    Sprite s(42, 48);
    s.form("wood", 3, "r:26,2,6,44", 3).tone(2, "k:29,8 29,20|k:27,28 27,38");
    s.part("iron", 5, "r:22,7,6,1.4", 1);
    if (!taken) {
        s.part("iron", 3, "l:23,8,.6 20,12,.6", 0);
        s.form("iron", 3, "p:17,11 24,11 25,22 16,22", 2);
        s.part("glow", 4, "r:18,13.4,5,6.4", 0).tone(5, "e:20.4,17,1.4,2");
    }
    s.form("brick", 4, "p:14,42 22,42 22,46 14,46|p:15,38 23,38 23,42 15,42", 2);
    return s.outline();
}

Picture obsidian() {
    Sprite s(38, 50);
    s.form("void", 4, "p:4,47 7,30 12,24 15,47|p:22,47 26,22 32,18 35,47", 4);
    s.form("void", 4, "p:10,48 13,14 19,2 25,16 28,48", 5).tone(5, "p:13,15 19,3 17,24 14,44");
    s.part("white", 5, "l:16,14,.4 18,7,.7|l:27,26,.4 30,21,.6", 0);
    s.part("shadow", 5, "l:21,16,.5 23,26,.5 21,36,.5|l:9,33,.4 11,40,.4", 0);
    return s.outline();
}

Picture dog(bool gone) {
    Sprite s(38, 22);
    if (gone) {
        s.part("dust", 3, "e:18,16,14,4", 0).tone(2, "e:18,15,10,2.4");
        s.form("canvas", 4, "l:8,17,.9 14,19,.9 22,17,.9 30,19,.8", 2);
        s.form("bone", 4, "l:22,14,1 28,13,1|e:21,13.4,1.3,1.2|e:29,12.6,1.3,1.2", 2);
        return s.outline();
    }
    s.form("gfur", 3, "l:30,17,1.6 35,15,1.2 36,12,.7", 2);
    s.form("gfur", 3, "12,19! 13,12 19,8.6 27,9 32,14 32,20! 14,20.6!", 7);
    s.form("gfur", 3, "l:22,18.4,1.9 14,19.4,1.6", 2);
    s.form("gfur", 4, "3,17 5,12.4 10,10 14,12 14,17 9,19.4", 5);
    s.form("gfur", 2, "l:11,11,1.7 13,16,1.5", 1);
    s.dots("ink", 0, "3,16 3,17 7,14");
    s.dots("white", 4, "5,18 6,18 7,18");
    return s.outline();
}

Picture stele(bool read) {
    Sprite s(32, 48);
    s.form("slate", 3, "p:3,42 29,42 31,46.6 1,46.6", 3);
    s.form("slate", 4, "6,43! 6,10 9,4 16,1.6 23,4 26,10 26,43!", 6);
    s.part("slate", 2, "l:24,30,.5 20,36,.6 22,42,.4", 0);
    const char* light = read ? "glow" : "violet";
    int level = read ? 3 : 3;
    s.part(light, level, "e:16,11,3.6,3.6|-e:16,11,2,2|r:15,17,2,4", 0);
    for (int y = 24; y < 40; y += 4)
        s.part(light, level - (y > 33), text("k:10,{} {},{}", y, y % 8 ? 21 : 18, y), 0);
    return s.outline();
}

Picture gate_wheel(bool turned) {
    Sprite s(50, 44);
    s.form("stone", 4, "e:25,36,20,6.4", 4);
    s.form("wood", 3, "p:20,14 30,14 32,36 18,36", 5).tone(2, "k:22,16 21,34|k:28,16 29,34");
    for (double a : {turned ? 0.5 : 0.0, turned ? 1.55 : 1.05, turned ? 2.6 : 2.1})
        s.form("wood", 4, text("l:{},{},1.5 {},{},1.5", 25 - 22 * std::cos(a), 15 - 8 * std::sin(a), 25 + 22 * std::cos(a), 15 + 8 * std::sin(a)), 2);
    s.form("iron", 3, "e:25,14,8,4.4", 3);
    s.form("iron", 4, "e:25,11.6,4.4,2.8", 3);
    s.part("iron", 2, "l:18,24,1 32,27,1|l:18,29,1 32,32,1", 0).tone(4, "d:20,24 24,25 28,26 20,29 24,30 28,31");
    return s.outline();
}

}

PICTURES {
    add_thing("sluice", sluice);
    add_thing("archive_chest", chest);
    add_thing("sunk_crate", crate);
    add_thing("ice_block", [](bool used) { return frozen(used, true); });
    add_thing("ice_person", [](bool used) { return frozen(used, false); });
    add_thing("annals_stand", [](bool used) { return lectern(used, "wood", "leath", true); });
    add_thing("tuck_clothes", clothes);
    add_thing("tag_wall", tag_wall);
    add_thing("damper", damper);
    add_thing("brother_remains", brother);
    add_thing("singing_obsidian", obsidian);
    add_thing("old_dog", dog);
    add_thing("stele", stele);
    add_thing("gate_wheel", gate_wheel);
    add_thing("roster_stand", [](bool used) { return lectern(used, "slate", "violet", false); });
}
