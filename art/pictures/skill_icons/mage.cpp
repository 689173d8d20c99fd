#include <cmath>

#include "art/pictures/skill_icons/signs.h"

using namespace painter;
using namespace signs;

PICTURES {
    add_skill_icons("blue", {
        {"magic_bolt", [](Sprite& s) {
             s.part("violet", 4, "l:3,27,.3 10,23,1.6 19,14,3.4", 0);
             s.part("violet", 5, "l:8,25,.3 14,20,1 20,13,2", 0);
             star(s, "shadow", 4, 21, 11, 9, 3, 8);
             s.part("white", 5, "e:21,11,2.8,2.8", 0);
         }},
        {"fireball", [](Sprite& s) {
             s.part("fire", 2, "l:2,29,.3 10,22,3.4 20,12,6.4|l:4,20,.3 12,14,2|l:12,30,.3 19,21,2", 0);
             s.part("fire", 3, "l:6,26,.3 14,18,3 20,12,5", 0);
             s.part("fire", 4, "e:20.6,11.4,4.6,4.6", 0).tone(5, "e:21.4,10.4,2.8,2.8");
         }},
        {"flame_jet", [](Sprite& s) {
             s.part("fire", 2, "p:3,17 20,5 29,6 27,12 30,17 26,21 28,27 20,27 4,18", 0);
             s.part("fire", 3, "p:4,17 20,9 26,10 24,16 26,22 19,24", 0);
             s.part("fire", 4, "p:5,17 18,12 22,16 18,21", 0).tone(5, "p:5,17 15,14.6 15,19");
             s.form("skin", 4, "e:4,18,3,3.6", 3);
         }},
        {"meteor", [](Sprite& s) {
             s.part("fire", 2, "l:28,2,3 19,12,5|l:20,2,1 15,10,2|l:30,10,1 24,16,2", 0);
             s.part("fire", 4, "l:26,4,1 18,13,4", 0);
             s.form("basalt", 4, "e:14,18,7.4,7", 7);
             s.part("glow", 3, "k:10,16 13,19 12,22|k:15,14 18,17 17,21", 0);
             star(s, "fire", 4, 10, 27, 5, 1.6, 6);
         }},
        {"combust", [](Sprite& s) {
             star(s, "fire", 2, 16, 16, 14, 8, 10);
             star(s, "fire", 3, 16, 16, 11, 7, 10, 0.3);
             star(s, "fire", 4, 16, 16, 8, 5, 9);
             s.part("fire", 5, "e:16,16,3.4,3.4", 0);
             flame(s, 7, 8, 0.3);
             flame(s, 26, 24, 0.3);
         }},
        {"frost_nova", [](Sprite& s) {
             for (int i = 0; i < 8; i++) crystal(s, 16 + 4 * std::cos(i * M_PI / 4), 16 + 4 * std::sin(i * M_PI / 4), i * 45 + 90, i % 2 ? 7 : 10, 2);
             s.part("white", 5, "e:16,16,3,3", 0);
         }},
        {"ice_turret", [](Sprite& s) {
             rings(s, "cold", 16, 26, 11, 2);
             crystal(s, 9, 27, -14, 12, 2.6);
             crystal(s, 23, 27, 14, 12, 2.6);
             crystal(s, 16, 28, 0, 25, 4.6);
             star(s, "white", 5, 16, 6, 4, 1, 4);
         }},
        {"ice_prison", [](Sprite& s) {
             s.form("dusk", 4, "e:16,13,3.4,3.6|l:16,19,3 16,25,3.4", 3);
             for (int x : {5, 10, 22, 27}) crystal(s, x, 28, (x - 16) * 0.7, x % 5 ? 21 : 24, 2);
             crystal(s, 16, 30, 0, 12, 2.4);
         }},
        {"ice_lance", [](Sprite& s) {
             s.turn(45, 0, 0, 26, 6);
             s.part("cold", 3, "p:0,-1 -3,3 -2,20 0,31 2,20 3,3", 1).tone(4, "p:0,-1 -4,3 -2,20 0,31").tone(5, "p:-.6,2 -1.6,14 0,14");
             s.straight();
             star(s, "white", 5, 25, 7, 5, 1.2, 4);
             s.part("cold", 4, "l:4,16,.4 10,14,.8|l:16,28,.4 18,22,.8", 0);
         }},
        {"chain_lightning", [](Sprite& s) {
             s.part("spark", 2, "l:3,24,1.6 9,12,1.6 14,20,1.6 20,8,1.6 24,16,1.6 29,6,1.4", 0);
             s.part("spark", 5, "l:3,24,.7 9,12,.8 14,20,.8 20,8,.8 24,16,.8 29,6,.6", 0);
             for (auto [x, y] : {std::pair(9, 12), std::pair(14, 20), std::pair(20, 8), std::pair(24, 16)}) star(s, "spark", 4, x, y, 4, 1.6, 6);
         }},
        {"static_field", [](Sprite& s) {
             star(s, "spark", 2, 16, 16, 14.6, 10.6, 13);
             star(s, "spark", 4, 16, 16, 13, 9.6, 13);
             s.erase("e:16,16,8.4,8.4");
             bolt(s, 16, 17, 0.72);
         }},
        {"thunderstorm", [](Sprite& s) { bolt(s, 11, 21, 0.75); bolt(s, 21, 22, 0.8); cloud(s, 16, 10, 1.25); }},
        {"teleport", [](Sprite& s) {
             for (int i = 0; i < 3; i++) slash(s, i % 2 ? "spark" : "shadow", 16, 16, 13 - i * 3.6, i * 110, i * 110 + 210, 1);
             star(s, "white", 5, 16, 16, 6, 1.6, 4);
         }},
        {"mana_shield", [](Sprite& s) {
             s.part("spark", 2, "e:16,16,13,13", 0);
             s.part("spark", 3, "e:16,16,13,13|-e:17,17.4,11.6,11.6", 0);
             s.part("spark", 5, "l:6,12,.5 9,7,.9 14,4.4,.5", 0);
             s.form("violet", 4, "p:16,8 22,14 16,25 10,14", 4);
             s.part("white", 5, "d:14,12 15,11", 0);
         }},
        {"warmth", [](Sprite& s) { s.form("skin", 4, "5,20 9,17 16,21 23,17 27,20 23,27 16,30 9,27", 5); flame(s, 16, 12, 0.9); }},
        {"resonance", [](Sprite& s) {
             s.part("fire", 3, "e:16,10,6.4,6.4", 0).tone(4, "e:15,9,3.6,3.6");
             s.part("cold", 3, "e:10,20,6.4,6.4", 1).tone(4, "e:9,19,3.6,3.6");
             s.part("spark", 3, "e:22,20,6.4,6.4", 1).tone(4, "e:21,19,3.6,3.6");
             star(s, "white", 5, 16, 17, 5, 1.4, 6);
         }},
        {"alternation", [](Sprite& s) {
             slash(s, "fire", 16, 16, 11, 190, 340, 1.8);
             slash(s, "cold", 16, 16, 11, 10, 160, 1.8);
             s.part("fire", 4, "p:24,8 30,12 28,16 23,14", 0);
             s.part("cold", 4, "p:8,24 2,20 4,16 9,18", 0);
             star(s, "spark", 4, 16, 16, 5, 1.6, 6);
         }},
    });
}
