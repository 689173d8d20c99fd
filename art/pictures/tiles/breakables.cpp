// Containers that break when they are hit, and containers that stay open once they have been searched. Each family is
// drawn by one function; a row of its table is one variant.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// --- pots, jars and urns

struct Pot {
    const char* name;
    const char* ramp;
    std::vector<double> halves;     // half widths from lip to foot, 2 px apart
    const char* band;               // ramp of the painted ring
    int mark;                       // 0 none, 1 zigzag, 2 skull, 3 crack, 4 slime, 5 lid, 6 embers
};

const std::vector<Pot> POTS = {
    {"clay_pot",    "leath",  {3.4, 2.6, 4.6, 6.2, 6.6, 6.0, 4.4},           "canvas", 1},
    {"urn_niche",   "canvas", {2.4, 3.2, 5.0, 5.4, 4.6, 3.4, 4.6},           "ink",    5},
    {"grave_vase",  "glass",  {4.0, 2.4, 3.0, 4.8, 5.0, 3.6, 3.0},           "blue",   7},
    {"ash_urn",     "iron",   {2.0, 3.6, 5.6, 6.0, 5.0, 3.2, 4.6},           "bone",   5},
    {"silt_jar",    "rust",   {3.6, 3.0, 5.0, 6.4, 6.4, 5.6, 4.2},           "mud",    4},
    {"amphora",     "rust",   {2.6, 1.8, 2.2, 4.6, 5.6, 5.4, 4.2, 2.8, 2.2}, "canvas", 8},
    {"slime_pot",   "stone",  {4.6, 3.8, 5.4, 6.4, 6.2, 5.2, 4.0},           "poison", 4},
    {"royal_vase",  "blue",   {3.6, 2.2, 2.6, 4.8, 5.8, 5.2, 3.4, 2.6, 4.0}, "gold",   1},
    {"ossuary_jar", "bone",   {2.6, 4.2, 5.8, 6.2, 5.8, 4.6, 4.0},           "red",    2},
    {"cinder_urn",  "basalt", {3.4, 2.8, 5.0, 6.2, 6.0, 4.8, 3.8},           "ember",  6},
    {"camp_urn",    "tree",   {3.6, 3.0, 5.2, 6.4, 6.0, 5.0, 4.0},           "red",    1},
    {"void_urn",    "void",   {2.6, 2.0, 4.0, 6.0, 5.6, 3.8, 4.4},           "shadow", 2},
    {"ash_jar",     "ash",    {3.6, 4.4, 5.6, 5.8, 5.6, 5.0, 4.6},           "violet", 5},
};

// `tipped`: the second look, lying on its side.
Picture paint_pot(const Pot& p, bool tipped) {
    int high = int(p.halves.size() - 1) * 2 + 6;
    Sprite s(20, high);
    double x = 10, y = 3;
    if (p.mark == 7) {
        s.part("green", 3, "k:10,4 8,1|k:10,4 12,1|k:10,4 10,1", 0);
        s.dots("red", 3, "7,1 12,0");
        s.dots("canvas", 5, "10,1");
    }
    if (p.mark == 8)
        for (double side : {-1.0, 1.0})
            s.part(p.ramp, side < 0 ? 4 : 2, text("l:{},5,.9 {},7,.9 {},11,.8", x + side * 2, x + side * 5.6, x + side * 4.6), 0);
    Part body = vessel(s, x, y, 2, p.halves, p.ramp);
    double foot = high - 3;
    body.tone(1, text("r:0,{},20,1", foot - 1));
    double ring = y + (high - 6) * .42;
    if (p.mark == 1) {
        body.tone(3, text("r:0,{},20,1|r:0,{},20,1", ring, ring + 4), p.band).tone(4, text("k:4,{} 6,{} 8,{} 10,{} 12,{} 14,{}", ring + 3, ring + 1, ring + 3, ring + 1, ring + 3, ring + 1), p.band);
    } else if (p.mark == 2) {
        body.tone(2, text("r:0,{},20,1", ring - 1), p.band);
        stamp(s, 7, int(ring) + 1, p.band, ".def. dadae .dee. .b.b.");
    } else if (p.mark == 4) {
        body.tone(3, text("p:3,{} 17,{} 16,{} 14,{} 12,{} 10,{} 8,{} 6,{} 4,{}", y, y, y + 3, y + 8, y + 4, y + 4, y + 10, y + 5, y + 5), p.band).tone(4, text("k:5,{} 9,{}", y + 1, y + 1), p.band);
    } else if (p.mark == 5) {
        body.tone(3, text("r:0,{},20,2", ring), p.band).tone(4, text("r:0,{},9,1", ring), p.band);
        s.part(p.ramp, 3, text("p:{},{} {},{} {},{} {},{}", x - 4.4, y + 1, x - 2, y - 1.4, x + 2, y - 1.4, x + 4.4, y + 1)).tone(4, text("r:{},{},3,1", x - 3, y - 1));
        s.part(p.band, 4, text("e:{},{},1.1,1.1", x, y - 1.6));
    } else if (p.mark == 6) {
        body.tone(3, text("k:7,{} 9,{} 8,{} 11,{}", ring, ring + 3, ring + 6, ring + 8), p.band).tone(4, text("d:9,{} 8,{}", ring + 3, ring + 5), p.band);
        s.part(p.band, 3, text("e:{},{},2.6,1", x, y + .4), 0).tone(4, text("e:{},{},1.2,.6", x, y + .2));
    }
    if (p.mark != 5 && p.mark != 6)
        s.part(p.ramp, 1, text("e:{},{},{},.9", x, y + .4, p.halves[0] - .8), 0);
    if (tipped)
        s = s.turned(1);
    return finished(s);
}

