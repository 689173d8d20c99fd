#include "art/pictures/tiles/props.h"

// The lane at the foot of the wall that carries a town. It is so far below that only its lit places are visible.
namespace land {

Picture paint_lane(const Land& l, Picture cobbles) {
    const char* fire = l.works ? "lava" : "fire";
    const double x = cobbles.width() / 2.0, y = 19;
    for (int py = 0; py < cobbles.height(); py++)
        for (int px = 0; px < cobbles.width(); px++)
            if (const double near = 1 - std::hypot((px + .5 - x) / 30, (py + .5 - y) / 12); near > 0)
                cobbles.set(px, py, mix(cobbles.get(px, py), tone(fire, 3).colour(), std::ceil(near * 5) / 5 * .4));
    Sprite watchman(cobbles.width(), cobbles.height());
    watchman.part("ink", 1, "r:45,14,3,6|r:46,13,1,1", 0);
    watchman.part(fire, 5, "r:49,16,1,2", 0);
    cobbles.put(watchman, 0, 0);
    return cobbles;
}

}
