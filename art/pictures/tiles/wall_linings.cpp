#include "art/pictures/tiles/props.h"

// Things that cover the masonry of some halls, from the upper edge of the wall down to its foot.
namespace land {
namespace {

constexpr int FACE = 2 * TILE, FROM = 11, TO = 59;              // px below the edge

// Shelves full of books, up to the ceiling.
Sprite books(int variant) {
    static const char* const CLOTH[] = {"red", "leath", "blue", "green", "leath", "canvas", "violet", "rust"};
    Sprite s(TILE, FACE);
    Dice dice(variant * 43 + 7);
    s.part("wood", 2, text("r:0,{},32,{}", FROM, TO - FROM), 0).tone(3, text("r:0,{},32,2", FROM)).tone(4, text("r:0,{},32,1", FROM));
    for (int y = FROM + 3; y < TO - 4; y += 11) {
        s.part("ink", 0, text("r:3,{},26,9", y), 0);
        bool gap = dice.chance(.3);
        for (int x = 3; x < 27;) {
            int wide = dice.between(2, 3), high = dice.between(5, 8);
            if (gap && dice.chance(.3)) {                       // a book that leans, because its neighbours are missing
                s.part("leath", 2, text("l:{},{},.9 {},{},.9", x + 1, y + 8, x + 4, y + 2), 0);
                x += 6;
                continue;
            }
            const char* cloth = CLOTH[dice.below(8)];
            s.part(cloth, 2, text("r:{},{},{},{}", x, y + 9 - high, wide, high), 0).tone(3, text("r:{},{},1,{}", x, y + 9 - high, high));
            if (dice.chance(.3))
                s.dots("gold", 3, text("{},{}", x, y + 11 - high));
            x += wide;
        }
        s.part("wood", 3, text("r:1,{},30,2", y + 9), 0).tone(1, text("r:1,{},30,1", y + 10));
    }
    s.part("wood", 3, text("r:0,{},2,{}|r:30,{},2,{}", FROM, TO - FROM, FROM, TO - FROM), 0).tone(1, text("r:2,{},1,{}|r:31,{},1,{}", FROM, TO - FROM, FROM, TO - FROM));
    return s;
}

// Tombs in the wall, some closed with a slab, some open.
Sprite graves(const Walls& w, int variant) {
    Sprite s(TILE, FACE);
    constexpr int TOP = 15, LOW = 52;
    s.part(w.ramp, 3, text("r:4,{},24,{}", TOP, LOW - TOP), 0).tone(4, text("r:4,{},24,1|r:4,{},1,{}", TOP, TOP, LOW - TOP)).tone(1, text("r:27,{},1,{}|r:4,{},24,1", TOP, LOW - TOP, LOW - 1));
    if (variant == 3) {                                         // a cracked slab with a wreath
        s.part(w.ramp, 2, text("r:7,{},18,{}", TOP + 3, LOW - TOP - 7), 0).tone(0, text("k:24,{} 20,{} 21,{} 15,{} 12,{} 7,{}", TOP + 4, TOP + 10, TOP + 17, TOP + 24, TOP + 31, TOP + 32));
        s.part("leaf", 3, text("e:16,{},5.6,5.4|-e:16,{},2.6,2.4", TOP + 22, TOP + 22), 1).tone(4, text("e:14,{},3.4,3", TOP + 19));
        s.part("red", 3, text("p:14,{} 18,{} 20,{} 17,{} 13,{}", TOP + 26, TOP + 26, TOP + 32, TOP + 29, TOP + 32), 0);
        return s;
    }
    if (variant == 1) {                                         // a slab with a cross and a ring
        s.part(w.ramp, 2, text("r:7,{},18,{}", TOP + 3, LOW - TOP - 7), 0).tone(4, text("r:15,{},4,14|r:12,{},10,4", TOP + 6, TOP + 10)).tone(0, text("r:15,{},3,13|r:12,{},9,3", TOP + 6, TOP + 10));
        s.part("bronze", 3, text("e:16,{},3,3|-e:16,{},1.8,1.8", TOP + 26, TOP + 26), 0);
        return s;
    }
    s.part("ink", 0, text("7,{}! 7,{} 11,{} 16,{} 21,{} 25,{} 25,{}!", LOW - 4, TOP + 10, TOP + 4, TOP + 3, TOP + 4, TOP + 10, LOW - 4), 0);
    stamp(s, 9, LOW - 11, "bone", ".def.. deeee. daeab. deddc. .cacb. .dcdb.", -1);
    s.part("iron", 2, text("16,{}! 16,{} 20,{} 24,{} 24,{}!", LOW - 5, LOW - 12, LOW - 15, LOW - 12, LOW - 5), 0).tone(3, text("r:16,{},2,8", LOW - 13)).tone(0, text("r:18,{},5,1", LOW - 10));
    if (variant == 2) {                                         // an open niche with a candle
        s.part("canvas", 4, text("r:12,{},2,6", TOP + 15), 0);
        s.part("wood", 2, text("r:9,{},14,2", TOP + 21), 0);
        s.dots("fire", 5, text("12,{} 12,{}", TOP + 12, TOP + 13));
        s.dots("fire", 3, text("13,{} 13,{}", TOP + 13, TOP + 14));
    }
    return s;
}

// Stacked skulls with long bones between them, and a light.
Sprite skulls(const Walls& w, int variant) {
    Sprite s(TILE, FACE);
    if (variant == 3)
        return s;  // some tiles are bare, because the pattern would repeat too visibly
    s.part("ink", 0, text("3,{}! 3,{} 8,{} 16,{} 24,{} 29,{} 29,{}!", TO - 6, FROM + 12, FROM + 5, FROM + 2, FROM + 5, FROM + 12, TO - 6), 0);
    for (int row = 0; row < 4; row++) {
        int y = FROM + 9 + row * 9;
        if (row == 2 && variant != 1) {
            for (int x = 5; x < 27; x += 4)
                s.part("bone", 2, text("e:{},{},1.8,1.8", x + 1, y), 0).tone(3, text("d:{},{}", x, y - 1));
            continue;
        }
        for (int i = 0; i < 3; i++) {
            int x = 8 + i * 8 + (row % 2 ? -1 : 1), far = row == 0 && i != 1 ? 1 : 0;
            if (row == 0 && i != 1)
                continue;
            if (variant == 2 && row == 1 && i == 1) {
                candle(s, x, y - 2, 6);
                continue;
            }
            s.part("bone", 2 - far, text("e:{},{},3.6,3.4|r:{},{},4,3.6", x, y, x - 2, y + 1), 0).tone(3 - far, text("e:{},{},2.2,1.8", x - .8, y - 1));
            s.dots("ink", 0, text("{},{} {},{}", x - 2, y, x + 1, y));
        }
    }
    s.part(w.ramp, 3, text("r:2,{},28,3", TO - 6), 0).tone(4, text("r:2,{},28,1", TO - 6));
    return s;
}

// Things that miners left on their way down, and rows of name tags below them.
Sprite tag_rows(int variant) {
    Sprite s(TILE, FACE);
    constexpr int SHELF = FROM + 22, NAMES = SHELF + 6;
    s.part("slate", 1, text("r:0,{},32,{}", FROM, TO - FROM), 0).tone(3, text("r:0,{},32,2", FROM));
    if (variant == 0)                                           // a helmet
        s.form("bronze", 3, text("8,{}! 9,{} 16,{} 23,{} 24,{}! 27,{} 5,{}", SHELF - 3, SHELF - 9, SHELF - 13, SHELF - 9, SHELF - 3, SHELF - 1, SHELF - 1), 4).tone(1, text("r:7,{},18,1", SHELF - 4));
    else if (variant == 1)                                      // boots
        for (int x : {7, 17})
            s.form("leath", 2, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, SHELF - 12, x + 5, SHELF - 12, x + 5, SHELF - 5, x + 9, SHELF - 3, x + 9, SHELF, x, SHELF), 2);
    else if (variant == 2) {                                    // an unlit lamp
        s.form("iron", 3, text("r:12,{},9,10|r:14,{},5,3", SHELF - 10, SHELF - 13), 2).tone(1, text("r:14,{},5,5", SHELF - 8), "teal").tone(3, text("d:14,{}", SHELF - 8), "teal");
    }
    s.part("wood", 2, text("r:0,{},32,3", SHELF), 0).tone(3, text("r:0,{},32,1", SHELF));
    for (int i = 0; i < 3; i++)
        if (grain(i + variant * 7, 0, 5) > .7)
            s.dots("iron", 4, text("{},{}", 5 + i * 11, NAMES));
        else
            name_tag(s, 5 + i * 11, NAMES, 8, 10, grain(i + variant * 7, 0, 6) > .82 ? "bronze" : "iron", 2);
    s.part("slate", 3, text("r:0,{},32,2", TO - 2), 0).tone(2, text("r:0,{},32,1", TO - 1));
    return s;
}

Sprite ice_blocks(int variant) {
    constexpr int HIGH = 16;
    Sprite s(TILE, FACE);
    Dice dice(variant * 43 + 7);
    for (int row = 0; row < 3; row++) {
        const int joint = 7 + (row * 11 + variant * 7) % 18, seed = variant * 5 + row;
        for (int x = 0; x < TILE; x++) {
            const int sag = int(std::lround(1.4 * std::sin(x * std::numbers::pi / 8 + row * 2)));
            for (int y = row ? 0 : 2; y < HIGH; y++) {
                const int from_joint = x - joint - int(std::lround(1.5 * std::sin(y * .5 + row)));
                const double rough = hills(x / 6.0, (y + x / 2) / 4.0, 64, seed);
                int light = rough > .62 ? 4 : rough < .36 ? 2 : 3;
                if (y == HIGH - 1 || from_joint == 0)
                    light = 1;
                else if (y < 2 + row % 2 || from_joint == 1)
                    light = 5 - (y + x / 3) % 2;
                if (int at = FROM + row * HIGH + y + sag; at < TO)
                    s.set(x, at, tone("ice", light));
            }
        }
        if (const int x = joint > 16 ? 5 : joint + 7, y = FROM + row * HIGH + 9; dice.chance(.3))
            s.part("ice", 1, text("e:{},{},4,2.4|p:{},{} {},{} {},{}", x, y, x + 3, y, x + 6, y - 3, x + 6, y + 3), 0);     // a fish
    }
    for (int i = 0; i < 9; i++)
        s.part("sand", 3 + i % 3, text("k:{},{} {},{}", 1 + i * 3, TO + i % 2, 4 + i * 3, TO - 2 + i % 3), 0);
    return s;
}

// Wooden panels with portraits and the mark of a flood.
Sprite panels(int variant) {
    Sprite s(TILE, FACE);
    s.part("wood", 2, text("r:0,{},32,{}", TO - 22, 22), 0).tone(3, text("r:0,{},32,2|r:3,{},1,14|r:18,{},1,14", TO - 22, TO - 18, TO - 18)).tone(1, text("r:0,{},32,1|r:13,{},1,14|r:28,{},1,14|r:0,{},32,1", TO - 20, TO - 18, TO - 18, TO - 1));
    const int left = variant == 1 ? -2 : 0;                     // this panel also hangs at the end of walls
    if (variant) {
        s.part("gold", 2, text("r:{},{},22,24", left + 5, FROM + 1), 0).tone(4, text("r:{},{},22,1|r:{},{},1,24", left + 5, FROM + 1, left + 5, FROM + 1)).tone(3, text("r:{},{},20,1|r:{},{},1,22", left + 6, FROM + 2, left + 6, FROM + 2));
        s.part("ink", 1, text("r:{},{},16,19", left + 8, FROM + 3), 0);
    }
    if (variant == 1) {                                         // a picture of the sea
        s.part("glass", 3, text("r:6,{},16,10", FROM + 3), 0).tone(4, text("r:6,{},16,3", FROM + 10));
        s.part("sea", 3, text("r:6,{},16,9", FROM + 13), 0).tone(4, text("k:7,{} 12,{}|k:14,{} 20,{}", FROM + 17, FROM + 17, FROM + 19, FROM + 19)).tone(2, text("r:6,{},16,2", FROM + 20));
        s.part("canvas", 5, text("p:14,{} 14,{} 9,{}|p:15,{} 15,{} 20,{}", FROM + 4, FROM + 12, FROM + 12, FROM + 6, FROM + 12, FROM + 12), 0);
        s.part("wood", 2, text("p:8,{} 21,{} 19,{} 10,{}", FROM + 13, FROM + 13, FROM + 16, FROM + 16), 0);
    } else if (variant) {                                       // portraits of a woman and a man
        stamp(s, 9, FROM + 4, variant == 2 ? "hair" : "grey", variant == 2 ? "....cddcc ...cddddcb ..bcd...ccb ..bc.....cb ..bc.....cb ..bc.....cb ..bc.....cb ..bbc...ccb ..bbc...cbb ..bb.....bb" : "....deed ...deeeed ...d....cd ...c.....c");
        stamp(s, 12, FROM + 6, "pale", ".deed.. deeedc. dbbdbbc deecddc deebcdc .debcc. ..dddc. ..cdc..");
        stamp(s, 9, FROM + 14, variant == 2 ? "violet" : "blue", "....c...b... .ccdd.cdcb.. cddddddcccb. cddcddcccbbb cddcddccbbbb cddcdddcbbbb", 0);
        s.dots("gold", 4, text("14,{} 15,{} 16,{}", FROM + 15, FROM + 16, FROM + 15));
        if (variant == 3)                                       // with a beard
            stamp(s, 12, FROM + 10, "grey", "d.d.dc dedddc .deddc ..ddc");
    }
    s.part("teal", 2, text("k:0,{} 31,{}", FROM + 19, FROM + 19), 0);
    return s;
}

Sprite arches(const Walls& w, int variant, bool royal) {
    Sprite s(TILE, FACE);
    s.part(w.ramp, 4, text("3,{}! 3,{} 8,{} 16,{} 24,{} 29,{} 29,{}!", TO, FROM + 14, FROM + 6, FROM + 1, FROM + 6, FROM + 14, TO), 0);
    s.part(w.ramp, 1, text("6,{}! 6,{} 10,{} 16,{} 22,{} 26,{} 26,{}!", TO, FROM + 15, FROM + 8, FROM + 4, FROM + 8, FROM + 15, TO), 0);
    auto crown = [&](int y, int half) {
        s.part("gold", 3, text("p:{},{} {},{} 16,{} {},{} {},{} {},{} {},{}", 16 - half, y, 16 - half / 2, y + 2, y - 2, 16 + half / 2, y + 2, 16 + half, y, 16 + half, y + half + 1, 16 - half, y + half + 1), 0).tone(4, text("k:{},{} {},{}|k:16,{} 16,{}", 16 - half, y, 16 - half, y + half, y - 2, y + 2));
    };
    if (variant == 1) {                                         // a cloth with the emblem of the queen or the king
        const char* dye = royal ? "blue" : "red";
        s.part(dye, 2, text("p:10,{} 22,{} 22,{} 16,{} 10,{}", FROM + 12, FROM + 12, TO - 8, TO - 3, TO - 8), 0).tone(3, text("p:10,{} 13,{} 13,{} 10,{}", FROM + 12, FROM + 12, TO - 6, TO - 8));
        if (royal)
            crown(FROM + 20, 5);
        else
            s.part("gold", 3, text("p:13,{} 19,{} 17,{} 17,{} 15,{} 15,{}", FROM + 18, FROM + 18, FROM + 24, FROM + 29, FROM + 29, FROM + 24), 0);
    } else if (variant == 2) {
        s.part(w.ramp, 3, text("r:8,{},16,4", TO - 8), 0);
        for (int x : {9, 14, 20})
            candle(s, x, TO - 14 + x % 3 * 2, 6 - x % 3 * 2);
    } else {                                                    // a statue without a face
        s.part(w.ramp, 3, text("11,{}! 12,{} 13,{} 16,{} 19,{} 20,{} 21,{}!", TO - 3, FROM + 24, FROM + 15, FROM + 11, FROM + 15, FROM + 24, TO - 3), 0).tone(4, text("p:11,{} 13,{} 15,{} 14,{}", TO - 3, FROM + 18, FROM + 12, TO - 3));
        s.part("ink", 0, text("e:16,{},2,2.4", FROM + 15), 0);
        if (royal)
            crown(FROM + 9, 3);
    }
    return s;
}

// Tall windows with slanted boards, through which the sound of the bells leaves the tower, and sometimes a rope.
Sprite louvres(const Walls& w, int variant) {
    Sprite s(TILE, FACE);
    constexpr int LOW = TO - 9;
    s.part("tree", 3, text("r:0,{},32,4", FROM), 0).tone(4, text("r:0,{},32,1", FROM)).tone(1, text("r:0,{},32,1", FROM + 4));
    s.part(w.ramp, 4, text("r:0,{},32,5", TO - 5), 0).tone(5, text("r:0,{},32,1", TO - 5)).tone(2, text("r:0,{},32,1|r:{},{},1,4", TO - 1, 7 + variant * 6, TO - 4));
    if (variant == 2) {                                         // the rope comes from the ceiling
        s.part("canvas", 3, text("l:16,{},1 16,{},1|e:16,{},2.4,3", FROM - 4, TO - 14, TO - 13), 0).tone(4, text("k:15,{} 15,{}", FROM - 4, TO - 16));
        return s;
    }
    s.part(w.ramp, 4, text("5,{}! 5,{} 9,{} 16,{} 23,{} 27,{} 27,{}!", LOW + 2, FROM + 17, FROM + 10, FROM + 6, FROM + 10, FROM + 17, LOW + 2)).tone(5, text("k:5,{} 5,{} 9,{} 15,{}", LOW, FROM + 17, FROM + 10, FROM + 7));
    Part night = s.part("blue", 2, text("8,{}! 8,{} 11,{} 16,{} 21,{} 24,{} 24,{}!", LOW, FROM + 18, FROM + 12, FROM + 9, FROM + 12, FROM + 18, LOW), 0);
    for (int y = FROM + 13; y < LOW; y += 5)
        night.tone(2, text("r:7,{},18,3", y), "tree").tone(3, text("r:7,{},18,1", y), "tree");
    return s;
}

Sprite pipes(int variant) {
    Sprite s(TILE, FACE);
    for (auto [y, wide, ramp] : {std::tuple(FROM + 3, 9, "rust"), std::tuple(FROM + 17, 6, "iron"), std::tuple(FROM + 31, 8, "rust")}) {
        s.part(ramp, 2, text("r:0,{},32,{}", y, wide), 0).tone(3, text("r:0,{},32,{}", y + 1, wide / 2)).tone(4, text("r:0,{},32,1", y + 1)).tone(0, text("r:0,{},32,1", y + wide));
        s.part("iron", 3, text("r:{},{},4,{}", 4 + variant * 6, y - 1, wide + 2), 0).tone(4, text("r:{},{},1,{}", 4 + variant * 6, y - 1, wide + 2));
    }
    if (variant == 1 || variant == 3)                           // a small door
        s.part("iron", 2, text("e:19,{},9,9", FROM + 22), 0).tone(3, text("e:18,{},7,7", FROM + 21)).tone(2, text("r:13,{},12,8", FROM + 18), "lava").tone(3, text("r:14,{},10,6", FROM + 20), "lava").tone(4, text("r:15,{},6,3", FROM + 22), "lava").tone(1, text("r:16,{},1,8|r:20,{},1,8", FROM + 18, FROM + 18), "iron");
    return s;
}

// A large pipe along the wall, outlets behind bars, and plants where water drips.
Sprite drains(const Walls& w, int variant) {
    Sprite s(TILE, FACE);
    constexpr int MAIN = FROM + 3, MOUTH = FROM + 29;
    if (variant % 2) {
        s.part(w.ramp, 4, text("e:16,{},12.5,12.5", MOUTH), 1).tone(5, text("e:16,{},12.5,12.5|-e:17,{},12.5,12.5", MOUTH, MOUTH + 1)).tone(2, text("k:16,{} 16,{}|k:4,{} 28,{}|k:7,{} 25,{}|k:25,{} 7,{}", MOUTH - 13, MOUTH + 12, MOUTH, MOUTH, MOUTH - 9, MOUTH + 9, MOUTH - 9, MOUTH + 9));
        s.part("ink", 0, text("e:16,{},9,9", MOUTH), 0);
        if (variant == 1) {                                     // water runs from this outlet
            s.part("teal", 3, text("p:9,{} 23,{} 22,{} 24,{} 8,{} 10,{}", MOUTH + 3, MOUTH + 3, MOUTH + 9, TO + 4, TO + 4, MOUTH + 9), 0).tone(4, text("r:11,{},2,{}|r:17,{},1,{}|r:20,{},2,{}", MOUTH + 4, TO - MOUTH, MOUTH + 6, TO - MOUTH - 3, MOUTH + 4, TO - MOUTH)).tone(5, text("r:9,{},14,1", MOUTH + 3));
            s.part("teal", 4, text("e:16,{},11,2.6", TO + 2), 0).tone(5, text("e:15,{},7,1.4", TO + 2));
        }
        s.part("rust", 3, text("r:11,{},2,15|r:15,{},2,17|r:19,{},2,15", MOUTH - 7, MOUTH - 8, MOUTH - 7), 0).tone(4, text("r:11,{},1,15|r:15,{},1,17|r:19,{},1,15", MOUTH - 7, MOUTH - 8, MOUTH - 7));
    } else
        s.part(w.growth, 2, text("l:{},{},2.4 {},{},.8|l:{},{},1.8 {},{},.6", 9 + variant * 5, MAIN + 9, 8 + variant * 5, MAIN + 24, 15 + variant * 4, MAIN + 9, 15 + variant * 4, MAIN + 17), 0).tone(3, text("l:{},{},1 {},{},.6", 8 + variant * 5, MAIN + 9, 8 + variant * 5, MAIN + 20));
    s.part("rust", 2, text("r:0,{},32,8", MAIN), 0).tone(3, text("r:0,{},32,4", MAIN + 1)).tone(4, text("r:0,{},32,1", MAIN + 1)).tone(0, text("r:0,{},32,1", MAIN + 8));
    s.part("iron", 2, text("r:{},{},5,10", 3 + variant * 7, MAIN - 1), 0).tone(3, text("r:{},{},2,10", 3 + variant * 7, MAIN - 1));
    return s;
}

// A rail with hooks: a rope, a coat, a lantern.
Sprite hooks(int variant) {
    Sprite s(TILE, FACE);
    constexpr int RAIL = FROM + 7;
    s.part("tree", 3, text("r:0,{},32,4", RAIL), 0).tone(4, text("r:0,{},32,1", RAIL)).tone(1, text("r:0,{},32,1", RAIL + 4));
    s.part("tree", 2, text("r:0,{},32,7", TO - 7), 0).tone(3, text("r:0,{},32,2", TO - 7)).tone(1, text("r:0,{},32,1|r:{},{},1,6", TO - 1, 9 + variant * 5, TO - 6));
    s.part("bronze", 3, text("r:15,{},2,3", RAIL + 1), 0);
    if (variant == 0) {
        s.part("canvas", 2, text("e:16,{},7,12|-e:16,{},3,8", RAIL + 15, RAIL + 15), 1).tone(3, text("e:15,{},6,11|-e:15.6,{},4.4,9.4", RAIL + 15, RAIL + 15)).tone(4, text("k:10,{} 10,{}|k:12,{} 11,{}", RAIL + 9, RAIL + 18, RAIL + 6, RAIL + 8));
        s.part("canvas", 4, text("r:13,{},6,2", RAIL + 5), 0);
    } else if (variant == 2) {                                  // an oar on two pegs
        s.part("wood", 2, text("l:1,{},.9 22,{},.9 30,{},2", RAIL + 7, RAIL + 7, RAIL + 7), 1).tone(3, text("k:1,{} 29,{}", RAIL + 6, RAIL + 6));
        s.part("iron", 2, text("r:5,{},2,4|r:18,{},2,4", RAIL + 5, RAIL + 5), 0);
    } else if (variant == 1) {
        s.part("iron", 2, text("k:16,{} 16,{}|r:12,{},9,13", RAIL + 3, RAIL + 8, RAIL + 9), 1).tone(3, text("r:12,{},9,2", RAIL + 9));
        s.part("fire", 4, text("r:14,{},5,8", RAIL + 12), 0).tone(5, text("r:15,{},3,4", RAIL + 14));
    }
    return s;                                                   // empty hooks
}

Sprite lining_of(const Walls& w, int variant) {
    switch (w.lining) {
        case Lining::BOOKS: return books(variant);
        case Lining::SKULLS: return skulls(w, variant);
        case Lining::TAGS: return tag_rows(variant);
        case Lining::ICE: return ice_blocks(variant);
        case Lining::PANELS: return panels(variant);
        case Lining::ARCHES: return arches(w, variant, false);
        case Lining::THRONES: return arches(w, variant, true);
        case Lining::LOUVRES: return louvres(w, variant);
        case Lining::PIPES: return pipes(variant);
        case Lining::HOOKS: return hooks(variant);
        case Lining::DRAINS: return drains(w, variant);
        default: return graves(w, variant);
    }
}

}

void line_wall(Sprite& face, const Walls& w, bool lower, int variant) {
    Sprite lining = lining_of(w, variant);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (Tone t = lining.get(x, lower ? TILE + y : y); !t.clear())
                face.set(x, y, t);
}

}
