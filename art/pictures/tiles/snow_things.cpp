// Things on the road through the snow that change during the game: fires, breaking ice, and a spring.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

Picture camp_brazier(bool lit) {
    Sprite s(30, 40);
    for (int i = 0; i < 9; i++) {
        double a = i * 2 * M_PI / 9;
        s.part("slate", 3, text("e:{},{},3.4,2.6", 15 + std::cos(a) * 11, 33 + std::sin(a) * 3.6)).tone(4, text("e:{},{},2,1.3", 14.4 + std::cos(a) * 11, 32 + std::sin(a) * 3.6));
    }
    s.part("coal", 1, "e:15,33,8,2.6", 0);
    s.part("tree", lit ? 1 : 2, "l:7,34,1.6 21,27,1.4|l:23,34,1.6 9,27,1.4|l:15,35,1.5 15,26,1.3").tone(lit ? 2 : 3, "k:8,33 20,27|k:22,33 10,27");
    if (lit) {
        flame(s, 11, 33, .95, 1);
        flame(s, 18, 33, 1.3, 0);
    } else {
        s.part("snow", 4, "k:9,27 13,28|k:19,27 21,27|d:15,26 4,31 25,31", 0);
    }
    return finished(s);
}

Picture kiln(bool lit) {
    Sprite s(66, 74);
    Part body = s.part("brick", 2, "5,73! 7,56 14,40 22,26 24,12! 42,12! 44,26 52,40 59,56 61,73!");
    courses(s, body, "brick", lit ? 2 : 3, 6, 11);
    body.light(-1, "p:38,10 66,10 66,74 50,74").light(1, "p:4,74 6,46 24,12 28,12 20,40 16,74");
    Part flue = s.part("brick", 2, "r:24,2,18,14");
    courses(s, flue, "brick", lit ? 2 : 3, 5, 8);
    s.part("slate", 3, "r:21,1,24,3").tone(4, "r:21,1,14,1");
    s.part("ink", 0, "18,71! 18,54 24,46 33,43 42,46 48,54 48,71!");
    if (lit)
        s.part("fire", 1, "20,70! 20,55 26,48 33,45.6 40,48 46,55 46,70!", 0).tone(2, "22,70 23,57 33,49 43,57 44,70").tone(3, "25,70 26,60 33,53 40,60 41,70").tone(4, "28,70 30,62 33,58 36,62 38,70").tone(5, "e:33,67,3,3");
    else {
        s.part("brick", 2, "21,71! 21,56 26,49 33,46 40,49 45,56 45,71!", 0).tone(1, "k:21,53 45,53|k:21,60 45,60|k:28,48 28,53|k:38,48 38,53|k:33,53 33,60|p:20,44 46,44 46,50 20,50");
        s.part("lava", 2, "20,71! 21,63 27,59 33,58 39,59 45,63 46,71!", 0).tone(3, "22,71! 24,65 30,62 37,62 42,65 44,71!").tone(4, "l:28,68,1.2 33,66,1.6 38,68,1.2");
        for (auto [x, y] : {std::pair(24, 68), std::pair(30, 64), std::pair(36, 65), std::pair(42, 68), std::pair(33, 70)})
            s.part("coal", 2, text("e:{},{},2.6,2", x, y), 0).tone(3, text("k:{},{} {},{}", x - 1, y - 1, x + 1, y - 1));
        s.part("snow", 4, "19,4! 21,1 33,0 45,1 47,4! 40,6 33,4.6 26,6.4|l:6,58,1 13,42,2.6 21,27,2.4 25,15,.8|l:60,60,.8 54,42,2.2 45,27,2.2 41,15,.8").tone(5, "l:5,57,1 12,41,2 20,26,1.8 24,15,.6|r:20,0,16,3").tone(3, "l:61,60,.8 55,43,1.2 46,28,1.2");
    }
    return finished(s);
}

