// The fallen king, Paul, as a whole and in pieces.

#include "art/pictures/monsters/kinds.h"

using namespace painter;

namespace {

constexpr const char* KING_FACE = R"(
...hcddddddddchh...
..ihcdeeeeedddchi..
.jihcdeeeddddcchii.
.jihbbbcdedcbbbhih.
jih###bbbebbb###ihi
jih#no##bdb##on#hhi
ihibb####d####bbhii
jihcddbbdedbbdcchih
jijcdeecdedcddcbiih
ihibcddbdddbddbbhih
jih#bcb#bbb#cb#bhii
ijhi##hijjjih##ihih
.ijiihijjjjjihiiij.
.hijjij#####jijjih.
..hijjjiihiijjjih..
..ghijijjijijiihg..
...hijijjijijihh...
...ghijjijjijihg...
.....gijijijig.....
)";

// The king's body is drawn part by part, each at its position on the whole figure, because he comes apart in the
// fight. Blue light shines in the gaps.

void king_head(Sprite& s) {
    s.put_over(grid(KING_FACE, {"pale", "grey", "glowb"}), 47, 14);
    s.form("gold", 4, "p:46,15 43,8 48,10 50,5 54,9 56,4 59,9 62,6 64,10 69,7 66,15", 4).tone(2, "k:54,9 54,11|k:61,9 61,11");
    s.form("gold", 4, "p:45,13 67,13 66,17 46,17", 2);
    s.dots("glowb", 3, "50,15 56,14 56,15 62,15");
}

void king_legs(Sprite& s) {
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 56 + side * at; };
        int level = side < 0 ? 3 : 2;
        s.form("iron", level, text("l:{},62,6.6 {},77,5.4", x(8), x(10)), 6).tone(level + 1, text("l:{},66,.7 {},74,.6", x(8) - 2, x(9) - 2)).as(leg(side < 0));
        s.form("iron", level + 1, text("{},101! {},96 {},94 {},94 {},97 {},101!", x(4), x(5), x(7), x(14), x(18), x(20)), 4).tone(1, text("k:{},95 {},100", int(x(14)), int(x(13)))).as(leg(side < 0));
        s.form("iron", level, text("{},78! {},78! {},84 {},96! {},96! {},84", x(5), x(15.4), x(16.4), x(14.4), x(6), x(4.4)), 6).tone(side < 0 ? 5 : 4, text("l:{},83,.6 {},93,.5", x(9.4), x(9.6))).as(leg(side < 0));
        s.part("gold", level, text("k:{},94 {},94", int(x(6)), int(x(14))), 0).as(leg(side < 0));
        s.form("gold", level + 1, text("{},73! {},76 {},79 {},83! {},79 {},76", x(10), x(14.6), x(14), x(10), x(6), x(5.6)), 3).tone(level - 1, text("e:{},78,1.5,1.8", x(10))).as(leg(side < 0));
    }
    // The rest of his coat of arms, between two plates.
    Part coat = s.form("red", 3, "p:49,56 63,56 65,70 67,90 63,86 60,93 56,88 52,94 49,87 45,91 47,70", 7).as(Limb::CLOTH);
    coat.tone(1, "l:52,62,.5 50,86,1.2|l:60,62,.5 62,86,1.2").tone(4, "r:55,68,2,14|r:51,72,10,2", "gold");
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 56 + side * at; };
        int level = side < 0 ? 4 : 3;
        s.form("iron", level, text("{},56! {},56! {},60 {},65! {},63!", x(6), x(13), x(16), x(15.6), x(6)), 4).tone(level, text("l:{},62,.6 {},64.4,.6", x(6), x(16)), "gold");
    }
}

// An arm: shoulder, elbow and a wide cuff.
void king_arm(Sprite& s, int level, Spot shoulder, Spot elbow, Spot wrist) {
    s.form("iron", level, text("l:{},{},6.4 {},{},5", shoulder.x, shoulder.y, elbow.x, elbow.y), 6);
    s.form("iron", level, text("l:{},{},4.4 {},{},5.6", elbow.x, elbow.y, wrist.x, wrist.y), 5);
    s.form("gold", level, text("e:{},{},4.6,4.4", elbow.x, elbow.y), 3).tone(level - 2, text("e:{},{},1.6,1.6", elbow.x, elbow.y));
}