// --- crates, barrels and baskets

struct Box {
    const char* name;
    const char* ramp;
    const char* trim;
    int mark;       // 0 brace, 1 rope, 2 broken lid with goods, 3 brand, 4 mould
};

const std::vector<Box> BOXES = {
    {"crate",        "wood",   "wood",   0},
    {"market_crate", "canvas", "wood",   2},
    {"miner_crate",  "wood",   "iron",   3},
    {"camp_crate",   "tree",   "rust",   1},
    {"mold_box",     "iron",   "rust",   4},
};

Picture paint_box(const Box& b, bool small) {
    Sprite s(26, 27);
    s.turn(0, 13, 26, 13, 26, small ? .78 : 1);
    s.part(b.ramp, 4, "p:3,4 23,4 24,10 2,10", 0).tone(5, "k:3,4 14,4").tone(3, "k:3,7 23,7").tone(2, "k:2,9 24,9");
    Part front = s.part(b.ramp, 3, "r:2,10,22,15", 0);
    planks(s, front, b.ramp, 3, 5, false);
    front.tone(4, "r:2,10,3,15", b.trim).tone(3, "r:21,10,3,15", b.trim).tone(2, "k:5,10 5,25|k:20,10 20,25", b.ramp).tone(1, "k:2,24 24,24");
    if (b.mark == 0)
        front.tone(2, "l:6,24,1.5 20,12,1.5").tone(4, "l:6,23,1.2 20,11,1.2").tone(3, "l:6.6,23.8,.7 20,12,.7");
    if (b.mark == 1)
        s.part("leath", 4, "r:8,4,2,21|r:2,16,22,2", 1).tone(5, "r:8,4,1,21");
    if (b.mark == 2) {
        s.part("ink", 1, "p:5,5 21,5 22,9 4,9", 0);
        for (int x = 6; x < 20; x += 4)
            s.part(x % 8 == 6 ? "red" : "gold", 3, text("e:{},6.4,2.2,2.4", x + 1)).tone(4, text("d:{},5", x));
    }
    if (b.mark == 3)
        front.tone(1, "k:10,14 15,20|k:15,14 10,20|d:9,14 16,14", b.ramp);
    if (b.mark == 4)
        s.part("ember", 3, "p:7,6 19,6 20,8 6,8", 0).tone(4, "p:9,6 16,6 16,7 9,7");
    return finished(s);
}

struct Cask {
    const char* name;
    const char* ramp;
    const char* hoop;
    const char* inside;     // ramp of the inside, visible when it is open
};

const std::vector<Cask> CASKS = {
    {"barrel",       "wood",   "iron",  ""},
    {"rusty_barrel", "rust",   "rust",  ""},
    {"oil_keg",      "basalt", "gold",  "ink"},
    {"slag_bucket",  "iron",   "rust",  "ember"},
    {"fish_basket",  "sand",   "leath", "glass"},
    {"ore_basket",   "leath",  "wood",  "gold"},
};

