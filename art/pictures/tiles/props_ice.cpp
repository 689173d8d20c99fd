// Props on the ice.

#include "art/pictures/tiles/props.h"

using namespace land;

// A fishing hole with a taut line and a hat beside it.
PROP(fishing_hole) {
    Sprite s(52, 36);
    s.part("snow", 4, "e:21,28,18,7.4|e:8,27,5,3|e:34,30,5,3.4", 0).tone(5, "l:5,25,1.4 14,21,1.6 26,21,1.4").tone(2, "l:8,33,1.4 22,35,1.6 35,32,1.2");
    s.part("ice", 3, "e:21,27.6,14,5.2", 0);
    s.part("sea", 0, "e:21,28.2,13,4.4", 0).tone(2, "k:12,28 17,28|k:24,30 29,30");
    s.part("wood", 2, "l:44,33,1 43,21,1|k:41,19 43,22 45,19", 0);
    s.part("wood", 4, "l:51,27,1.2 38,15,1 26,7,.8 19,6,.6", 0);
    s.part("bone", 4, "k:19,6 19,28", 0);
    s.form("fur", 3, "e:28,27,4.6,1.8|e:28,25.4,2.8,2.2", 2).tone(4, "r:26,24,3,1");
    return on_ground(finished(s), 44, 33, 5, 2);
}

// A skeleton in the ice.
PROP(frozen_guest) {
    constexpr int W = 106, H = 78;
    Sprite s(W, H);
    s.turn(-66, 0, 0, 46, 45);
    auto bone = [&](const char* shapes) { s.part("bone", 4, shapes, 0); };
    bone("l:-4,12,1.5 -7,22,1.2 -6,33,1.2|l:4,12,1.5 9,20,1.2 6,31,1.2|l:-6,33,1.2 -9,35,1.2|l:6,31,1.2 10,33,1.2");                       // legs
    // One hand is raised.
    bone("l:-8,-14,1.4 -14,-5,1.1 -9,4,1.1|l:8,-14,1.4 15,-20,1.1 17,-31,1.1|l:17,-31,.8 14,-35,.7|l:17,-31,.8 17,-36,.7|l:17,-31,.8 20,-35,.7");
    bone("l:0,-16,1.3 0,10,1.3|l:-8,-15,1 8,-15,1|l:-6,9,1.8 0,12,1.6 6,9,1.8");
    for (int i = 0; i < 4; i++)
        bone(text("l:{},{},.7 {},{},.9 0,{},.7 {},{},.9 {},{},.7", i - 8, -9 + i * 3.6, i - 6, -12 + i * 3.6, -12 + i * 3.6, 6 - i, -12 + i * 3.6, 8 - i, -9 + i * 3.6).c_str());
    bone("e:0,-25,6.4,6.6|r:-3.6,-20,7.2,4");
    s.part("ink", 0, "e:-2.6,-25,1.9,2.1|e:2.6,-25,1.9,2.1|e:0,-21.4,.8,1", 0);
    s.straight();
    Picture p(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double out = std::hypot((x - 46) / 45.0, (y - 45) / 32.0) + .3 * (hills(x / 9.0, y / 7.0, 64, 5) - .5) + .14 * (ordered(x, y) - .5);
            const Colour deep = tone("ice", out < .66 ? 1 : 2).colour();
            if (const Tone t = s.get(x, y); !t.clear())
                p.set(x, y, mix(t.colour(), deep, .3));
            else if (out < .78)
                p.set(x, y, deep);
        }
    Sprite cracks(W, H);
    cracks.part("ice", 5, "k:66,24 58,34 61,43 52,52|k:58,34 44,30 36,21|k:61,43 74,48|k:52,52 55,64", 0);
    p.put(cracks, 0, 0);
    return p;
}
