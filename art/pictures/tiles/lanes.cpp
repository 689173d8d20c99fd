#include "art/pictures/tiles/props.h"

// The lane at the foot of the wall that holds up a town: three cells of it, far below, where somebody has a light.
namespace land {

static void glow(Picture& p, const char* fire, double x, double y, double rx, double ry) {
    for (int py = 0; py < p.height(); py++)
        for (int px = 0; px < p.width(); px++)
            if (const double near = 1 - std::hypot((px + .5 - x) / rx, (py + .5 - y) / ry); near > 0)
                p.set(px, py, mix(p.get(px, py), tone(fire, 3).colour(), std::ceil(near * 5) / 5 * .5));
}

Picture paint_lane(const Land& l, Picture cobbles, bool stall) {
    const char* fire = l.works ? "lava" : "fire";
    const int w = cobbles.width();
    glow(cobbles, fire, w / 2.0, 20, w / 2.0, 17);
    Sprite s(w, TILE);
    if (stall) {                                            // soup, and a cloth over it
        s.form("wood", 3, "r:34,17,28,9", 2);
        s.part("ink", 1, "r:34,15,28,3", 0).tone(4, "r:38,15,9,2|r:50,15,8,2", fire);
        s.part("wood", 2, "r:33,8,2,18|r:61,8,2,18", 0);
        Part cloth = s.part("red", 3, "p:34,2 62,2 66,11 30,11");
        for (int i = 0; i < 5; i++)
            cloth.tone(4, text("p:{},2 {},2 {},11 {},11", 34 + i * 5.6, 36.8 + i * 5.6, 33.6 + i * 7.2, 30 + i * 7.2), "canvas");
        cloth.rim(1, "d");
        s.form("iron", 2, "e:48,21,5,4", 2).tone(4, "e:48,19,3.6,1.4", fire);
        s.form("wood", 3, "r:70,18,8,8", 2).tone(1, "k:70,22 77,22");
        s.form("leath", 3, "e:22,24,5,4", 2);
    } else {                                                // a lamp, and whoever waits below it with a cart
        s.part("iron", 3, "r:47,8,2,19|r:45,26,6,2", 0);
        s.part("iron", 2, "p:43,3 48,0 53,3|r:44,9,8,1", 0);
        s.part(fire, 5, "r:45,3,6,6", 0);
        s.form("wood", 3, "p:62,16 84,16 81,23 65,23", 2).tone(4, "r:64,15,18,2", "canvas");
        s.form("wood", 2, "e:69,25,4,4|-e:69,25,1.6,1.6", 2);
        s.form("wood", 3, "l:84,17,1 92,21,1", 1);
        s.form("blue", 3, "28,27! 29,18 32,14 35,18 36,27!", 3).tone(3, "e:32,16,2,2", "skin");
    }
    cobbles.put(s.outline(), 0, 0);
    return cobbles;
}

}