void king_palm(Sprite& s) {
    for (auto [x, y, to, end] : {std::tuple(21.0, 77, 23.0, 84), std::tuple(18.4, 78, 19.6, 87), std::tuple(15.6, 78, 15.6, 87), std::tuple(13.4, 76, 12.0, 84)})
        s.form("iron", 4, text("l:{},{},2 {},{},1.8 {},{},.5", x, y, (x + to) / 2, (y + end) / 2 + .6, to - 1, end), 2);
    s.form("iron", 4, "13,71! 22,71! 24,76 22,79 14,79 11.6,76", 3);
    s.form("iron", 4, "l:22,74,2 25.6,79,1.6 25,82,.5", 2);
}

void king_cape(Sprite& s) {
    s.form("red", 2, "34,40! 56,34 78,40! 83,62 86,90! 81,88 77,94! 71,90 66,95! 60,91 52,91 46,95! 41,90 35,94! 31,88 26,90! 29,62", 12).as(Limb::CLOTH)
        .tone(1, "l:36,60,.6 34,76,1.4 34,92,.8|l:76,60,.6 78,76,1.4 78,92,.8|l:56,70,1 56,92,4");
}

// The breastplate, which has burst over the heart.
void king_body(Sprite& s) {
    Part b = s.form("iron", 3, "34,42! 44,36 68,36 78,42! 78,50 72,55 69,59! 43,59! 40,55 34,50", 15);
    b.tone(1, "l:37,53,.5 46,58,1 55,57,.5|l:75,53,.5 66,58,1 57,57,.5|k:47,60 65,60").tone(5, "l:38,45,.5 39,50,.9 43,55,.4");
    b.tone(0, "l:45,43,.6 50,46,1.6 55,49,3.6 60,51,2.4 67,57,.6|l:58,42,.5 56,48,1.8|l:55,50,1.8 50,57,.5|l:60,50,1.4 66,47,.5", "ink")
        .tone(2, "l:48,45,.4 54,48.6,2 60,51,1.2 65,55,.4|l:57,44,.4 56,49,1|l:55,50,1 52,54.6,.4", "glowb").tone(4, "l:52,47.6,.5 55,49,1.3 59,50.6,.6", "glowb");
    s.form("gold", 4, "p:42,56 70,56 71,61 41,61", 3).tone(2, "d:45,59 49,59 63,59 67,59");
    s.form("bone", 4, "56,54 61,56 61,61 58,64 54,64 51,61 51,56", 4);
    s.part("ink", 0, "e:53.8,59.4,1.5,1.6|e:58.4,59.4,1.5,1.6|r:55,62,1,2|r:57,62,1,2", 0);
    // Two plates with spikes on each shoulder.
    for (int side : {1, -1}) {
        auto x = [&](double at) { return 56 + side * at; };
        int level = side < 0 ? 4 : 3;
        s.form("iron", level - 1, text("{},50! {},47 {},47 {},56! {},57 {},54!", x(21), x(26), x(35), x(36), x(29), x(23)), 4).tone(level - 1, text("l:{},54,.6 {},57,.7 {},55,.6", x(23), x(29), x(36)), "gold");
        s.form("gold", level, text("l:{},38,2.4 {},31,1.7 {},24,.4|l:{},42,2 {},37,1.5 {},32,.4", x(25), x(29), x(30), x(32), x(37), x(40)), 2);
        s.form("iron", level, text("{},46! {},37 {},33 {},37 {},44 {},50! {},48 {},49!", x(14), x(19), x(26), x(33), x(36.6), x(37), x(29), x(21)), 6)
            .tone(level, text("l:{},48,.7 {},47.6,.8 {},49.6,.7", x(20), x(29), x(37)), "gold").tone(level - 2, text("l:{},42,.4 {},40.6,.8 {},44,.4", x(21), x(28), x(34)));
    }
    // A collar of ermine with holes.
    s.form("white", 3, "35,39! 39,33 44,28 48,31 56,35 64,31 68,28 73,33 77,39! 74,42! 71,39 68,44! 64,39 61,42! 58,39 56,43! 53,39 50,42! 47,39 44,44! 41,39 38,42!", 5)
        .tone(0, "d:40,35 40,36 45,34 45,35 49,37 49,38 56,37 56,38 62,37 62,38 67,34 67,35 72,35 72,36", "ink");
}