Picture paint_cask(const Cask& c, bool tipped) {
    bool basket = std::string_view(c.name).ends_with("basket"), open = *c.inside;
    Sprite s(22, 27);
    Part body = vessel(s, 11, 6, 3.6, {7.4, 8.6, 9, 8.8, 8, 6.8}, c.ramp);
    if (basket)
        texture(s, body, [&](int x, int y) { return s.get(x, y).lighter((x / 2 + y / 2) % 2 ? 0 : -1); });
    else
        body.tone(2, "k:7,7 6,23|k:12,7 12,23|k:16,7 16,23");
    for (double y : {9.0, 18.0})
        body.tone(2, text("r:1,{},20,2", y), c.hoop).tone(3, text("r:3,{},8,1", y), c.hoop);
    s.part(c.ramp, 4, "e:11,6,7.6,2.6").tone(2, "e:11,6.2,6.2,1.8").tone(1, "e:11,6.4,5.4,1.4");
    if (open) {
        s.part(c.inside, 3, "e:11,5.6,5.8,1.8", 0).tone(4, "e:9.6,5.2,3,.9");
        if (basket) {
            bool fish = std::string_view(c.inside) == "glass";
            for (int i = 0; i < 3; i++)
                if (fish)
                    s.part("glass", 3 - i % 2, text("l:{},6,1.2 {},2.4,1.5 {},1,.5", 6 + i * 4, 7 + i * 4, 9 + i * 4)).tone(4, text("l:{},5,.5 {},2,.6", 6 + i * 4, 7 + i * 4));
                else
                    boulder(s, 4 + i * 4, 1.4 + i % 2, 5.6, 5, i == 1 ? "gold" : "stone", i + 2);
        }
    }
    if (tipped)
        s = s.turned(1);
    return finished(s);
}

// --- coffins: closed, or with the lid pushed aside

struct Coffin {
    const char* name;
    const char* ramp;
    const char* trim;
    int mark;       // 1 cross, 2 chain and seal, 3 crown, 4 eye
};

const std::vector<Coffin> COFFINS = {
    {"coffin",             "wood",   "iron",   1},
    {"nun_coffin",         "ink",    "bone",   1},
    {"sarcophagus_sealed", "lime",   "iron",   2},
    {"royal_coffin",       "lime",   "gold",   3},
    {"watcher_coffin",     "basalt", "shadow", 4},
};

Picture paint_coffin(const Coffin& c, bool open) {
    Sprite s(44, 30);
    s.part(c.ramp, 2, "p:2,15 9,10 42,12 42,23 9,28 2,21").tone(3, "p:2,15 9,12 9,28 2,21").tone(1, "p:9,24 42,19 42,23 9,28").tone(2, "p:9,18 42,16 42,20 9,25");
    if (open) {
        s.part("ink", 0, "p:5,14.6 10,11 39,12.6 39,17 10,20 5,17", 0).tone(1, "p:10,17 39,15 39,17 10,20");
        s.part("bone", 2, "l:16,15.4,.9 31,15,.8", 0);
        s.part("bone", 3, "e:12,15,2.4,2").tone(0, "d:11,15 13,15");
        s.turn(-9, 22, 22, 24, 21);
        s.part(c.ramp, 3, "p:6,21 12,17 42,18 42,24 12,29 6,26", 2).tone(4, "p:6,21 12,17 30,17.6 28,21 10,25").tone(2, "p:12,26 42,22 42,24 12,29");
        s.straight();
        return finished(s);
    }
    s.part(c.ramp, 3, "p:1,12 9,6 43,8 43,14 9,20 1,16").tone(4, "p:2,12 9,6 34,7.6 24,11 8,13").tone(5, "k:9,6 30,7").tone(2, "p:9,18 43,12 43,14 9,20");
    if (c.mark == 1)
        s.part(c.trim, 3, "p:12,12.4 32,11.6 32,13.2 12,14.2|p:16,9.6 18.4,9.6 19,16 16.6,16.4", 0).tone(4, "k:12,12 31,11");
    if (c.mark == 2) {
        for (int x : {13, 30})
            s.part("iron", 2, text("l:{},6.6,1.2 {},20,1.2 {},26,1.2", x, x + 1, x + 1)).tone(4, text("d:{},8 {},12 {},16 {},21", x, x, x + 1, x + 1));
        s.part("red", 3, "e:22,15,3.4,3.2").tone(4, "e:21,14,1.8,1.6").tone(1, "d:22,15 23,16");
    }
    if (c.mark == 3)
        s.part("gold", 3, "p:15,8 17.4,11 20,7.6 22.6,11 25,8 25,14 15,14").tone(4, "p:15,8 17,11 18,14 15,14").tone(5, "d:15,9 20,8");
    if (c.mark == 4)
        s.part("shadow", 3, "13,12.6! 21,8.8 29,12! 21,15.8", 0).tone(4, "e:21,12.4,2.6,2.2").tone(5, "d:20,11 21,12").tone(0, "d:22,12 22,13");
    return finished(s);
}

