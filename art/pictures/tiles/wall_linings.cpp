#include "art/pictures/tiles/land.h"

// What some halls have before their masonry, from the coping down to the foot.
namespace land {
namespace {

constexpr int FACE = 2 * TILE, FROM = 11, TO = 59;              // px below the edge

// Shelves up to the ceiling. Whoever took a book has put it back somewhere else.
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
            if (gap && dice.chance(.3)) {                       // one that leans where its neighbours are missing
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

// One of the watch behind each slab. Those who have nobody any more have no slab either.
Sprite graves(const Walls& w, int variant) {
    Sprite s(TILE, FACE);
    constexpr int TOP = 15, LOW = 52;
    s.part(w.ramp, 3, text("r:4,{},24,{}", TOP, LOW - TOP), 0).tone(4, text("r:4,{},24,1|r:4,{},1,{}", TOP, TOP, LOW - TOP)).tone(1, text("r:27,{},1,{}|r:4,{},24,1", TOP, LOW - TOP, LOW - 1));
    if (variant % 2) {                                          // closed: his number, and a ring to pull
        s.part(w.ramp, 2, text("r:7,{},18,{}", TOP + 3, LOW - TOP - 7), 0).tone(1, text("k:11,{} 11,{}|k:14,{} 14,{}|k:18,{} 21,{} 18,{} 21,{}", TOP + 9, TOP + 16, TOP + 9, TOP + 16, TOP + 9, TOP + 9, TOP + 16, TOP + 16));
        s.part("bronze", 3, text("e:16,{},3,3|-e:16,{},1.8,1.8", TOP + 24, TOP + 24), 0);
        return s;
    }
    s.part("ink", 0, text("7,{}! 7,{} 11,{} 16,{} 21,{} 25,{} 25,{}!", LOW - 4, TOP + 10, TOP + 4, TOP + 3, TOP + 4, TOP + 10, LOW - 4), 0);
    stamp(s, 9, LOW - 11, "bone", ".def.. deeee. daeab. deddc. .cacb. .dcdb.", -1);
    s.part("iron", 2, text("16,{}! 16,{} 20,{} 24,{} 24,{}!", LOW - 5, LOW - 12, LOW - 15, LOW - 12, LOW - 5), 0).tone(3, text("r:16,{},2,8", LOW - 13)).tone(0, text("r:18,{},5,1", LOW - 10));
    if (variant == 2) {                                         // somebody was here tonight
        s.part("canvas", 4, text("r:12,{},2,6", TOP + 15), 0);
        s.part("wood", 2, text("r:9,{},14,2", TOP + 21), 0);
        s.dots("fire", 5, text("12,{} 12,{}", TOP + 12, TOP + 13));
        s.dots("fire", 3, text("13,{} 13,{}", TOP + 13, TOP + 14));
    }
    return s;
}

}

void line_wall(Sprite& face, const Walls& w, bool lower, int variant) {
    Sprite lining = w.lining == Lining::BOOKS ? books(variant) : graves(w, variant);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            if (Tone t = lining.get(x, lower ? TILE + y : y); !t.clear())
                face.set(x, y, t);
}

}
