#include "art/pictures/skill_icons/signs.h"

using namespace painter;
using namespace signs;

PICTURES {
    add_skill_icons("red", {
        {"attack", [](Sprite& s) { slash(s, "ember", 9, 26, 18, -112, -30, 2.6); blade(s, 7, 25, -45, 1.22); }},
        {"frenzy", [](Sprite& s) { slash(s, "fire", 16, 20, 12, 195, 345, 2); blade(s, 6, 26, -45, 1.15); blade(s, 26, 26, -135, 1.15); }},
        {"whirlwind", [](Sprite& s) {
             for (int i = 0; i < 3; i++)
                 slash(s, "ember", 16, 16, 12, i * 120 - 30, i * 120 + 75, 2.2);
             axe(s, 8, 24, -45, 0.95);
         }},
        {"execute", [](Sprite& s) { skull(s, 16, 19, 1.15); axe(s, 24, 25, -128, 1.05, false); s.dots("glowr", 3, "12,26 15,28 20,27 22,24"); }},
        {"fury", [](Sprite& s) { star(s, "ember", 2, 16, 16, 14.6, 7, 9); star(s, "ember", 4, 16, 16, 12, 6, 9, 0.2); fist(s, 16, 15, 1); }},
        {"m_sword", [](Sprite& s) { blade(s, 16, 26, -90, 1.15, "steel", "gold"); star(s, "holy", 4, 16, 8, 5, 1.2, 4); }},
        {"m_axe", [](Sprite& s) { axe(s, 16, 24, -90, 1.1); s.part("glowr", 3, "l:5,28,.4 16,26,1 27,28,.4", 0); }},
        {"m_mace", [](Sprite& s) { hammer(s, 16, 24, -90, 1.05); star(s, "holy", 4, 25, 6, 4, 1, 4); star(s, "holy", 4, 7, 6, 3, 0.9, 4); }},
        {"bash", [](Sprite& s) { star(s, "holy", 3, 22, 14, 10, 4, 8); shield(s, 13, 17, 1.1); }},
        {"leap", [](Sprite& s) {
             star(s, "ember", 2, 16, 26, 14, 6, 11);
             rings(s, "ember", 16, 27, 13, 4);
             s.part("white", 4, "l:4,2,.4 4,12,1|l:21,2,.4 21,9,1|l:26,5,.4 26,14,1", 0);
             foot(s, 12, 16, 1.15);
         }},
        {"slam", [](Sprite& s) {
             star(s, "ember", 2, 12, 23, 13, 6, 11);
             star(s, "ember", 4, 12, 23, 9.6, 5, 11, 0.3);
             s.form("stone", 5, "p:2,20 5,16 7,20|p:18,27 22,22 24,27|p:4,10 7,8 8,12", 2);
             hammer(s, 27, 7, 135, 1.25);
         }},
        {"chain_axe", [](Sprite& s) { chain(s, 4, 28, -45, 5); axe(s, 17, 15, -45, 0.85); }},
        {"iron_bone", [](Sprite& s) {
             s.part("iron", 4, "p:5,4 27,4 25,20 16,28 7,20", 1).tone(3, "p:16,4 27,4 25,20 16,28").tone(2, "p:8,7 24,7 22.4,18.6 16,24.6 9.6,18.6");
             bone(s, 16, 14, -45, 6);
             bone(s, 16, 14, 45, 6);
         }},
        {"unbroken", [](Sprite& s) {
             shield(s, 16, 16, 1.25, "iron", "gold");
             s.part("ink", 0, "l:15,5,.6 18,11,.9 13,16,.9 18,22,.8 16,28,.5", 0);
             s.part("glow", 4, "l:16,7,.4 19,11,.5 14,16,.5 19,22,.4", 0);
         }},
        {"warcry", [](Sprite& s) {
             s.form("skin", 4, "p:7,11 17,11 17.6,14 20,16.6 17.4,17.4 16,25 9,25", 5);
             s.part("ink", 0, "p:12,19 18.6,17.6 17,25 13,26", 0);
             s.part("bone", 5, "p:13.4,18.6 17.8,17.8 17.6,19.4 13.8,20", 0);
             s.part("ink", 0, "l:13,13,.7 16.4,14.2,.7", 0);
             s.form("hair", 4, "p:4,11 9,12 10.6,18 12.6,25 17,24.4 18,27 12,31 6,28 3,20", 6).tone(2, "k:6,15 9,27|k:9,20 13,29");
             s.form("steel", 4, "p:2.6,13 3.4,7 8,3.4 13.6,4 17.6,8 18.2,12", 6).tone(5, "l:7,6,.8 10,5,.8");
             s.part("gold", 4, "l:3,12.6,1 18,11.8,1", 0);
             s.form("bone", 4, "l:8,9,2.2 5,5,1.7 6,1.4,.6", 3);
             for (int i = 0; i < 3; i++) arc(s, "ember", 5 - i, 16, 20, 7 + i * 3.6, -38, 38, 1);
         }},
        {"howl", [](Sprite& s) {
             s.form("skin", 4, "e:16,17,13,11.6", 9);
             s.part("ink", 0, "e:16,17.6,10,8.8", 1);
             s.form("red", 3, "e:16,25,6,4.4", 4);
             s.part("bone", 5, "p:8,12 12,10 11,16|p:12.4,9.6 16,9 14.6,14|p:16.4,9 19.8,9.6 18,14|p:20.4,10 24,12 21.4,16|p:9,23 12,25 9.4,19|p:23,23 20,25 22.6,19", 0);
         }},
        {"war_shout", [](Sprite& s) {
             s.form("bone", 4, "l:5,25,1.3 11,23,2.4 17,17,3.6 22,10,5", 4);
             s.part("ink", 1, "e:23,9,3.4,4.6,35", 0);
             s.part("gold", 4, "l:9,21,1 12,25,1|l:14,16.4,1 19,21,1", 0);
             for (int i = 0; i < 2; i++) arc(s, "holy", 4 - i, 20, 12, 10 + i * 3.4, -85, 0, 0.9);
         }},
        {"scavenge", [](Sprite& s) {
             s.form("leath", 4, "11,11! 8,17 6,24 10,28 22,28 26,24 24,17 21,11!", 8); s.form("leath", 3, "p:10,6 14,8 16,5 18,8 22,6 21,11 11,11", 3); s.part("gold", 4, "r:11,10.4,10,1.8", 0);
             for (auto [x, y] : {std::pair(16, 20), std::pair(25, 27), std::pair(7, 28), std::pair(28, 23)}) s.form("gold", 4, text("e:{},{},2.6,2.3", x, y), 2); }},
        {"blood_rage", [](Sprite& s) {
             drop(s, 16, 17, 1.6);
             s.part("ink", 1, "p:10,15 15,18 14,20 10.6,19|p:22,15 17,18 18,20 21.4,19", 0);
             s.part("glow", 4, "d:13,18 19,18", 0);
         }},
        {"pain_rage", [](Sprite& s) {
             flame(s, 16, 17, 1.3);
             arrow(s, 5, 6, 45, 15, "red", "steel", 1.1);
             fist(s, 18, 20, 0.85);
         }},
    });
}
