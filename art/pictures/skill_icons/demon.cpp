#include <cmath>

#include "art/pictures/skill_icons/signs.h"

using namespace painter;
using namespace signs;

PICTURES {
    add_skill_icons("violet", {
        {"dh_attack", [](Sprite& s) {
             s.part("shadow", 3, "l:4,12,.3 14,10,1 22,4,.5|l:16,29,.3 24,23,1 28,14,.4", 0);
             s.form("steel", 4, "8,22! 14,18 20,11 25,3! 27,11 22,19 13,26!", 4);
             s.part("steel", 5, "l:11,21,.5 18,15,.7 24,6,.4", 0);
             s.form("gold", 4, "l:7,19,1.5 14,27,1.5", 2);
             s.form("red", 3, "l:5,29,1.7 10,23.6,1.6", 2);
         }},
        {"void_step", [](Sprite& s) {
             s.part("shadow", 2, "l:2,29,.4 9,23,4 19,12,3", 0);
             s.part("shadow", 4, "l:3,28,.3 10,22,1.8 19,13,1.4", 0);
             s.part("shadow", 5, "l:4,17,.3 12,9,.8|l:15,28,.3 22,21,.8", 0);
             blade(s, 14, 18, -45, 0.92, "steel", "glowr");
         }},
        {"rebound", [](Sprite& s) { bust(s, 12, 22, 1.25, "coal", 4); star(s, "glowr", 3, 13, 20, 6, 2, 8); blade(s, 27, 6, 135, 0.98, "steel", "glowr"); }},
        {"blade_dance", [](Sprite& s) {
             slash(s, "shadow", 16, 16, 13, 10, 330, 1.2);
             for (int i = 0; i < 3; i++) {
                 double a = (i * 120 + 30) * M_PI / 180;
                 blade(s, 16 + 2.6 * std::cos(a), 16 + 2.6 * std::sin(a), i * 120 + 50, 0.7, "steel", "glowr");
             }
         }},
        {"devour", [](Sprite& s) {
             slash(s, "shadow", 16, 2, 20, 30, 150, 3);
             s.part("bone", 5, "p:6,17 9,18 7,23|p:12,20 15,21 13.4,26|p:17,21 20,20 18.6,26|p:23,18 26,17 25,23", 1);
             s.dots("glowr", 4, "11,11 21,11");
             s.part("glowr", 3, "p:8,9 14,12 10,13|p:24,9 18,12 22,13", 0);
         }},
        {"shadow_image", [](Sprite& s) {
             hooded(s, 23, 17, 1, "shadow", 2);
             hooded(s, 17, 18, 1.05, "shadow", 3);
             hooded(s, 11, 19, 1.1, "violet", 4);
             s.part("glowr", 4, "r:8,13,2,1|r:12,13,2,1", 0);
         }},
        {"immolation", [](Sprite& s) {
             flame(s, 7, 20, 0.75, "poison");
             flame(s, 26, 20, 0.75, "poison");
             flame(s, 16, 18, 1.35, "poison");
             bust(s, 16, 22, 0.95, "ink", 2);
             s.part("glowr", 4, "d:14,17 17,17", 0);
         }},
        {"metamorph", [](Sprite& s) {
             s.form("violet", 2, "p:14,14 3,5 1,14 5,13 4,21 9,18 12,24|p:18,14 29,5 31,14 27,13 28,21 23,18 20,24", 3);
             horned(s, 16, 17, 1.15, "imp", "glow");
         }},
        {"fel_blast", [](Sprite& s) {
             star(s, "poison", 2, 16, 16, 14, 7, 8);
             s.part("poison", 4, "e:16,16,6,6", 0).tone(5, "e:15,15,3,3");
             for (int i = 0; i < 4; i++) { double a = i * M_PI / 2 + 0.78; s.part("poison", 5, text("l:{},{},.3 {},{},1.1", 16 + 14 * std::cos(a), 16 + 14 * std::sin(a), 16 + 7 * std::cos(a), 16 + 7 * std::sin(a)), 0); }
         }},
        {"demon_grip", [](Sprite& s) {
             s.form("imp", 3, "e:12,19,6.4,6|l:8,24,4 4,30,4", 5);
             for (const char* f : {"l:10,15,2.2 12,7,1.8 18,3.4,.8", "l:14,15,2.2 19,9,1.8 26,8,.8", "l:17,18,2.1 23,16,1.7 28,18,.8", "l:16,22,2 21,24,1.6 24,28,.7"}) s.form("imp", 4, f, 2);
             s.dots("bone", 5, "18,3 19,3 26,8 27,8 28,18 24,28");
         }},
        {"evasion", [](Sprite& s) { bust(s, 11, 19, 1.15, "shadow", 2); bust(s, 22, 20, 1.2, "violet", 4); arrow(s, 3, 17, 0, 9, "red", "steel", 0.9); }},
        {"blade_mastery", [](Sprite& s) { blade(s, 6, 26, -45, 1.2, "steel", "red"); blade(s, 26, 26, -135, 1.2, "steel", "red"); star(s, "holy", 4, 16, 5, 4, 1, 4); }},
        {"soul_eater", [](Sprite& s) {
             s.part("shadow", 3, "l:28,4,.5 24,12,2.4 17,15,3.4", 0);
             s.part("shadow", 5, "l:28,5,.4 23,12,1.2 17,15,2", 0);
             horned(s, 12, 19, 0.95, "violet", "glowr");
         }},
        {"scar_mastery", [](Sprite& s) {
             for (int i = 0; i < 3; i++) { s.part("glowr", 2, text("l:{},5,.4 {},16,2 {},28,.4", 12 + i * 7, 8 + i * 7, 5 + i * 7), 0); s.part("glowr", 4, text("l:{},7,.3 {},16,.9 {},26,.3", 12 + i * 7, 8 + i * 7, 5 + i * 7), 0); }
         }},
        {"swift_shadow", [](Sprite& s) {
             s.part("shadow", 3, "p:2,6 13,8 13,12 2,10|p:1,14 13,15 13,19 4,18|p:2,22 12,22 12,26 5,25", 0);
             s.part("shadow", 5, "l:3,7,.3 12,9,.7|l:3,15,.3 12,16,.7|l:5,23,.3 12,24,.7", 0);
             foot(s, 17, 17, 1.12, "violet");
         }},
        {"fel_fire", [](Sprite& s) { flame(s, 16, 17, 1.45, "poison"); s.dots("glowr", 4, "14,21 18,21"); }},
        {"demon_blood", [](Sprite& s) { drop(s, 16, 18, 1.6, "poison"); s.form("bone", 4, "l:9,14,1.8 5,9,1.4 6,3,.4|l:23,14,1.8 27,9,1.4 26,3,.4", 2); }},
    });
}
