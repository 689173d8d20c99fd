#include "art/pictures/tiles/stages/stage.h"

#include <algorithm>

namespace stage {

Sprite depths(int seed) {
    Sprite s(256, 256);
    for (int i = 0; i < 256 * 256; i++)
        s.set(i % 256, i / 256, tone("void", hills(i % 256 / 32.0, i / 256 / 16.0, 8, seed) > .62));
    return s;
}

Stage::Stage(std::string name, int wide, int high)
    : name(std::move(name)), wide(wide), high(high), art(wide * TILE, high * TILE) {}

void Stage::lay(const Ground& ground, const Here& here) {
    std::vector<Sprite> tiles;
    for (int i = 0; i < 8; i++)
        tiles.push_back(ground_tile(ground, i));
    static constexpr int OFTEN[] = {0, 0, 0, 1, 1, 1, 2, 2, 3, 4, 4, 5, 6, 7};
    Mask mask(art.width(), art.height());
    each([&](int x, int y) { mask.set(x, y, here(x, y)); });
    bool turf = ground.floor == Floor::TURF;            // turf is a little higher than the ground around it
    each([&](int x, int y) {
        if (mask.at(x, y)) {
            Tone t = tiles[OFTEN[int(grain(x / TILE, y / TILE, 5) * 14)]].get(x % TILE, y % TILE);
            art.set(x, y, t.lighter(turf && !mask.at(x, y - 1) && t.level < 4));
        } else if (turf && mask.at(x, y - 1)) {
            art.set(x, y, tone(ground.ramp, 1));
        } else if (turf && mask.at(x, y - 2)) {
            art.set(x, y, art.get(x, y).darker(1));
        }
    });
}

// Returns the tone of a cliff: wide buttresses made of slabs, with ledges that catch the light.
static int rock(int x, int y, int level) {
    double bend = 10 * drift(x, y, 26, 18, 31) - 5;
    Lump buttress = lump(x + bend, y + 500, 74, 150, 33), slab = lump(x + bend, y + bend * 1.4, 15, 27, 34);
    level += (buttress.lit > .3) - (buttress.lit < -.35) - (buttress.gap < 3);
    if (slab.gap < .9 + grain(x / 3, y / 4, 35) * .8)
        return std::max(0, level - 2);
    return level + (slab.lit > .42) - (slab.lit < -.42) + (grain(slab.id, 1) > .75) - (grain(slab.id, 2) > .75) + (drift(x, y, 60, 17, 32) > .74);
}

void Stage::drop(const Area& area, std::string_view ramp, int high) {
    each([&](int x, int y) {
        int down = area.under(x, y);
        if (down && down <= high)
            art.set(x, y, tone(ramp, down < 3 ? 4 : rock(x, y, 3) - down * 4 / high));
    });
}

void Stage::rise(const Area& area, std::string_view ramp, int high, const Walls& beyond) {
    walls(area, beyond);
    each([&](int x, int y) {
        // Distances from the foot of the cliff and from its upper edge, in px.
        int up = area.over(x, y), down = high + int(6 * drift(x, 0, 13, 1, 36)) - up;
        if (!up || down < 0)
            return;
        int hang = int(beyond.wild * (2 + 9 * drift(x, 0, 7, 1, 37)) * drift(x, 0, 40, 1, 38));
        if (down < hang)
            art.set(x, y, tone(beyond.growth, hang - down < 2 ? 2 : 4 - down / 4));
        else
            art.set(x, y, tone(ramp, down < 2 ? 5 : down < 4 ? 4 : rock(x, y, 3) - (up < 16) - (up < 5)));
    });
}

void Stage::walls(const Area& area, const Walls& walls) {
    constexpr int HIGH = 2 * TILE;
    std::vector<Sprite> faces, tops;
    for (int i = 0; i < 8; i++) {
        tops.push_back(wall_top(walls, 15, i + 2));
        faces.push_back(wall_face(walls, i % 2, FaceEnd::MIDDLE, i / 2));
    }
    each([&](int x, int y) {
        int up = area.over(x, y);
        if (up && up <= HIGH)
            art.set(x, y, faces[size_t(grain(x / TILE, 7, 3) * 4) * 2 + (up <= TILE)].get(x % TILE, (HIGH - up) % TILE));
        else if (!area.has(x, y))
            art.set(x, y, tops[size_t(grain(x / TILE, y / TILE, 6) * 8)].get(x % TILE, y % TILE));
    });
}

void Stage::wood(std::string_view tree, const Area& clearing, const Here& here) {
    Picture one = paint_prop(tree, land), other = one.flipped();
    Dice dice(wide);
    for (int y = 40; y < art.height(); y += 20)
        for (int x = 0; x < art.width(); x += one.width() * 3 / 4) {
            int at = x + dice.between(-14, 14), foot = y + dice.between(-8, 8), before = clearing.under(at, foot);
            bool turned = dice.chance(.5);
            if (here(at, foot) && (!before || before > one.height() + 6))
                stand(turned ? other : one, at, foot);
        }
}

void Stage::stand(const Picture& thing, double x, double y, bool flip, int shadow) {
    things.push_back({flip ? thing.flipped() : thing, int(x), int(y), shadow < 0 ? thing.width() * 2 / 5 : shadow});
}

}