Picture spring() {
    Sprite s(58, 36);
    for (int i = 0; i < 13; i++) {  // narrow, because the large chest of the cave stands to the right of one of these
        double a = i * 2 * M_PI / 13, x = 23 + std::cos(a) * 18, y = 19 + std::sin(a) * 12;
        boulder(s, x - 4.4, y - 4.2, 8.8, 7.6, "slate", i + 2);
    }
    s.part("sea", 2, "e:23,19.4,15,9.6", 0).tone(3, "e:21.4,18,11,6.4").tone(4, "k:13,16 19,14|k:24,23 31,22|k:17,20 22,20").tone(5, "k:14,14 18,13|d:29,16 30,16");
    return finished(s);
}

Picture ice_crack() {
    Sprite s(26, 12);
    s.part("sea", 0, "1,6! 6,4 10,5.4 14,3 19,4.6 25,5! 20,7.6 15,7 11,9 6,7.6", 0).tone(2, "k:6,6 12,7|k:15,5 20,6");
    s.part("ice", 5, "k:1,5 6,3 10,4 14,2 19,3 24,4|k:4,9 8,10", 0);
    return s;
}

// A crystal that stands at x, 58: lit on its left, dark where it is thick.
void crystal(Sprite& s, double x, double wide, double high, double lean) {
    const double w = wide / 2, top = 58 - high, left = 58 - high * .66, right = 58 - high * .54, tip = x + lean;
    auto at = [&](double side, double y) { return x + lean * (58 - y) / high + w * side; };
    Part body = s.part("ice", 3, text("p:{},59 {},{} {},{} {},{} {},59", x - w, at(-1, left), left, tip, top, at(1, right), right, x + w));
    body.tone(4, text("p:{},59 {},{} {},{} {},{} {},59", x - w, at(-1, left), left, tip, top, at(-.25, left + 4), left + 4, x - w * .3))
        .tone(2, text("p:{},59 {},{} {},{} {},{} {},59", x + w * .35, at(.4, right + 3), right + 3, tip, top, at(1, right), right, x + w))
        .tone(2, text("{},59 {},{} {},{} {},59", x - w * .2, at(-.1, 44), 44.0, at(.3, 42), 42.0, x + w * .4))
        .tone(5, text("k:{},{} {},{} {},{}", tip, top, at(-.25, left + 4), left + 4, at(-.28, 48), 48.0))
        .tone(5, text("k:{},{} {},{}", at(-1, left) + 1, left + 1, at(-1, 50) + 1, 50.0));
    if (wide > 14)
        body.tone(1, text("k:{},{} {},{} {},{}", at(.1, 40), 40.0, at(.34, 45), 45.0, at(.1, 51), 51.0)).tone(4, text("k:{},{} {},{}", at(.62, 36), 36.0, at(.6, 45), 45.0));
}

