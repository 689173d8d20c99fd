#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Missiles thrown by two bosses of act 7: the plague mage and the fallen king.

// A soul in the shape of a skull.
PICTURE(monster("act7/plague_skull"), 24, 26) {
    Sprite s(24, 26);
    s.part("poison", 2, "p:12,25 6,21 4,14 20,14 18,21", 0).tone(3, "p:12,24 8,20 7,15 17,15 16,20");
    s.form("bone", 4, "12,2! 19,5 21,11 18,16 16,17! 15,21 9,21 8,17! 6,16 3,11 5,5", 6);
    s.part("ink", 0, "e:8.4,11.4,2.8,3|e:15.6,11.4,2.8,3|p:12,13.6 13.4,16.6 10.6,16.6", 1);
    s.part("poison", 4, "e:8.6,11.8,1.5,1.6|e:15.4,11.8,1.5,1.6", 0).tone(5, "d:8,11 15,11");
    s.part("ink", 1, "r:10,18,1,3|r:12,18,1,3|r:14,18,1,3", 0);
    s.part("poison", 3, "l:5,6,.8 9,3,.8|l:19,7,.7 20,11,.7", 0);
    return s.outline();
}

// Two bones: a long one and a jaw.
PICTURE(monster("act7/king_bones"), 26, 9) {
    Sprite s(26, 9);
    s.form("bone", 4, "l:3,5.4,1.1 10,3.4,1", 1.4);
    s.form("bone", 5, "e:2.4,4,1.5,1.4|e:2.8,6.6,1.5,1.4|e:10.4,2.2,1.5,1.4|e:10.8,4.8,1.5,1.4", 1.2);
    s.part("bone", 4, "p:14,2 17,1.4 18,4 22,4 23,1.4 25,2 24.4,6 21,8 17.6,8 14.6,6", 0).tone(5, "p:14,2 17,1.4 17.4,3 15,5").tone(2, "r:17,6,6,2");
    s.dots("bone", 5, "17,3 19,3 21,3");
    return s.outline();
}
