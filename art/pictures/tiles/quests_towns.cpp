// Buildings that appear in towns as the story goes on.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

Picture bellows_frame(bool pumping) {
    Sprite s(88, 72);
    for (int x : {6, 76})
        s.part("wood", 2, text("r:{},8,5,63", x)).tone(3, text("r:{},8,2,63", x));
    s.part("wood", 3, "r:3,6,82,6").tone(4, "r:3,6,82,2");
    s.part("rust", 2, "e:66,38,13,13|-e:66,38,9,9").tone(3, "p:50,22 72,22 50,50");
    for (int i = 0; i < 4; i++) {
        s.turn(i * 45 + (pumping ? 22 : 0), 66, 38, 66, 38);
        s.part("wood", 3, "r:65,27,2,22", 0);
    }
    s.straight();
    double top = pumping ? 40 : 28;
    s.part("wood", 3, text("p:14,{} 50,{} 50,{} 14,{}", top, top + 4, top + 8, top + 4)).tone(4, text("k:14,{} 49,{}", top, top + 4));
    int folds = pumping ? 3 : 5;
    for (int i = 0; i < folds; i++) {
        double y = top + 5 + i * (58 - top - 5) / folds, h = (58 - top - 5) / folds;
        s.part("leath", i % 2 ? 2 : 3, text("p:{},{} {},{} {},{} {},{}", 15 - i % 2 * 2, y, 49 + i % 2 * 2, y + 1, 49 + i % 2 * 2, y + h + 1, 15 - i % 2 * 2, y + h), 0).tone(i % 2 ? 3 : 4, text("r:14,{},20,1", y));
    }
    s.part("wood", 3, "r:12,57,40,6").tone(4, "r:12,57,40,1.4");
    s.part("iron", 2, "p:50,58 62,60 62,63 50,63").tone(3, "k:50,58 61,60");
    s.part("iron", 2, text("l:32,{},1 52,20,.9 66,30,.9", top + 2));
    return finished(s);
}

Picture lift_cage() {
    Sprite s(40, 46);
    s.part("ink", 0, "r:5,10,30,30", 0);
    s.part("wood", 3, "r:3,38,34,6").tone(4, "r:3,38,34,1.6");
    s.part("iron", 2, "r:3,8,34,3|p:20,0 26,8 14,8").tone(3, "r:3,8,18,1.2");
    for (int x = 4; x < 37; x += 8)
        s.part("iron", x < 18 ? 3 : 2, text("r:{},11,1.8,27", x));
    s.part("iron", 2, "r:3,24,34,1.6", 0);
    return finished(s);
}

Picture bell_frame() {
    Sprite s(72, 84);
    for (double side : {-1.0, 1.0})
        s.part("wood", side < 0 ? 3 : 2, text("l:{},82,2.6 {},10,2.4|l:{},82,2 {},30,1.8", 36 + side * 32, 36 + side * 26, 36 + side * 20, 36 + side * 27)).tone(side < 0 ? 4 : 3, text("l:{},82,1 {},10,.9", 35 + side * 32, 35 + side * 26));
    s.part("wood", 3, "r:4,6,64,7").tone(4, "r:4,6,64,2").tone(1, "d:10,10 24,10 48,10 61,10");
    s.part("iron", 2, "r:32,4,8,12").tone(3, "r:32,4,3,12");
    return finished(s);
}

Picture great_bell() {
    Sprite s(48, 54);
    s.part("bronze", 3, "3,50! 7,42 9,24 13,10 24,5 35,10 39,24 41,42 45,50!").tone(4, "4,50! 8,42 10,24 14,11 22,6 18,20 16,50!").tone(5, "k:12,20 11,36|k:15,11 13,16").tone(2, "p:32,8 40,22 46,51 34,51").tone(1, "k:8,41 40,41|k:9,26 38,26").tone(2, "k:14,33 18,30 22,33 26,30 30,33 34,30");
    s.part("iron", 2, "r:21,0,6,7|e:24,51,3.4,2.6").tone(3, "r:21,0,2,7");
    return finished(s);
}

Picture firewood() {
    Sprite s(32, 20);
    s.part("coal", 1, "e:16,16,13,3.4", 0);
    s.part("tree", 2, "l:5,16,2 26,11,1.8|l:27,16,2 6,11,1.8|l:16,18,1.8 16,8,1.6").tone(3, "k:6,15 25,10|k:26,15 7,10").tone(3, "d:11,13 20,13 16,11 14,12", "ember");
    return finished(s);
}

}

PICTURES {
    add_picture("assets/quest/bellows_frame.png", 0, 0, [] { return bellows_frame(false); });
    add_picture("assets/quest/bellows_frame_on.png", 0, 0, [] { return bellows_frame(true); });
    add_picture("assets/quest/lift_cage.png", 0, 0, lift_cage);
    add_picture("assets/quest/bell_frame.png", 0, 0, bell_frame);
    add_picture("assets/quest/great_bell.png", 0, 0, great_bell);
    add_picture("assets/quest/firewood.png", 0, 0, firewood);
    add_picture("assets/quest/town_signpost.png", 0, 0, [] { return paint_prop("signpost", {}); });
}

// A pipe that repeats along a strip 12 px high.
PICTURE("assets/quest/steam_pipe.png", 24, 12) {
    Sprite s(24, 12);
    for (int x = 0; x < 24; x++)
        for (int y = 1; y < 11; y++)
            s.set(x, y, tone("iron", y == 1 || y == 10 ? 0 : x < 4 ? (y < 5 ? 4 : 2) : y < 4 ? 3 : y < 7 ? 2 : 1));
    s.dots("iron", 5, "1,3 1,8");
    return s;
}