// Pillars of ice. All looks have the same size but different shapes, because several pillars stand close together.
Picture ice_pillar(int look) {
    Sprite s(42, 62);
    if (look == 0) {
        crystal(s, 31, 10, 27, 4);
        crystal(s, 20, 19, 57, 1);
        crystal(s, 10, 9, 19, -3);
    } else if (look == 1) {
        crystal(s, 27, 14, 43, 6);
        crystal(s, 17, 16, 56, -3);
        crystal(s, 33, 8, 15, 3);
    } else if (look == 2) {                             // leans away from the wind
        crystal(s, 30, 9, 27, 8);
        crystal(s, 10, 11, 36, 7);
        crystal(s, 21, 15, 54, 11);
    } else if (look == 3) {                             // broken off, with a thing visible inside
        s.part("ice", 3, "p:4,57 6,27 11,31 16,21 22,28 28,18 33,26 36,57").tone(4, "p:4,57 6,27 11,31 16,21 18,30 13,40 13,57").tone(2, "p:28,18 33,26 36,57 28,57 30,36").tone(5, "k:6,27 10,31 16,21 21,28 27,18|k:8,50 9,34");
        s.part("tree", 1, "r:20,32,2,25|p:12,35 26,34 30,38 26,42 12,41", 0).tone(2, "k:12,35 25,35").tone(0, "k:15,38 22,38");
        crystal(s, 36, 9, 20, 4);
    } else if (look == 5) {                             // spread like a hand
        crystal(s, 6, 7, 24, -4);
        crystal(s, 35, 7, 26, 5);
        crystal(s, 13, 8, 41, -5);
        crystal(s, 29, 8, 43, 6);
        crystal(s, 21, 10, 56, 0);
    } else if (look == 6) {                             // a fir inside of the ice
        crystal(s, 21, 27, 57, 1);
        s.part("leaf", 2, "p:21,20 25,30 22.6,30 28,39 24,39 30,49 12,49 18,39 14,39 19.4,30 17,30", 0).tone(3, "p:21,20 19,30 17,30|p:19,30 16,39 14,39|p:18,39 14,49 12,49").tone(1, "p:24,40 30,49 24,49");
        s.part("tree", 1, "r:20,49,3,8", 0);
        s.part("ice", 4, "k:11,30 11,50|k:27,22 31,32", 0);
        crystal(s, 7, 8, 16, -3);
    } else if (look == 7) {                             // two pillars that lean against each other
        crystal(s, 34, 12, 46, -12);
        crystal(s, 9, 13, 54, 12);
        crystal(s, 22, 7, 14, 1);
    } else {                                            // a person inside of the ice
        crystal(s, 10, 11, 35, -3);
        crystal(s, 22, 24, 54, 1);
        s.part("ice", 1, "p:22,26 26,31 25,36 19,36 18,31|p:17.6,36 26.6,36 28,47 16.4,47|r:17,46,4,12|r:23.4,46,4,12|l:18,38,1.5 14.6,44,1.3|l:26,38,1.5 30.4,34,1.2", 0)
            .tone(2, "r:20,30,4,3|k:20,38 19,45|k:25,39 25,45").tone(3, "k:30,34 31,32");
        crystal(s, 35, 8, 15, 3);
    }
    s.clean().outline();
    // Snow around its foot.
    s.part("firn", 3, "1,58 6,55 13,57 21,54.6 31,56.6 38,55.6 41,58 35,60.6 25,60 16,61.6 7,60", 0)
        .tone(4, "3,57.6 7,56 13,58 21,55.6 30,57.4 22,58.6").tone(5, "k:6,56 10,57|k:19,55 24,55").tone(2, "k:6,60 13,61|k:27,60 35,60");
    return s;
}

Picture icicle() {
    Sprite s(12, 32);
    s.part("ice", 3, "p:1,1 11,1 9,13 6,31 3,13").tone(5, "p:1,1 4,1 5,28 3,13").tone(2, "p:8,1 11,1 9,13 7,24");
    return finished(s);
}

}

PICTURES {
    add_picture("assets/tiles/shared/act6_brazier_lit.png", 0, 0, [] { return camp_brazier(true); });
    add_picture("assets/tiles/shared/act6_brazier_cold.png", 0, 0, [] { return camp_brazier(false); });
    add_picture("assets/tiles/shared/act6_kiln_lit.png", 0, 0, [] { return kiln(true); });
    add_picture("assets/tiles/shared/act6_kiln_cold.png", 0, 0, [] { return kiln(false); });
    add_picture("assets/tiles/shared/act6_spring.png", 0, 0, spring);
    add_picture("assets/tiles/shared/act6_crack.png", 0, 0, ice_crack);
    for (int look = 0; look < 8; look++)
        add_picture(text("assets/tiles/shared/act6_ice_pillar_{}.png", look), 0, 0, [look] { return ice_pillar(look); });
    add_picture("assets/tiles/shared/act6_icicle.png", 0, 0, icicle);
    add_picture("assets/quest/bell_kiln.png", 0, 0, [] { return kiln(true); });
}