constexpr Spot KING_FIST{96, 62};

void king_sword(Sprite& s) {
    Part blade = s.part("steel", 4, "p:91,56 91,14 96,2 101,14 101,56", 1);
    blade.tone(3, "p:96,56 96,0 102,14 102,56").tone(2, "l:96,14,.9 96,55,1.2").tone(5, "k:91,15 91,54").tone(2, "p:102,30 99,32 102,35|p:102,43 100,44 102,46", "iron");
    blade.tone(3, "d:96,20 95,22 96,24 96,29 97,31 96,33 96,38 95,40 96,42", "glowb");
    s.form("leath", 4, "l:96,55,2 96,71,2", 2);
    s.form("gold", 4, "l:84,53,1 88,56,1.9 96,55.4,2.6 104,56,1.9 108,53,1", 2).tone(3, "e:96,55.4,1.6,1.4", "glowb");
    s.form("gold", 4, "e:96,72.6,3,3", 3);
}

// An armoured fist around the grip of the sword.
void king_fist(Sprite& s) {
    s.form("iron", 3, "l:91,60,3.4 91,66,3.4", 4);
    for (double y : {59.6, 62.4, 65.2, 68.0})
        s.form("iron", 4, text("l:92,{},1.9 99,{},1.9", y, y + .4), 2);
    s.form("iron", 4, "l:90,59,2 96,61,1.7", 2);
}

Sprite king(bool strikes) {
    Sprite s(112, 102);
    auto raised = [&] { s.turn(-34, KING_FIST.x, KING_FIST.y, 99, 50); };
    if (strikes) {
        raised();
        king_sword(s);
        s.straight();
    }
    king_cape(s);
    king_legs(s);
    if (strikes) {
        king_arm(s, 2, {82, 44}, {93, 61}, {97, 54});
        king_arm(s, 3, {30, 44}, {16, 54}, {12, 44});
        s.form("iron", 4, "e:12,36,4.6,4", 3);
        claws(s, "iron", 4, 12, 34, -92, 11, 1.8, 5);
        s.part("glowb", 1, "5,27! 7,18 10,20 12,9! 15,18 18,16 19,27! 12,32", 0).tone(2, "8,27! 9,20 12,14! 14,21 16,27! 12,30").tone(4, "10,27! 12,20! 14,27! 12,29");
    } else {
        king_arm(s, 2, {82, 44}, {86, 62}, {89, 63});
        king_arm(s, 3, {30, 44}, {21, 58}, {19, 68});
        king_palm(s);
    }
    s.form("grey", 2, "46,24! 66,24! 70,38 64,44 48,44 42,38", 5);
    king_body(s);
    king_head(s);
    if (strikes)
        raised();
    else
        king_sword(s);
    king_fist(s);
    s.straight();
    return s.clean().outline();
}

}

PICTURE(monster("fallen_king"), 112, 102) { return king(false); }
PICTURE(monster("act7/fallen_king_cast"), 112, 102) { return king(true); }
PICTURE(monster("king_head"), 0, 30) {
    Sprite s(112, 102);
    king_head(s);
    return s.crop(41, 4, 30, 30).outline();
}
PICTURE(monster("king_body"), 0, 70) {
    Sprite s(112, 102);
    king_cape(s);
    king_arm(s, 2, {82, 44}, {86, 58}, {87, 60});
    king_arm(s, 3, {30, 44}, {21, 58}, {19, 68});
    king_palm(s);
    king_body(s);
    s.part("glowb", 3, "e:56,33,6,1.8|e:88,65,4,1.4", 0);
    return standing(s.crop(10, 27, 90, 70).outline());
}
PICTURE(monster("king_legs"), 0, 44) {
    Sprite s(112, 102);
    king_legs(s);
    s.part("glowb", 3, "e:56,59,10,1.6", 0);
    return standing(s.crop(30, 58, 52, 44).outline());
}
PICTURE(monster("king_hand"), 0, 80) {
    Sprite s(112, 102);
    s.form("iron", 3, "l:91,64,4 89,76,5.4", 5);
    s.part("glowb", 3, "e:89,79,4.6,1.2", 0);
    king_sword(s);
    king_fist(s);
    return s.crop(81, 1, 30, 80).outline();
}
