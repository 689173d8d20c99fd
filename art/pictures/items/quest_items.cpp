#include <functional>

#include "art/painter/bake.h"

using namespace painter;

// Items that people ask the hero to bring, 16 px: the ids of data/quests/items.json, and the three items of the
// classes' own quests.
namespace {

constexpr int QUEST_SIZE = 16;

struct Thing {
    const char* id;
    std::function<void(Sprite&)> draw;
};

void book(Sprite& s, const char* cover, const char* mark) {
    s.part("bone", 4, "p:5,3 14,2 14,13 5,14.4", 0).tone(3, "k:13,3 13,13");
    s.form(cover, 3, "p:2.4,3.4 4,2 12.6,1.6 12,12.6 3,14 2.4,13", 4);
    s.part(cover, 2, "p:2.4,3.4 4.4,2 4.4,13.6 2.4,14", 0);
    s.part(mark, 4, "r:6.4,5,4,1.2|r:6.4,7.4,3,1.2", 0);
}
void paper(Sprite& s, const char* ink, const char* seal, bool burnt = false) {
    Part p = s.form("bone", 4, burnt ? "4,3! 7,4 9,2! 12,4 13,8! 11.6,11 12,14! 8,12.6 4,14! 4.6,9" : "p:3.4,2 12.6,2 12.6,14 3.4,14", 4);
    p.tone(2, "k:5,5 10,5|k:5,7 10,7|k:5,9 8,9", ink);
    if (burnt)
        p.rim(2, "udlr", "rust");
    if (*seal)
        s.form(seal, 3, "e:10,11.6,2,1.9", 2);
}
void bell(Sprite& s, const char* metal, bool big = false) {
    s.part(metal, 3, "e:8,2.6,1.7,1.5", 0);
    s.form(metal, 3, big ? "p:5.4,3.4 10.6,3.4 12,10 14,13 2,13 4,10" : "p:6,4 10,4 11.4,10 13,12.4 3,12.4 4.6,10", 5);
    s.part(metal, 2, "r:4,10.4,8,1", 0);
    s.form(metal, 4, "e:8,13.6,1.5,1.4", 2);
}
void lamp(Sprite& s, const char* light) {
    s.part("iron", 4, "l:5,5,.6 8,1.6,.7 11,5,.6", 0);
    s.form("iron", 3, "p:4.4,4.6 11.6,4.6 12.4,6.4 11.4,13 12.4,14.6 3.6,14.6 4.6,13 3.6,6.4", 3);
    s.part(light, 4, "r:5.6,7,5,5.4", 0).tone(5, "e:7.6,10,1.3,1.8");
}
void old_key(Sprite& s, const char* metal) {
    s.part(metal, 4, "e:4.6,4.6,3.2,3.2|-e:4.6,4.6,1.4,1.4", 0);
    s.part(metal, 3, "l:6.4,6.4,1 13,13,1|l:10.4,10.4,.9 8.4,12.4,.8|l:12.4,12.4,.9 10.4,14.4,.8", 0);
}

const std::vector<Thing>& things() {
    static const std::vector<Thing> LIST = {
        {"notes", [](Sprite& s) { book(s, "green", "poison"); }},
        {"sigil", [](Sprite& s) { s.form("gold", 4, "3,12! 3,5 7,2 12,2.4! 10,6 12,9! 7,10 6,14!", 4); s.form("glowr", 3, "e:6.6,6.4,2,2", 2); }},
        {"ring", [](Sprite& s) { s.form("gold", 4, "e:8,8.6,5.4,5.2|-e:8,8.6,3.2,3", 2); s.part("bronze", 2, "d:4,11 6,12 8,13 10,12", 0); }},
        {"keys", [](Sprite& s) { s.form("iron", 4, "e:8,4.4,3.4,3.2|-e:8,4.4,1.9,1.7", 2); s.form("bronze", 3, "l:9.4,7,1 12,13.4,1|l:11,11,.8 13.6,10,.8", 2); s.form("gold", 4, "l:6.6,7,1 4,13.6,1|l:4.6,12,.8 2,11,.8|l:5.4,9.6,.8 3,8.8,.8", 2); }},
        {"ledger", [](Sprite& s) { book(s, "dusk", "canvas"); }},
        {"oath_sword", [](Sprite& s) { s.turn(-45, 0, 0, 4, 12); s.part("steel", 3, "p:2,-1.5 11,-1.5 14,0 11,1.5 2,1.5", 0).tone(4, "p:2,-2 14,-2 14,0 2,0"); s.part("red", 3, "p:-3,-.9 2,-.9 2,.9 -3,.9", 0); s.part("gold", 4, "p:1.2,-3.4 2.6,-3.4 2.6,3.4 1.2,3.4", 0); s.straight(); s.part("red", 3, "l:3,13,.8 6,15,.5|l:4,11,.7 8,13.6,.5", 0); }},
        {"diary", [](Sprite& s) { paper(s, "red", ""); s.part("red", 3, "p:9,10 12.6,8 12.6,14 8,14", 0); }},
        {"relic", [](Sprite& s) { s.form("fur", 3, "4,5! 3,10 4,14 12,14 13,10 12,5!", 5); s.form("fur", 4, "p:5,2 11,2 10,5.4 6,5.4", 3); s.part("red", 3, "r:4.4,5,7.4,1.6", 0); s.part("bone", 5, "p:7,8 9.4,8 8.2,12.4", 1); }},
        {"tablet", [](Sprite& s) { s.form("slate", 4, "p:3,3 12,2 13.4,13 9,14.4 3.4,13.6", 4); s.part("glowb", 3, "k:5,5 10,5|k:5,7 8,7|k:5,9 11,9|k:6,11 9,11", 0); }},
        {"bone_bell", [](Sprite& s) { bell(s, "bone"); s.dots("glowg", 3, "6,8 9,8"); }},
        {"ferry_bell", [](Sprite& s) { bell(s, "bronze"); s.part("canvas", 4, "l:8,2,.8 12,1,.7 14,4,.6", 0); }},
        {"sluice_key", [](Sprite& s) { old_key(s, "iron"); s.dots("ink", 0, "9,8 11,10"); }},
        {"sluice", [](Sprite& s) { s.part("iron", 4, "e:8,8,6,6|-e:8,8,4.2,4.2|r:7,2,2,12|r:2,7,12,2", 0); s.form("rust", 4, "e:8,8,1.9,1.9", 2); }},
        {"royal_writ", [](Sprite& s) { paper(s, "ink", "red"); s.part("gold", 4, "r:3,1.4,10,1.6", 0); }},
        {"royal_seal", [](Sprite& s) { s.form("gold", 4, "p:6,2 10,2 9.4,8 12.6,10 12.6,13.6 3.4,13.6 3.4,10 6.6,8", 3); s.part("red", 3, "r:3.4,12.4,9.2,1.8", 0); }},
        {"family_box", [](Sprite& s) { s.form("wood", 4, "p:2,5 14,5 14,14 2,14", 4); s.part("wood", 2, "k:2,8 13,8", 0); s.part("red", 4, "r:7,4.4,2,10|l:6,4,1 4.6,2.4,.9|l:10,4,1 11.4,2.4,.9", 0); }},
        {"annals", [](Sprite& s) { paper(s, "ink", "", true); }},
        {"letter", [](Sprite& s) { s.form("bone", 4, "p:2,4 14,4 14,13 2,13", 3); s.part("bone", 2, "k:2,4 8,9 13,4", 0); s.form("red", 3, "e:8,9,1.9,1.7", 2); }},
        {"cable_hook", [](Sprite& s) { s.form("iron", 3, "l:8,2,1.6 8,7,1.3 11,9.4,1.5 10,13,1.5 6,13,1.4 4.4,10,.6", 2); s.part("ember", 3, "e:9.4,13,2,1.2", 0); s.part("iron", 4, "e:8,2.4,2.2,1.7|-e:8,2.4,1,.7", 0); }},
        {"copper_tag", [](Sprite& s) { s.form("bronze", 4, "p:4,4 8,2 12,4 12,13.6 4,13.6", 3); s.part("ink", 1, "d:8,4", 0); s.part("bronze", 2, "k:6,7 10,7|k:6,9 9,9|k:6,11 10,11", 0); }},
        {"furnace_key", [](Sprite& s) { old_key(s, "rust"); s.part("ember", 4, "e:4.6,4.6,1.3,1.3", 0); }},
        {"damper", [](Sprite& s) { s.form("iron", 3, "e:8,8,6,6", 6); s.part("ink", 1, "k:4,6 11,6|k:3,8 12,8|k:4,10 11,10", 0); s.part("ember", 3, "k:5,8 10,8", 0); }},
        {"brother_lamp", [](Sprite& s) { lamp(s, "glow"); }},
        {"bellows_part", [](Sprite& s) { s.part("iron", 4, "p:7,1.4 9,1.4 9.4,3.4 11.4,4.2 13,3 14,5 12.6,6.6 13,9 14.4,10.4 13,12.4 11,11.6 9.4,12.6 9,14.6 7,14.6 6.6,12.6 4.6,11.6 3,12.4 1.6,10.4 3,9 3,6.6 1.6,5 3,3 4.6,4.2 6.6,3.4|-e:8,8,2.4,2.4", 0).tone(3, "p:9,8 16,4 16,16 5,16"); }},
        {"watcher_badge", [](Sprite& s) { s.form("steel", 4, "p:8,1.4 13,4 12.4,10 8,14.6 3.6,10 3,4", 4); s.part("violet", 3, "e:8,7,2.9,2.9", 1); s.part("glow", 4, "e:8,7,1.3,1.5", 0); }},
        {"stele", [](Sprite& s) { s.form("stone", 5, "p:4,14.4 4,4 6,1.6 10,1.6 12,4 12,14.4", 4); s.part("stone", 2, "k:6,5 9,5|k:6,7 9,7|k:6,9 8,9", 0); }},
        {"roster", [](Sprite& s) { book(s, "violet", "gold"); s.part("canvas", 4, "r:2.4,9,10,1|r:7,2,1,12", 0); }},
        {"bell_copper", [](Sprite& s) { s.form("bronze", 4, "3,13! 3,7 7,3! 9,5 12,4! 12,9 14,12! 9,11 7,14!", 4); s.part("teal", 4, "d:5,8 6,9 10,6 11,10", 0); }},
        {"lot_list", [](Sprite& s) { paper(s, "ink", ""); s.part("red", 3, "k:5,6 10,6|k:5,8 10,8", 0); s.form("iron", 4, "e:8,2.4,1,1", 1); }},
        {"tide_roll", [](Sprite& s) { book(s, "teal", "bone"); }},
        {"cloth_strip", [](Sprite& s) { s.form("red", 3, "l:8,5,1.7 5,13,1.7|l:8,5,1.7 12,12,1.6", 2); s.form("red", 4, "l:2.6,3.6,1.5 8,5,1.6 13.4,2.6,1.5", 2); s.form("red", 4, "e:8,5,2.4,2.2", 2); }},
        {"bottle", [](Sprite& s) { s.turn(35, 0, 0, 8, 8); s.form("glass", 3, "p:-1.4,-7 1.4,-7 1.4,-3.4 3.4,-1 3.4,6.4 -3.4,6.4 -3.4,-1 -1.4,-3.4", 3); s.part("bone", 5, "p:-1.6,-.6 1.6,-.6 1.6,5 -1.6,5", 0); s.part("wood", 4, "p:-1.4,-7.6 1.4,-7.6 1.4,-5.8 -1.4,-5.8", 0); s.straight(); }},
        {"keeper_log", [](Sprite& s) { book(s, "blue", "gold"); }},
        {"bell_clapper", [](Sprite& s) { s.part("iron", 4, "e:8,2.8,1.9,1.7|-e:8,2.8,.8,.7", 0); s.form("iron", 3, "l:8,4.4,1 8,10,1.2 8,12,2.8", 3); s.dots("teal", 4, "7,9 9,12"); }},
        {"boat_part", [](Sprite& s) { s.form("wood", 4, "p:2,9 13,2.4 14.4,5 3.6,12", 3); s.form("wood", 3, "p:1.6,13 14,11 14,13.6 2,15", 2); s.dots("iron", 5, "5,9 11,5"); }},
        {"shuttle", [](Sprite& s) { s.turn(-40, 0, 0, 8, 8); s.form("bone", 4, "-8,0! -3,-2.6 4,-2.4 8,0! 4,2.4 -3,2.6", 3); s.part("ink", 1, "p:-3,-.8 2,-.8 2,.8 -3,.8", 0); s.part("canvas", 4, "l:-6,3,.5 0,3.4,.6 6,5,.5", 0); s.straight(); }},
        {"kiln_fire", [](Sprite& s) { lamp(s, "fire"); s.part("fire", 5, "p:7,12 8,7 9.4,12", 0); }},
        {"caravan_ledger", [](Sprite& s) { book(s, "leath", "gold"); s.part("cold", 4, "p:2,2 6,2 3,5|p:10,14 13,10 13,13", 0); }},
        {"cabin_firewood", [](Sprite& s) { for (auto [x, y] : {std::pair(5.0, 11.6), std::pair(11.0, 11.6), std::pair(8.0, 7.0)}) { s.form("wood", 3, text("e:{},{},3.2,3", x, y), 2); s.part("blond", 4, text("e:{},{},1.9,1.7", x, y), 0); s.dots("wood", 3, text("{},{}", int(x), int(y))); } }},
        {"ice_saved", [](Sprite& s) { s.part("cold", 3, "p:4,2 12,2 14,5 13,14 3,14 2,5", 0).tone(4, "p:4,2 8,2 6,14 3,14 2,5").tone(5, "d:4,4 5,3"); s.part("dusk", 4, "e:8.6,6,1.8,1.9|r:6.6,8.4,4,4.6", 0); }},
        {"signpost", [](Sprite& s) { s.form("wood", 3, "r:7,2,2.2,13", 2); s.form("wood", 4, "p:2,3.4 11.6,3.4 14.4,6 11.6,8.4 2,8.4", 3); s.part("ink", 2, "k:4,6 9,6", 0); }},
        {"guide_bell", [](Sprite& s) { bell(s, "gold"); s.form("red", 3, "p:5,10 11,10 11.4,14.6 5,14.6", 2); s.form("red", 4, "l:11,12,1 13,10.6,.8", 1); }},
        {"snare", [](Sprite& s) { s.part("canvas", 4, "e:7,9,5,4.6|-e:7,9,3.6,3.2", 0); s.part("canvas", 3, "l:11,6,.8 14.4,1.6,.7", 0); s.form("bronze", 4, "e:12,13,2.2,1.7", 2); s.part("ink", 0, "r:2,8,2,1.4", 0); }},
    };
    return LIST;
}

}

PICTURES {
    for (const Thing& thing : things())
        add_picture(text("assets/icons/items/quest_{}.png", thing.id), QUEST_SIZE, QUEST_SIZE, [&thing] {
            Sprite s(QUEST_SIZE, QUEST_SIZE);
            thing.draw(s);
            return Picture(s.clean().outline());
        });
}
