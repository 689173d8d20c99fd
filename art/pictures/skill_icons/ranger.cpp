#include "art/pictures/skill_icons/signs.h"

using namespace painter;
using namespace signs;

PICTURES {
    add_skill_icons("green", {
        {"rg_attack", [](Sprite& s) { bow(s, 13, 16, 1.15); arrow(s, 5, 16, 0, 19, "red"); }},
        {"scatter", [](Sprite& s) { for (int a : {-32, -16, 0, 16, 32}) arrow(s, 5, 16, a, 17, a ? "leaf" : "red", "steel", 0.75); }},
        {"hard_arrow", [](Sprite& s) { s.part("gold", 3, "l:3,29,.4 24,8,3.6", 0); arrow(s, 6, 26, -45, 20, "red", "gold", 1.5); star(s, "holy", 4, 26, 6, 5, 1.2, 4); }},
        {"volley", [](Sprite& s) { for (int i = 0; i < 5; i++) arrow(s, 4 + i * 6, 4 + (i * 5) % 7, 90, 15, i % 2 ? "red" : "white", "steel", 0.8); }},
        {"draw_master", [](Sprite& s) {
             for (int i = 0; i < 3; i++) {
                 double x = 5 + i * 7.4, r = 5 + i * 3;
                 s.form(i == 2 ? "gold" : "bronze", 3 + i / 2, text("p:{},{} {},16 {},{} {},{} {},16 {},{}", x, 16 - r, x + 7, x, 16 + r, x - 4.4, 16 + r, x + 1.6, x - 4.4, 16 - r), 2);
             }
         }},
        {"sunpierce", [](Sprite& s) {
             star(s, "gold", 3, 18, 14, 12.6, 8, 12);
             s.part("gold", 4, "e:18,14,7,7", 0).tone(5, "e:16.6,12.6,3.6,3.6");
             arrow(s, 3, 29, -45, 29, "red", "steel", 1.2);
         }},
        {"trap_circle", [](Sprite& s) {
             rings(s, "glowg", 16, 18, 14, 3);
             rings(s, "glowg", 16, 18, 9, 2);
             s.part("glowg", 4, "k:4,18 28,18|k:9,13 23,23|k:23,13 9,23", 0);
             s.form("iron", 4, "p:10,18 12,11 14,17 16,9 18,17 20,11 22,18", 2);
         }},
        {"precise_shot", [](Sprite& s) {
             s.part("red", 3, "e:18,14,11,11|-e:18,14,8.6,8.6", 0);
             s.part("white", 4, "e:18,14,7,7", 0);
             s.part("red", 3, "e:18,14,4,4", 0);
             arrow(s, 3, 29, -45, 16, "leaf", "steel", 1.1);
         }},
        {"trap_mastery", [](Sprite& s) {
             s.form("iron", 4, "l:3,20,1.4 8,12,1.6 16,9,1.6 24,12,1.6 29,20,1.4", 2);
             s.form("iron", 3, "l:3,20,1.4 8,26,1.6 16,28,1.6 24,26,1.6 29,20,1.4", 2);
             s.part("steel", 5, "p:7,13 10,12 10,18|p:13,10 16,10 15,16|p:18,10 21,11 19,16|p:23,12 26,14 23,18|p:9,26 12,27 11,21|p:16,28 19,28 17,22|p:22,27 24,25 22,21", 0);
         }},
        {"eagle_eye", [](Sprite& s) {
             s.form("white", 4, "3,29! 4,14 10,6 19,5 25,11! 24,17 20,20 20,24! 17,22 16,28! 12,25 9,30!", 9);
             s.form("gold", 4, "22,9! 29,12 30,20! 26,17.6 21,18!", 4);
             s.part("ink", 1, "l:13,9,.9 21,11.4,1", 0);
             s.part("gold", 4, "e:18.4,13,2.6,2.4", 0);
             s.part("ink", 0, "r:18,12,2,2", 0);
         }},
        {"calm", [](Sprite& s) { for (int i = 0; i < 3; i++) rings(s, "cold", 16, 22, 14 - i * 4.4, 2 + i); drop(s, 16, 11, 0.85, "cold"); }},
        {"gale_step", [](Sprite& s) {
             foot(s, 17, 18, 1.12, "green");
             s.form("white", 5, "13,16! 3,4! 6,5 8,4! 9,7 12,6! 12,10 15,11!", 3);
             s.part("white", 3, "l:6,7,.3 12,14,.5|l:9,8,.3 13,13,.5", 0);
             s.part("white", 4, "l:2,20,.4 8,20,.8|l:3,25,.4 8,25,.8", 0);
         }},
        {"focus_fire", [](Sprite& s) { for (int i = 0; i < 3; i++) arrow(s, 4, 8 + i * 8, 0, 19, "red", i == 1 ? "gold" : "steel", 1); flame(s, 25, 16, 0.7); }},
        {"slip", [](Sprite& s) { chain(s, 4, 28, -45, 3); chain(s, 28, 4, 135, 3); star(s, "holy", 3, 16, 16, 7.4, 2.2, 8); s.part("white", 5, "e:16,16,1.6,1.6", 0); }},
        {"bow_mastery", [](Sprite& s) { bow(s, 19, 16, 1.2, "gold"); star(s, "holy", 4, 24, 7, 4, 1, 4); }},
        {"hunter_sense", [](Sprite& s) { eye_sign(s, 16, 15, 1.2, "poison"); s.part("green", 4, "k:16,26 16,30|k:13,27 13,29|k:19,27 19,29", 0); }},
        {"focus_mind", [](Sprite& s) {
             s.part("spark", 3, "e:16,16,12.6,12.6|-e:16,16,11,11", 0);
             s.part("spark", 3, "e:16,16,8,8|-e:16,16,6.6,6.6", 0);
             star(s, "spark", 4, 16, 16, 6.4, 2, 4);
             s.part("white", 5, "e:16,16,1.6,1.6", 0);
         }},
    });
}
