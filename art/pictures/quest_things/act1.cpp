#include "art/pictures/quest_things/made.h"

using namespace painter;

namespace {

// A person who lies on the ground, with the head to the left.
void lying(Sprite& s, const char* skin, const char* hair, const char* coat, const char* legs, double y) {
    s.form(legs, 3, text("l:22,{},2.4 30,{},2.2 36,{},1.8", y - 2, y - 3, y - 1.4), 3);
    s.form("leath", 3, text("e:37.6,{},2.2,1.9", y - 2), 2);
    s.form(legs, 3, text("l:22,{},2.4 29,{},2.2 35,{},1.8", y - 1, y - 0.6, y), 3);
    s.form(coat, 3, text("10,{} 16,{} 24,{} 25,{} 16,{} 10,{}", y - 5, y - 6.6, y - 5, y + 0.4, y + 1, y), 5);
    s.form(skin, 4, text("e:7.4,{},3.3,3.1", y - 3), 3);
    s.form(hair, 3, text("4,{} 6,{} 10,{} 8,{} 5,{}!", y - 1.6, y - 6.6, y - 6, y - 4.6, y - 3.4), 2);
    s.dots("ink", 0, text("{},{}", 8, int(y - 3)));
}

Picture villager() {
    Sprite s(42, 18);
    lying(s, "pale", "fur", "canvas", "slate", 15);
    s.form("canvas", 3, "l:16,12,1.7 21,15,1.5 25,16,1.2", 2);
    s.form("pale", 4, "e:26,16,1.5,1.2", 1);
    s.dots("gold", 5, "26,15");
    return s.outline();
}

Picture robber(bool searched) {
    Sprite s(42, 18);
    lying(s, "pale", "ink", "green", "leath", 15);
    s.part("ink", 2, "r:5,11.6,6,2", 0);
    s.form("green", 4, "l:14,10,1.6 10,7,1.4 5,6.4,1.2", 2);
    s.form("pale", 4, "e:3.4,6,1.4,1.2", 1);
    s.part("leath", 1, "k:19,8 17,15", 0);
    if (searched)
        s.form("leath", 2, "28,13! 31,11 35,12 36,15! 32,16 28,15.6", 3);
    else
        s.form("leath", 4, "28,9! 31,7 35,8 36,12! 32,13 28,12.6", 3);
    s.dots("gold", 5, "29,15 31,16 34,15 37,14");
    return s.outline();
}

Picture nun(bool searched) {
    Sprite s(42, 20);
    // Anna sits against the step of the altar, with the diary in her lap.
    s.form("leath", 3, "e:37.6,17,2,1.7|e:36,15.4,1.8,1.6", 2);
    s.form("red", 3, "17,12! 24,11 31,14 36,14.4 36,18.6! 16,18.8!", 4).tone(1, "k:22,15 34,16|k:24,18 31,18");
    s.form("red", 4, "8,18.8! 9,12 12,9 17,9.4 19,13 19,18.8!", 4);
    s.form("black", 3, "7,14! 8.6,5 11,1.8 15,1.4 18.6,4 19,8 17,11.6 11,12 10,14!", 3);
    s.part("white", 4, "e:14.8,7.6,3,3.4", 0).tone(3, "r:14,10,4,1");
    s.part("pale", 3, "r:14,6,4,4", 0).tone(4, "r:14,6,2,2");
    s.dots("ink", 0, "15,7 17,7");
    s.form("red", 4, "l:12,13,1.7 16,16.4,1.5 20,16,1.3", 2);
    s.form("bone", 4, "e:21.8,15.8,1.4,1.1", 1);
    if (!searched) {
        s.form("leath", 4, "p:21,10 29,11.4 28,15.4 20,14", 1).tone(5, "p:22,10.6 28,11.8 27.4,14 21.4,12.8", "bone").tone(2, "k:25,11 24,13", "leath");
    }
    return s.outline();
}

Picture captain(bool searched) {
    Sprite s(40, 26);
    s.form("iron", 3, "10,24! 10,15 15,11 22,11 27,15 28,24!", 6);
    s.part("gold", 4, "k:18,12 18,22|k:13,16 24,16", 0);
    s.form("bone", 4, "l:12,16,1.2 8,21,1 12,24,.9|l:26,16,1.2 31,19,1 30,23,.9", 1);
    s.put_over(grid("..ddd..\n.deeed.\ndeeeeed\nd##e##d\n.deeed.\n..d#d..", {"bone"}), 14, 6);
    s.form("iron", 4, "13,9! 14,4 18,2 22,4 23,9! 18,7.6", 4);
    if (searched)
        return s.outline();
    s.turn(-80, 0, 0, 31, 23);
    s.part("steel", 4, "p:2,-1.5 17,-1.5 20,0 17,1.5 2,1.5", 1);
    s.part("red", 3, "p:-1,-1 2,-1 2,1 -1,1", 0);
    s.part("gold", 4, "p:1.4,-3.6 3,-3.6 3,3.6 1.4,3.6", 0);
    s.straight();
    return s.outline();
}

Picture cage(bool open) {
    Sprite s(40, 42);
    s.form("iron", 2, "p:5,36 35,36 37,40.6 3,40.6", 3);
    if (!open) {
        // Tim, in a coat that is too large.
        s.form("leath", 3, "13,36! 14,26 20,23 26,26 27,36!", 6);
        s.form("skin", 4, "e:20,19.6,4.6,4.4|e:15,20,1.6,1.9|e:25,20,1.6,1.9", 3);
        s.form("fur", 4, "15,18! 17,14 21,13! 25,15 25,18! 20,16.4", 3);
        s.dots("ink", 0, "19,20 22,20");
    } else {
        s.form("iron", 3, "p:35,12 39,14 39,38 35,36|-p:36,15 38,16 38,35 36,34", 2);
    }
    for (int x : {6, 12, 18, 24, 30, 33})
        if (!open || x < 18 || x > 30)
            s.part("iron", x < 20 ? 4 : 3, text("r:{},11,1.6,26", x), 1);
    s.form("iron", 3, "5,12.6! 8,6 20,2.4 32,6 35,12.6!", 7);
    s.part("rust", 3, "d:9,9 14,7 25,8 30,10 7,38 22,38 33,37", 0);
    s.part("iron", 4, "e:20,2.4,2.2,1.9", 0);
    return s.outline();
}
Picture coffin(bool open) {
    Sprite s(30, 44);
    s.form("stone", 4, "p:8,12 22,12 26,20 22,42 8,42 4,20", 5);
    if (open) {
        s.part("ink", 1, "p:10,15 20,15 23,21 20,39.6 10,39.6 7,21", 1);
        s.form("lime", 4, "p:17,4 28,7 29,30 20,36 15,14", 4);
    } else {
        s.form("lime", 4, "p:8,9 22,9 26,17 22,38.4 8,38.4 4,17", 5);
        s.part("lime", 2, "k:11,15 18,15|k:11,18 16,18|k:11,21 18,21|k:11,24 15,24|k:11,27 18,27", 0);
        s.dots("iron", 5, "9,11 20,11 6,17 23,17 10,36 20,36");
    }
    return s.outline();
}
Picture bell(bool rung) {
    Sprite s(44, 48);
    for (int x : {3, 36})
        s.form("wood", x < 20 ? 4 : 3, text("p:{},8 {},8 {},46.6 {},46.6", x + 0.6, x + 4.4, x + 5, x), 2);
    s.form("wood", 4, "p:1.6,4 42.4,4 42.4,9 1.6,9", 2);
    if (rung)
        s.turn(9, 22, 9, 22, 9);
    s.form("bronze", 3, "r:20,8,4,4", 2);
    s.form("bronze", 4, "15,14! 18,11.4 26,11.4 29,14! 30,27 35,35! 9,35! 14,27", 9).tone(2, "k:12,31 32,31").tone(3, "k:15,17 29,17").tone(4, "d:17,20 18,22 26,24 24,28 13,33 28,33", "teal");
    s.form("bronze", 3, "e:22,37,2.9,2.6", 3);
    s.straight();
    return s.outline();
}

}

PICTURES {
    add_thing("corpse_villager", villager);
    add_thing("corpse_robber", robber);
    add_thing("corpse_nun", nun);
    add_thing("remains_captain", captain);
    add_thing("cage", cage);
    add_thing("sealed_coffin", coffin);
    add_thing("bell", bell);
}
