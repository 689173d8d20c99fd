// Wrecks and huts that people can enter, as the parts of a ring of walls. The game cuts them into quarter tiles of 16
// px.

#include <algorithm>

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// The parts of a wall, after an empty one: outer side up, outer side left, outer corner, door sill, inner part. Two
// round logs lie on top of the wall, and the outer one can be covered with snow. Its inner side is in shadow, which
// shows its height. Below the parts is the floor, 6 x 4 cells of planks of different lengths.
Picture wall_ring(std::string_view ramp, std::string_view floor) {
    constexpr int WIDE = 96, PLANK = 8;
    Sprite s(WIDE, 80);
    auto cell = [&](int column, auto at) {
        for (int y = 0; y < 16; y++)
            for (int x = 0; x < 16; x++)
                s.set(column * 16 + x, y, at(x, y));
    };
    auto board = [&](int x, int y) { return tone(floor, y % 8 == 7 ? 1 : y % 8 == 0 ? 3 : grain(x / 5, y, 3) > .8 ? 1 : 2); };
    auto beam = [&](int depth, int along) {
        constexpr int ROUND[] = {0, 3, 5, 4, 4, 3, 2, 1};
        return tone(ramp, std::max(ROUND[depth % 8] - (depth > 7) - (grain(along / 4, depth, 6) > .8), 0));
    };
    for (int y = 16; y < 80; y++)
        for (int x = 0; x < WIDE; x++) {
            int row = y / PLANK, down = y % PLANK, from = int(grain(row, 1, 4) * WIDE), half = 38 + int(grain(row, 2, 4) * 20);
            int at = (x - from + WIDE) % WIDE, plank = at >= half, end = plank ? at - half : at;
            bool old = grain(row, plank, 12) > .7, vein = down > 1 && down < 6 && grain((x + row * 5) / 9, y, 3) > .88;
            bool nail = end == 2 && (down == 2 || down == 5);
            s.set(x, y, tone(floor, (down == PLANK - 1 || end == 0 || nail || (vein && !old) ? 1 : 2 - (old && vein))));
        }
    cell(1, [&](int x, int y) { return beam(y, x); });
    cell(2, [&](int x, int y) { return beam(x, y); });
    cell(3, [&](int x, int y) { return beam(std::min(x, y), std::max(x, y)); });
    cell(4, [&](int x, int y) { return board(x, y).lighter(y % 8 == 7 ? 0 : 1); });
    cell(5, [&](int x, int y) { return y == 15 ? tone("ink", 0) : tone(ramp, x % 8 == 7 ? 0 : y < 11 && grain(x / 2, y / 5, 5) > .4 ? 2 : 1); });
    return s;
}

// The same parts for a sunken ship of which only the rail sticks out. The ends of the ribs surround the hold, and the
// planks of the far side are visible from inside. There is sand on the floor.
Picture sunk_hold() {
    constexpr int RIBS = 16, RAIL = 3, HOLD = 10;  // px from the outer edge; the floor beside the rail is in its shadow
    Picture p = wall_ring("tree", "wood");
    auto rib = [](int along, int dark) { return tone("wood", along % RIBS == 5 ? 5 - dark : along % RIBS == 9 ? 2 - dark : 4 - dark).colour(); };
    auto is_rib = [](int along) { return along % RIBS >= 5 && along % RIBS <= 9; };
    auto side = [&](int x, int y, double depth, int along) {
        if (depth < RAIL)
            p.set(x, y, {14, 12, 28, uint8_t(std::clamp(depth, 0.0, 2.0) * 60)});
        else if (depth < HOLD)
            p.set(x, y, tone("wood", depth < RAIL + 1 || depth > HOLD - 1 ? 1 : depth < RAIL + 2.5 || grain(along / 5, int(depth), 6) > .8 ? 5 : 4).colour());
        else
            p.set(x, y, is_rib(along) ? rib(along, 0) : tone("teal", depth < HOLD + 2 ? 0 : 1).colour());
    };
    for (int y = 0; y < 16; y++)
        for (int x = 0; x < 16; x++) {
            side(16 + x, y, y, x);
            side(32 + x, y, x, y);
            side(48 + x, y, 16 - std::hypot(15.5 - x, 15.5 - y), 0);
            p.set(80 + x, y, is_rib(x) ? rib(x, y > 12) : tone(y > 13 ? "ink" : "wood", y > 13 || y % 5 == 4 ? 0 : y % 5 ? 1 : 2).colour());
        }
    for (int y = 16; y < 80; y++)
        for (int x = 0; x < 96; x++)
            if (const double sand = 1 - std::hypot((x - 62) / 30.0, (y - 52) / 11.0) + .5 * (hills(x / 12.0, y / 7.0, 64, 12) - .5); sand > 0)
                p.set(x, y, tone("strand", sand < .1 ? 1 : sand > .5 && ordered(x, y) < .5 ? 3 : 2).colour());
    return p;
}

}

PICTURE("assets/tiles/shared/cabin.png", 96, 80) { return sunk_hold(); }
// Only the floor; the walls are in shelter_room.cpp.
PICTURE("assets/tiles/shared/shelter.png", 96, 80) {
    Picture p = wall_ring("wood", "wood");
    for (int y = 0; y < 16; y++)
        for (int x = 0; x < p.width(); x++)
            p.set(x, y, {});
    return p;
}
