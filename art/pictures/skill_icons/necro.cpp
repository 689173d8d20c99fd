#include "art/pictures/skill_icons/signs.h"

using namespace painter;
using namespace signs;

PICTURES {
    add_skill_icons("teal", {
        {"raise_skeleton", [](Sprite& s) {
             rings(s, "glowg", 16, 27, 11, 2);
             skull(s, 14, 13, 1.1, "bone", "glowg");
             bone(s, 14, 25, 0, 5);
             blade(s, 25, 25, -90, 0.8, "rust", "iron");
         }},
        {"raise_archer", [](Sprite& s) { rings(s, "glowg", 16, 27, 11, 2); skull(s, 12, 15, 1, "bone", "glowg"); bow(s, 24, 15, 0.95); arrow(s, 14, 15, 0, 11); }},
        {"bone_golem", [](Sprite& s) {
             s.form("bone", 3, "l:8,14,4 5,24,3.4|l:24,14,4 27,24,3.4", 4);
             s.form("bone", 4, "p:8,12 24,12 21,24 11,24", 6);
             s.part("ink", 2, "k:11,16 21,16|k:11,19 21,19|k:12,22 20,22", 0);
             skull(s, 16, 9, 0.85, "bone", "glow");
         }},
        {"sacrifice", [](Sprite& s) {
             star(s, "glowg", 1, 16, 16, 14.6, 7, 10);
             skull(s, 16, 16, 1.35, "bone", "glowg");
             s.part("glowg", 4, "l:17,4,.6 14,9,.9 18,13,.9 15,18,.9 17,25,.6", 0);
             s.part("white", 5, "l:17,6,.3 14,9,.4 18,13,.4 15,18,.4", 0);
         }},
        {"minion_mastery", [](Sprite& s) {
             skull(s, 8, 19, 0.75);
             skull(s, 24, 19, 0.75);
             skull(s, 16, 18, 1.05, "bone", "glowg");
             s.form("gold", 4, "p:9,9 8,2 12,5 16,1 20,5 24,2 23,9", 3);
         }},
        {"bone_teeth", [](Sprite& s) {
             for (auto [x, y, a] : {std::tuple(8, 27, 15), std::tuple(13, 23, 32), std::tuple(16, 28, 50), std::tuple(17, 17, 45), std::tuple(9, 17, 22)}) { s.turn(a, 0, 0, x, y); s.form("bone", 4, "p:-2.4,0 0,-12 2.4,0 0,2", 2); s.straight(); }
         }},
        {"bone_spear", [](Sprite& s) {
             s.turn(-45, 0, 0, 4, 28);
             s.form("bone", 4, "p:0,-1.4 22,-1.6 23,-4 34,0 23,4 22,1.6 0,1.4", 3);
             s.form("bone", 3, "p:7,-1 10,-5 12,-1|p:13,1 16,5 18,1", 2);
             s.straight();
             s.part("glowg", 3, "l:4,18,.4 12,12,.8|l:14,28,.4 20,21,.8", 0);
         }},
        {"bone_spirit", [](Sprite& s) { s.form("teal", 5, "16,30! 12,26 9,29! 8,20 9,10 16,4 23,10 24,20 23,29! 20,26", 7); skull(s, 16, 14, 1, "bone", "glowg"); }},
        {"corpse_explosion", [](Sprite& s) {
             star(s, "fire", 2, 16, 17, 14, 6, 11);
             star(s, "fire", 3, 16, 17, 10, 5, 11, 0.2);
             bone(s, 7, 9, 40, 3.4);
             bone(s, 26, 10, -50, 3.4);
             bone(s, 8, 26, -30, 3);
             bone(s, 25, 26, 35, 3);
             skull(s, 16, 16, 0.8);
         }},
        {"soul_harvest", [](Sprite& s) {
             s.part("glowg", 2, "l:26,4,.5 24,13,2.6 14,20,3.4 10,27,1", 0);
             s.part("glowg", 4, "l:26,5,.4 23,13,1.4 14,20,2 11,26,.5", 0);
             s.part("wood", 4, "l:5,29,1.1 22,6,1", 1);
             s.part("steel", 4, "22,5! 13,2.4 5,6 2,13! 8,8 14,7 21,9!", 1).tone(5, "k:4,9 8,6 14,5");
         }},
        {"amplify", [](Sprite& s) {
             skull(s, 16, 13, 1.1, "bone", "glowr");
             for (int i = 0; i < 2; i++) s.part("glowr", 3 - i, text("p:16,{} 25,{} 25,{} 16,{} 7,{} 7,{}", 30 - i * 4, 24 - i * 4, 21.4 - i * 4, 27 - i * 4, 21.4 - i * 4, 24 - i * 4), 1);
         }},
        {"decrepify", [](Sprite& s) {
             s.form("wood", 4, "r:7,4,18,3|r:7,25,18,3", 2);
             s.part("glass", 3, "p:9,7 23,7 17,16 23,25 9,25 15,16", 1).tone(4, "p:9,7 14,7 15,15 14,25 9,25 14,16");
             s.part("sand", 5, "p:12,11 20,11 16,15.6|p:11,25 21,25 16,19.6|r:15.6,15,1,5", 0);
         }},
        {"thirst", [](Sprite& s) {
             s.form("red", 3, "4,12 10,8 16,10 22,8 28,12 22,20 10,20", 5);
             s.part("ink", 0, "6,13 16,12 26,13 21,17 11,17", 0);
             s.part("bone", 5, "p:9,12 13,12 11,21|p:19,12 23,12 21,21", 1);
             drop(s, 11, 26, 0.45);
             drop(s, 21, 27, 0.45);
         }},
        {"reanimate", [](Sprite& s) {
             s.form("earth", 5, "3,29! 5,24 16,22 27,24 29,29!", 4);
             s.form("corpse", 4, "l:16,26,3 16,16,2.8|l:16,15,1.8 11,8,1.1|l:16,14,1.6 15,5,1.1|l:17,14,1.6 19.6,5.6,1.1|l:18,16,1.6 23.6,10,1.1", 3);
             s.dots("glowg", 4, "7,14 25,18 9,20 23,5");
         }},
        {"terror", [](Sprite& s) {
             s.form("pale", 4, "16,3 23,7 24,16 20,26 16,29 12,26 8,16 9,7", 8);
             s.part("ink", 0, "e:12.6,12,2.2,3|e:19.4,12,2.2,3|e:16,21.6,2.6,4.4", 0);
             s.form("pale", 3, "l:6,28,2 7,17,1.6|l:26,28,2 25,17,1.6", 2);
         }},
        {"curse_reach", [](Sprite& s) {
             s.part("shadow", 3, "e:16,16,13,13|-e:16,16,11.4,11.4", 0);
             star(s, "shadow", 4, 16, 16, 12, 4.8, 5);
             star(s, "violet", 1, 16, 16, 8, 3.4, 5);
             skull(s, 16, 16.6, 0.5);
         }},
    });
}