// --- boxes for relics and money

struct Casket {
    const char* name;
    const char* ramp;
    const char* trim;
    const char* glow;
    bool opens = true;
};

const std::vector<Casket> CASKETS = {
    {"reliquary",       "red",    "gold",  "holy"},
    {"royal_reliquary", "blue",   "gold",  "glowb"},
    {"watcher_relic",   "basalt", "steel", "shadow"},
    {"foundry_safe",    "iron",   "rust",  "ember"},
    {"offering_box",    "wood",   "iron",  "", false},
    {"chest",           "wood",   "iron",  "gold"},
    {"stash",           "leath",  "gold",  "gold"},
};

Picture paint_casket(const Casket& c, bool open) {
    bool large = std::string_view(c.name) == "stash";
    int w = large ? 38 : 32;
    Sprite s(w, 30);
    double x0 = 3, wide = w - 6;
    if (open) {
        s.part(c.ramp, 1, text("{},13! {},4 {},2 {},4 {},13!", x0 + 1, x0 + 1, w / 2.0, x0 + wide - 1, x0 + wide - 1)).tone(2, text("r:{},4,{},2", x0 + 2, wide - 4)).rim(3, "ul", c.trim);
        s.part("ink", 0, text("r:{},12,{},5", x0, wide), 0);
        if (*c.glow)
            s.part(c.glow, 2, text("e:{},15,{},3.4", w / 2.0, wide / 2 - 2), 0).tone(3, text("e:{},14,{},2.4", w / 2.0, wide / 2 - 4)).tone(5, text("d:{},13 {},14 {},13", w / 2 - 3, w / 2 + 2, w / 2 + 5));
    }
    Part body = s.part(c.ramp, 3, text("r:{},16,{},12", x0, wide));
    planks(s, body, c.ramp, 3, 6, false);
    body.light(-1, text("r:{},16,8,12", x0 + wide - 8)).tone(1, text("r:{},27,{},1", x0, wide));
    if (!open) {
        s.part(c.ramp, 3, text("{},17! {},9 {},5 {},4 {},5 {},9 {},17!", x0 - 1, x0 - .4, x0 + 4, w / 2.0, x0 + wide - 4, x0 + wide + .4, x0 + wide + 1)).tone(4, text("{},15! {},9 {},6 {},5 {},9 {},12", x0, x0 + 1, x0 + 5, w / 2.0, w / 2.0 - 2, x0 + 5)).tone(2, text("r:{},5,9,12", x0 + wide - 6)).tone(1, text("r:0,16,{},1", w));
        s.part(c.trim, 3, text("r:{},14.4,{},2.2", x0 - 1, wide + 2), 0).tone(4, text("r:{},14.4,{},1", x0, wide - 8));
    }
    double top = open ? 16 : 5;
    for (double x : {x0 + 2, x0 + wide - 5})
        s.part(c.trim, x < w / 2.0 ? 3 : 2, text("r:{},{},3,{}", x, top, 28 - top), 0).tone(x < w / 2.0 ? 4 : 3, text("r:{},{},1,{}", x, top, 28 - top)).tone(5, text("d:{},{} {},25", int(x), int(top) + 2, int(x)));
    s.part(c.trim, 4, text("r:{},15,5,6", w / 2.0 - 2.5)).tone(5, text("r:{},15,2,2", w / 2.0 - 2.5)).tone(0, text("d:{},18 {},19", w / 2, w / 2));
    if (std::string_view(c.name).find("reli") != std::string_view::npos && !open)
        s.part(c.trim, 4, text("r:{},1,1.6,5|r:{},2,5,1.4", w / 2.0 - .8, w / 2.0 - 2.5)).tone(5, text("d:{},2", w / 2));
    if (!c.opens)
        s.part("ink", 0, text("r:{},8,9,1.6", w / 2.0 - 4.5), 0);
    return finished(s).crop(0, -2, w, 32);
}

