#include "art/painter/bake.h"

using namespace painter;

// Drawn in shapes, part by part: best for things, weapons, frames and large bodies.
PICTURE("assets/examples/crate.png", 26, 28) {
    Sprite s(26, 28);
    s.part("wood", 4, "r:1,2,24,8", 0)
        .tone(3, "k:1,4 25,4|k:1,7 25,7")
        .tone(5, "k:2,2 12,2|k:3,5 9,5")
        .tone(2, "d:9,3 17,5 17,6");
    Part front = s.part("wood", 3, "r:1,10,24,17", 0);
    front.tone(2, "k:1,15 25,15|k:1,20 25,20")
        .tone(2, "l:4,25,1.6 22,12,1.6")
        .tone(4, "l:4,24,1.4 21.6,11.4,1.4")
        .tone(3, "l:4.4,24.8,.9 22,12.2,.9");
    for (auto [x, level] : {std::pair(1, 4), std::pair(21, 3)})
        front.tone(level, text("r:{},10,4,17", x)).tone(2, text("k:{},10 {},27", x + 3, x + 3));
    front.tone(4, "r:1,10,24,2").tone(2, "k:1,12 25,12").tone(3, "r:1,24.6,24,3").tone(1, "k:1,26 25,26|k:1,24 25,24").tone(5, "k:1,10 16,10");
    for (int x : {1, 21})
        for (int y : {10, 23})
            s.part("iron", 2, text("r:{},{},4,4", x, y), 0)
                .tone(3, text("r:{},{},3,1|r:{},{},1,3", x, y, x, y))
                .tone(5, text("d:{},{}", x + 1, y + 1))
                .tone(1, text("d:{},{} {},{} {},{}", x + 3, y + 3, x + 2, y + 3, x + 3, y + 2));
    return s.outline();
}