// --- dead travellers

struct Corpse {
    const char* name;
    const char* cloth;
    const char* pack;
    const char* hat;
};

const std::vector<Corpse> CORPSES = {
    {"dead_traveler",  "green",  "leath", "leath"},
    {"drowned_sailor", "blue",   "canvas", "blue"},
    {"dead_miner",     "rust",   "iron",  "gold"},
    {"dead_watcher",   "basalt", "steel", "steel"},
};

Picture paint_corpse(const Corpse& c, bool open) {
    Sprite s(42, 24);
    s.part("red", 0, "3,18 10,14 24,14 36,17 38,21 24,23 8,22", 0).tone(1, "8,18 14,16 26,16 32,19 22,21");
    s.part("leath", 2, "l:26,14,2 33,16,1.7 39,14,1.5|l:26,17,2 32,20,1.7 38,20.6,1.5").tone(3, "l:26,13,.9 33,15,.8|l:26,16,.9 32,19,.8").tone(1, "r:36,12,5,10");
    s.part(c.cloth, 2, "9,11 13,8 21,8.6 28,12 28,18 20,20 12,19 9,16").tone(3, "10,11 13,9 21,9.6 22,13 12,14").tone(1, "12,18 20,19 28,17 20,17");
    s.part("leath", 3, "r:18,8,2,12", 0);
    s.part(c.cloth, 2, "l:14,17,1.7 9,20.4,1.5 4,21,1.2").tone(3, "l:13.6,16,.8 9,19.4,.7");
    s.dots("corpse", 4, "3,20 3,21 2,21");
    s.part("corpse", 3, "e:7,11.4,3.9,3.7").tone(4, "e:6,10.4,2.2,2").tone(0, "d:5,12 8,13").tone(2, "k:5,14 7,14");
    s.part(c.hat, 3, "2.6,10 4,7 8,6 11.6,8.6 12,11! 8,9").tone(4, "k:4,8 7,7");
    s.turn(0, 0, 0, open ? 27 : 24, open ? 1 : 2, 1);
    if (open) {
        s.part(c.pack, 2, "1,9 2,4 7,2 12,4 12,10 6,11").tone(0, "e:7,5,3.8,2", "ink").tone(3, "k:1,9 2,5");
        s.straight();
        s.dots("canvas", 4, "25,11 24,12");
        s.dots("gold", 4, "37,12");
    } else {
        s.part(c.pack, 3, "1,9 1,4 5,1 10,1.6 13,5 12,10 6,11.4").tone(4, "2,7 2,4 6,2 7,5").tone(2, "9,11 12,9 12,5 9,7").tone(1, "k:2,6 12,6").tone(4, "d:7,6 7,7", "gold");
        s.straight();
    }
    return finished(s);
}

// --- heaps

struct Heap {
    const char* name;
    const char* ground;
    std::vector<const char*> bits;      // ramps of the pieces that stick out
    int kind;                           // 0 sacks and chests, 1 wreck of a cart, 2 ore
};

const std::vector<Heap> HEAPS = {
    {"sunk_cargo",  "mud",    {"canvas", "wood", "teal", "glass", "rust"},  0},
    {"sewer_hoard", "mud",    {"marsh", "rust", "wood", "gold", "stone"},   0},
    {"fallen_pack", "leath",  {"leath", "green", "canvas", "leath", "wood"}, 0},
    {"looted_cart", "wood",   {"canvas", "red", "gold"},                    1},
    {"burnt_wagon", "coal",   {"coal", "ember", "iron"},                    1},
    {"ore_vein",    "basalt", {"gold"},                                     2},
};

// The loot of imps: a sack, a casket, a candlestick and some coins.
Picture paint_loot(bool open) {
    Sprite s(42, 32);
    s.form("wood", 3, "p:19,14 35,12 38,26 22,29", 3).tone(4, "k:20,15 34,13").tone(1, "k:22,22 37,19");
    s.part("gold", 3, "p:26,13 29,12.6 32,27 29,27.6", 0).tone(4, "k:26,14 29,26");
    if (open)
        s.part("ink", 0, "p:21,14.6 34,12.8 35,17 22,19", 0);
    s.form("gold", 3, "l:37,28,.9 37,15,.8|e:37,29,3,1.4|e:37,14.6,2.4,1.2", 1).tone(5, "k:36,17 36,24");
    s.part("bone", 4, "r:36,9,2,5", 0);
    if (open)
        s.form("canvas", 3, "2,29! 5,24 12,22 20,25 23,30! 12,31", 3).tone(1, "k:6,26 11,28|k:14,24 18,28");
    else {
        s.form("canvas", 3, "8,12! 5,6 10,8 13,4 16,8 20,6 17,12!", 2);
        s.form("canvas", 4, "8,12 3,18 1.6,25 4,30 13,31 22,30 24,24 22,17 17,12", 7).tone(2, "k:14,15 16,21|k:10,15 9,19");
        s.form("red", 3, "l:8,12,1.3 17,12,1.3", 1);
        s.part("leath", 3, "p:6,21 12,20 13,26 7,27", 0).tone(1, "d:6,22 8,20 12,21 13,25 10,27 7,26");
    }
    for (auto [x, y] : {std::pair(25, 29), std::pair(29, 30), std::pair(21, 30), std::pair(33, 29), std::pair(27, 27)})
        if (!open || x % 4 == 1)
            s.part("gold", 3, text("e:{},{},2,1.3", x, y), 0).tone(5, text("d:{},{}", x - 1, y - 1));
    return finished(s);
}

Picture paint_heap(const Heap& h, bool open) {
    Sprite s(42, 32);
    Dice dice(int(h.name[0]) * 7 + h.name[1]);
    if (h.kind == 2) {
        boulder(s, 2, 4, 24, 26, h.ground, 3);
        boulder(s, 18, 10, 22, 20, h.ground, 8);
        if (open)
            s.part("ink", 0, "12,26 13,17 20,13 27,17 28,27", 0).tone(1, "14,25 15,18 20,15 18,25");
        for (int i = 0; i < (open ? 4 : 9); i++) {
            int x = dice.between(7, 33), y = dice.between(12, 27);
            s.part("gold", 3, text("p:{},{} {},{} {},{} {},{}", x, y - 2, x + 2, y, x, y + 2, x - 2, y), 0).tone(4, text("d:{},{}", x - 1, y)).tone(5, text("d:{},{}", x, y - 1));
        }
        return finished(s);
    }
    if (h.kind == 1) {
        s.part("wood", 1, "e:33,21,7,8|-e:33,21,5,6").tone(2, "p:25,12 33,12 28,30 25,30");
        s.turn(open ? 20 : 12, 20, 22, 19, 21);
        Part side = s.part(h.ground, 3, "p:3,8 36,8 34,22 6,22");
        planks(s, side, h.ground, 3, 5, false);
        side.tone(4, "k:3,8 35,8").tone(0, open ? "p:12,8 26,8 24,17 15,19" : "p:20,8 24,8 23,13 21,12");
        s.straight();
        for (size_t i = 0; i < h.bits.size(); i++)
            s.part(h.bits[i], 3, text("e:{},{},4.4,3.4", 8 + i * 9, 27 - i % 2)).tone(4, text("e:{},{},2.2,1.4", 7 + i * 9, 26 - i % 2));
        s.part("wood", 2, "l:2,29,1 12,24,.9").tone(3, "l:2,28.4,.4 12,23.4,.4");
        return finished(s);
    }
    s.part(h.ground, 2, open ? "2,27 8,23 20,21 34,23 40,27 33,30 21,31 9,30" : "2,26 6,19 14,12 24,10 34,17 40,26 33,30 21,31 9,30").tone(3, open ? "5,29 10,24 20,22 18,27" : "5,28 9,19 16,13 22,13 14,22").tone(1, "p:28,18 42,31 24,31");
    for (int i = 0; i < (open ? 5 : 14); i++) {
        const char* ramp = h.bits[i * 3 % h.bits.size()];
        bool inner = i > 8;     // the edge of the heap first, then the pieces in front of it
        double x = open ? 7 + i * 6.4 : inner ? 11 + (i - 9) * 5 : 7 + i * 3.7;
        double y = open ? 26 - i % 2 * 2 : inner ? 25 - (i == 11) * 4 - i % 2 * 2 : 24 - std::min(i, 8 - i) * 3.2 + dice.real(-1, 2), r = dice.real(3, 4.6);
        if (i % 3 == 1)
            s.part(ramp, 3, text("p:{},{} {},{} {},{} {},{}", x - r, y - r * .6, x + r * .7, y - r, x + r, y + r * .6, x - r * .7, y + r)).tone(4, text("p:{},{} {},{} {},{}", x - r, y - r * .6, x + r * .7, y - r, x - r * .4, y)).tone(2, text("k:{},{} {},{}", x - r * .7, y + r * .7, x + r, y + r * .4));
        else
            s.part(ramp, 3, text("e:{},{},{},{}", x, y, r, r * .9)).tone(4, text("e:{},{},{},{}", x - r * .3, y - r * .3, r * .5, r * .4)).tone(2, text("k:{},{} {},{}", x - 1, y + r * .7, x + r * .6, y + r * .4)).tone(1, text("d:{},{}", x, y - r + 1));
    }
    if (!open) {
        s.part("steel", 4, "l:26,14,.9 35,3,.6").tone(5, "l:26,13,.4 34,4,.3");
        s.part("gold", 3, "l:24,11,.8 29,15,.8");
    } else {
        s.dots("gold", 4, "10,28 22,29 31,28 26,26");
    }
    return finished(s);
}

// Containers that stand in groups have two looks.
template <class Row, class F>
void add_shared_looks(const Row& row, F paint) {
    add_shared_prop(row.name, [&row, paint] { return paint(row, false); });
    add_shared_prop(std::string(row.name) + "_b", [&row, paint] { return paint(row, true); });
}

template <class Row, class F>
void declare(const std::vector<Row>& rows, F paint) {
    for (const Row& row : rows)
        land::add_shared_prop(row.name, [&row, paint] { return paint(row); });
}

}

PICTURES {
    for (const Pot& p : POTS)
        add_shared_looks(p, paint_pot);
    for (const Box& b : BOXES)
        add_shared_looks(b, paint_box);
    for (const Cask& c : CASKS)
        add_shared_looks(c, paint_cask);
    declare(COFFINS, [](const Coffin& c) { return paint_coffin(c, false); });
    declare(CASKETS, [](const Casket& c) { return paint_casket(c, false); });
    declare(CORPSES, [](const Corpse& c) { return paint_corpse(c, false); });
    declare(HEAPS, [](const Heap& h) { return paint_heap(h, false); });
    for (const Coffin& c : COFFINS)
        add_shared_prop(std::string(c.name) + "_open", [&c] { return paint_coffin(c, true); });
    for (const Casket& c : CASKETS)
        if (c.opens)
            add_shared_prop(std::string(c.name) + "_open", [&c] { return paint_casket(c, true); });
    for (const Corpse& c : CORPSES)
        add_shared_prop(std::string(c.name) + "_open", [&c] { return paint_corpse(c, true); });
    for (const Heap& h : HEAPS)
        add_shared_prop(std::string(h.name) + "_open", [&h] { return paint_heap(h, true); });

    add_shared_prop("loot_pile", [] { return paint_loot(false); });
    add_shared_prop("loot_pile_open", [] { return paint_loot(true); });
    add_shared_prop("bone_heap", [] { return paint_prop("bone_pile", {}); });
    for (bool open : {false, true})
        add_shared_prop(open ? "fresh_grave_open" : "fresh_grave", [open] {
            Sprite s(42, 32);
            s.part("lime", 3, "14,14! 14,5 18,1.6 24,1.6 28,5 28,14!").tone(4, "14,14! 14,6 18,2 21,2 17,7 16,14!").tone(1, "k:18,6 24,6|k:18,9 23,9").tone(2, "r:26,4,3,10");
            s.part("earth", 3, "1,31! 3,24 7,18 15,13 24,14 31,15 36,21 41,31!").tone(4, "5,25 7,18 15,14 26,14 14,20").tone(5, "k:9,18 16,15|d:24,17 13,22 30,20").tone(2, "p:30,15 41,30 20,30 32,24");
            if (open)
                s.part("ink", 0, "10,26 12,18 21,16 31,18 32,26 21,28", 0).tone(1, "k:12,24 20,27 31,25", "earth").tone(3, "l:16,24,.8 24,22,.7|d:27,21 28,22", "bone");
            else
                s.part("bone", 3, "k:19,19 18,16|k:21,19 21,15|k:23,19 24,16|k:25,20 27,18", 1).tone(4, "d:18,16 21,15 24,16");
            for (auto [x, y, size] : {std::tuple(2, 25, 5), {11, 27, 4}, {30, 26, 6}})
                boulder(s, x, y, size, size - 1, "earth", x);
            run_out(s);
            return finished(s);
        });
}
