// A town from above and from the south: houses for every piece of ground of so many cells, from which the game
// lays the quarters round its streets, and the courts one looks into and never gets to.

#include <algorithm>
#include <cmath>

#include "art/pictures/tiles/props.h"

namespace land {
namespace {

constexpr int WIDEST = 4, DEEPEST = 4, LOOKS = 4;       // cells of a house; pictures of each size
constexpr int HEAD = 14;                                // px over each, for chimneys that stand out against what is behind
constexpr int STREETS = 8;                              // pictures of a street, a cell each

// px of its front: one storey with a door through which the hero could walk, or two.
constexpr int STOREY = 37;
int front_of(int high) { return high > 3 * TILE ? 2 * STOREY - 8 : high > TILE ? STOREY : 9; }

enum class Roof { ACROSS, GABLE, HIPPED, TERRACE, FALLEN, TOWER, GARDEN };

// Slates lie in rows: `along` the eaves and `down` from the ridge.
Tone slate(const char* ramp, int level, int along, int down, int seed) {
    int row = down / 5, at = along + row % 2 * 4 + 64;
    double luck = grain(at / 8, row, seed);
    bool seam = down % 5 == 4 ? grain(at / 24, row, seed + 3) > .2 : at % 8 == 7 && luck > .6;
    return tone(ramp, std::clamp(level - seam + (!seam && luck > .94) - (!seam && luck < .05), 0, 5));
}

struct House {
    const Walls& walls;
    const char* ramp;                                   // of its roof
    bool works;                                         // somebody does by night, and has a fire for it
    Dice& dice;
    Sprite s;
    int wide, high, eaves, seed;                        // what is painted begins below the head

    House(const Walls& w, const char* ramp, bool works, int wide, int high, Dice& dice)
        : walls(w), ramp(ramp), works(works), dice(dice), s(wide, high + HEAD), wide(wide), high(high), eaves(high - front_of(high)), seed(int(dice.next() % 1000)) { s.turn(0, 0, 0, 0, HEAD); }

    void set(int x, int y, Tone t) { s.set(x, y + HEAD, t); }
    Tone get(int x, int y) const { return s.get(x, y + HEAD); }

    void front(int x, int y) {
        int down = y - eaves, post = (x + 3) % 24;
        bool beam = post < 2 || down == 4 || (high > TILE && y == high - 5);
        set(x, y, y >= high - 2 ? tone("ink", 0) : down < 4 ? tone(beam ? "wood" : walls.ramp, down < 2 ? 0 : 1) : beam ? tone("wood", post == 0 || down == 4 ? 3 : 2) : tone(walls.ramp, x > wide - 6 ? 2 : grain(x / 4, y / 3, seed) > .85 ? 4 : 3));
    }
    void window(int x, int y, int w, int h, bool lit) {
        s.part("wood", 1, text("r:{},{},{},{}", x - 1, y - 1, w + 2, h + 2), 0);
        s.part(lit ? works ? "lava" : "fire" : "ink", lit ? 4 : 0, text("r:{},{},{},{}", x, y, w, h), 0).tone(lit ? 3 : 1, text("r:{},{},{},1", x, y, w));
        s.part("wood", 1, text("r:{},{},1,{}", x + w / 2, y, h), 0);
    }
    void door(int x) {
        const int top = high - 29;
        s.part(walls.ramp, 4, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x - 2, high, x - 2, top + 3, x + 2, top - 1, x + 13, top - 1, x + 17, top + 3, x + 17, high), 0);
        s.part("wood", 3, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x, high - 1, x, top + 4, x + 3, top + 1, x + 12, top + 1, x + 15, top + 4, x + 15, high - 1), 0).tone(2, text("r:{},{},1,28|r:{},{},1,28|r:{},{},3,28", x + 4, top, x + 8, top, x + 12, top)).tone(1, text("r:{},{},15,1|r:{},{},15,1", x, top + 8, x, top + 21));
        s.dots("bronze", 4, text("{},{} {},{}", x + 11, top + 15, x + 11, top + 16));
    }
    void windows() {
        if (high <= TILE)
            return;
        const int way = wide / 24 > 1 ? int(dice.next() % unsigned(wide / 24)) : -1;           // where its door is
        for (int storey = eaves; storey + 30 < high; storey += STOREY - 8)
            for (int i = 0, x = 6; x + 13 < wide; x += 24, i++)
                if (i == way && storey + STOREY >= high)
                    door(x - 1);
                else if (dice.chance(.85))
                    window(x, storey + 8, 11, 14, dice.chance(works ? .6 : .4));
    }

    // A ridge from left to right that sags with age; little is seen of the far slope.
    void across() {
        const int ridge = std::clamp(eaves / 6, 4, 10);
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++) {
                int top = ridge + int(1.7 * std::sin(M_PI * x / wide));
                if (y >= eaves)
                    front(x, y);
                else if (y < top)
                    set(x, y, slate(ramp, 1, x, (top - y) * 2, seed));
                else if (y < top + 2)
                    set(x, y, tone(ramp, y > top ? 3 : x % 7 == 6 ? 3 : 5));
                else if (x < 2 || x >= wide - 2)
                    set(x, y, tone("wood", x == 0 ? 2 : x == 1 ? 3 : x == wide - 1 ? 0 : 1));
                else
                    set(x, y, y == eaves - 1 ? tone("ink", 1) : slate(ramp, y > eaves - 4 ? 2 : 3, x, y - top, seed));
            }
    }
    // A ridge towards the south, and a gable under it.
    void gable() {
        const int half = wide / 2, rise = std::min({half * 7 / 10, eaves * 2 / 5, 22});
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++) {
                int side = std::min(std::abs(2 * x + 1 - wide) / 2, half), slant = rise * side / half, low = eaves - rise + slant;
                bool left = x < half;
                if (y < slant)
                    continue;                           // the alley behind it
                if (y >= low + 3)
                    front(x, y);
                else if (y >= low)
                    set(x, y, y == low + 2 ? tone("ink", 1) : tone("wood", left ? 4 : 2));
                else if (side == 0)
                    set(x, y, tone(ramp, (y - slant) % 7 == 6 ? 3 : 5));
                else
                    set(x, y, slate(ramp, left ? 3 : 1, y - slant, side, seed));
            }
        s.part("wood", 2, text("r:{},{},{},2", half - rise / 2, eaves - rise / 3, rise), 0).tone(3, text("r:{},{},{},1", half - rise / 2, eaves - rise / 3, rise));
        if (rise > 12)
            window(half - 4, eaves - rise / 3 - 10, 8, 9, dice.chance(.6));
    }
    void hipped() {
        const int ridge = std::clamp(eaves / 4, 5, 22), end = std::min(wide / 2 - 1, (eaves - ridge) * 4 / 5);
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++) {
                if (y >= eaves) {
                    front(x, y);
                    continue;
                }
                int cut = y < ridge ? end * y / ridge : end * (eaves - y) / (eaves - ridge), right = wide - 1 - x;
                if (y == ridge && x >= end && right >= end)
                    set(x, y, tone(ramp, x % 7 == 6 ? 3 : 5));
                else if (x == cut || right == cut)
                    set(x, y, tone(ramp, x == cut ? 5 : 3));
                else if (x < cut)
                    set(x, y, slate(ramp, 4, y, x, seed));
                else if (right < cut)
                    set(x, y, slate(ramp, 1, y, right, seed));
                else
                    set(x, y, y == eaves - 1 ? tone("ink", 1) : y < ridge ? slate(ramp, 1, x, (ridge - y) * 2, seed) : slate(ramp, 3, x, y - ridge, seed));
            }
    }
    // Flat, with a wall round it; people sit here when there are people.
    void terrace() {
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++) {
                int in = std::min({x, y, wide - 1 - x, eaves - 1 - y});
                if (y >= eaves)
                    front(x, y);
                else if (in < 4)
                    set(x, y, tone(walls.ramp, in == 0 ? 1 : in == 3 ? (x < 4 || y < 4 ? 0 : 4) : (x + y) % 13 == 12 ? 2 : 3));
                else
                    set(x, y, tone("flag", y < 8 || x < 8 ? 0 : (x + y / 8 % 2 * 6) % 12 == 0 || y % 8 == 7 ? 1 : grain((x + y / 8 % 2 * 6) / 12, y / 8, seed) > .8 ? 3 : 2));
            }
        if (eaves < 30)
            return;
        for (int x = 14; x + 14 < wide; x += dice.between(22, 40)) {    // tubs with what still grows in them
            int y = dice.chance(.5) ? 12 : eaves - 16;
            s.part("ink", 0, text("e:{},{},8,3", x + 6, y + 9), 0);
            s.part("wood", 2, text("r:{},{},11,7", x, y + 2), 0).tone(3, text("r:{},{},11,1|r:{},{},2,7", x, y + 2, x, y + 2));
            for (int i = 0; i < 5; i++)
                s.part(walls.growth, 3 + i % 2, text("e:{},{},2.6,2.6", x + 1 + i * 2.4, y - dice.between(0, 4)), 0);
        }
        if (int x = wide * 3 / 5; high > 2 * TILE) {            // and the washing, forgotten
            int y = eaves / 2;
            s.part("wood", 3, text("r:{},{},2,16|r:{},{},2,16", x - 18, y - 10, x + 20, y - 10), 0);
            s.part("canvas", 2, text("k:{},{} {},{} {},{}", x - 17, y - 8, x + 1, y - 5, x + 20, y - 8), 0);
            for (int i = 0; i < 4; i++)
                s.part(i == 1 ? "red" : i == 2 ? "blue" : "canvas", 3, text("r:{},{},7,{}", x - 14 + i * 8, y - 6, 7 + i % 2 * 3), 0).tone(4, text("r:{},{},2,9", x - 14 + i * 8, y - 6));
        }
    }
    // Where there was no room for a house: bushes behind a low wall.
    void garden() {
        const int front = high - 8;
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++) {
                int in = std::min({x, y, wide - 1 - x, front - 1 - y});
                bool joint = y >= front ? (y - front) % 4 == 3 || (x + (y - front) / 4 * 5) % 10 == 0 : (x + y) % 11 == 10;
                set(x, y, y >= high - 1 ? tone("ink", 0) : y >= front ? tone(walls.ramp, joint ? 1 : 2) : in < 3 ? tone(walls.ramp, joint ? 2 : in == 0 ? 4 : 3) : tone(walls.growth, in == 3 ? 0 : 1));
            }
        for (int x = dice.between(8, 14); x + 8 < wide; x += dice.between(7, 19)) {
            const double y = front / 2.0 + dice.between(-3, 2), round = dice.real(3.6, 7);
            s.part("ink", 0, text("e:{},{},{},3", x + 1, y + round * .8, round), 0);
            s.part(walls.growth, 2, text("e:{},{},{},{}", x, y, round, round * .9)).tone(3, text("e:{},{},{},{}", x - 1, y - 1.4, round * .76, round * .66)).tone(4, text("e:{},{},{},1.8", x - 2, y - round * .5, round * .4));
        }
    }
    // A church's, whose clock still has a light behind it. It stands for the time at which the land went down.
    void tower() {
        const int cx = wide / 2, foot = eaves, top = 27;
        s.turn(0, 0, 0, 0, 2);                          // it stands out above all roofs
        s.part(ramp, 1, text("p:{},{} {},{} {},{} {},{}", cx + 18, top + 12, cx + 30, top + 26, cx + 30, foot + 6, cx + 18, foot), 0);
        s.part(walls.ramp, 3, text("r:{},{},38,{}", cx - 19, top, foot - top), 0).tone(4, text("r:{},{},4,{}", cx - 19, top, foot - top)).tone(2, text("r:{},{},9,{}", cx + 10, top, foot - top)).tone(1, text("r:{},{},2,{}|r:{},{},38,3", cx + 17, top, foot - top, cx - 19, top));
        s.part(walls.ramp, 4, text("r:{},{},40,3", cx - 20, foot - 12), 0).tone(2, text("r:{},{},40,1", cx - 20, foot - 10));
        s.part("wood", 1, text("e:{},{},10,10", cx - 1, top + 15), 0);
        s.part(works ? "lava" : "gold", 4, text("e:{},{},8.4,8.4", cx - 1, top + 15), 0).tone(3, text("e:{},{},8,8|-e:{},{},8,8", cx - 1, top + 15, cx - 2, top + 14));
        s.part("ink", 0, text("k:{},{} {},{} {},{}", cx - 1, top + 9, cx - 1, top + 15, cx + 3, top + 17), 0);
        s.part(ramp, 3, text("p:{},{} {},0 {},{}", cx - 23, top + 2, cx, cx + 23, top + 2), 0).tone(4, text("p:{},{} {},0 {},{}", cx - 23, top + 2, cx, cx - 10, top + 2)).tone(1, text("p:{},0 {},{} {},{}", cx, cx + 23, top + 2, cx + 6, top + 2)).tone(0, text("r:{},{},46,1", cx - 23, top + 1));
        s.part("gold", 4, text("r:{},0,2,5", cx - 1), 0);
    }
    // Where the slates have slid away one sees the rafters, and the boards below.
    void hole() {
        const double cx = wide * dice.real(.35, .65), cy = eaves * .55, rx = std::min(wide * .34, 34.0), ry = eaves * .27;
        for (int y = 0; y < eaves - 3; y++)
            for (int x = 3; x < wide - 3; x++) {
                double d = std::hypot((x - cx) / rx, (y - cy) / ry) + (grain(x / 5, y / 5, seed) - .5) * .5;
                int rafter = x / 15;
                bool stands = x % 15 < 3 && (y < cy ? grain(rafter, 1, seed) > .35 || y < cy - ry * .5 : grain(rafter, 2, seed) > .4 || y > cy + ry * .6), beam = std::abs(y - int(cy)) < 2 && x < cx + rx * .4;
                if (d < 1)
                    set(x, y, stands ? tone("wood", x % 15 ? x % 15 == 1 ? 2 : 1 : 3) : beam ? tone("wood", y < int(cy) ? 2 : 1) : y < cy - ry * .6 ? tone("ink", 0) : tone("wood", y % 6 == 5 || grain(x / 13, y / 6, seed) > .85 ? 0 : 1));
                else if (d < 1.12 && y > cy)
                    set(x, y, tone(ramp, 4));
            }
    }

    void dormer(int x, int y, bool lit) {
        s.part(ramp, 1, text("p:{},{} {},{} {},{} {},{}", x + 14, y + 8, x + 18, y + 11, x + 18, y + 16, x + 13, y + 16), 0);     // its shadow
        s.part(walls.ramp, 3, text("r:{},{},12,9", x + 2, y + 7), 0);
        s.part(ramp, 4, text("p:{},{} {},{} {},{} {},{} {},{}", x - 1, y + 9, x + 8, y - 1, x + 17, y + 9, x + 15, y + 10, x + 8, y + 3), 0).tone(2, text("p:{},{} {},{} {},{} {},{}", x + 8, y - 1, x + 17, y + 9, x + 15, y + 10, x + 8, y + 3));
        window(x + 5, y + 9, 6, 6, lit);
    }
    void chimney(int x, int y) {
        s.part(ramp, 1, text("p:{},{} {},{} {},{} {},{}", x + 10, y + 14, x + 18, y + 24, x + 18, y + 29, x + 10, y + 24), 0);
        s.part("brick", 3, text("r:{},{},11,23", x, y), 0).tone(4, text("r:{},{},3,23", x, y)).tone(1, text("r:{},{},3,23", x + 8, y)).tone(2, text("r:{},{},11,1|r:{},{},11,1|r:{},{},11,1", x, y + 7, x, y + 12, x, y + 17));
        s.part(walls.ramp, 4, text("r:{},{},13,4", x - 1, y - 1), 0).tone(2, text("r:{},{},13,1", x - 1, y + 2));
        s.part(works ? "lava" : "ink", works ? 3 : 0, text("r:{},{},3,1|r:{},{},3,1", x + 1, y - 1, x + 7, y - 1), 0);
    }

    void paint(Roof roof) {
        switch (roof) {
        case Roof::ACROSS: across(); break;
        case Roof::GABLE: gable(); break;
        case Roof::HIPPED: hipped(); break;
        case Roof::TERRACE: terrace(); break;
        case Roof::FALLEN: across(); hole(); break;
        case Roof::TOWER: across(); break;
        case Roof::GARDEN: return garden();
        }
        windows();
        if (roof != Roof::TERRACE)
            for (int y = 2; y < eaves; y++)
                for (int x = 2; x < wide - 2; x++)              // moss, most of it low on the slope
                    if (Tone t = get(x, y); hills(x / 9.0, y / 6.0, 64, seed + 2) > .9 - .14 * y / eaves && t.ramp == tone(ramp, 0).ramp)
                        set(x, y, tone(walls.growth, grain(x / 2, y, seed) > .6 ? 3 : 2));
        if (roof == Roof::TOWER)
            return tower();
        if (roof == Roof::ACROSS && eaves > 45)
            for (int x = wide > 100 ? 14 : wide / 2 - 8; x + 20 < wide; x += 44)
                if (dice.chance(.75))
                    dormer(x, eaves / 2 - 3, dice.chance(works ? .7 : .4));
        if (roof != Roof::TERRACE && roof != Roof::GABLE && wide > 32 && dice.chance(.8))
            chimney(dice.chance(.5) ? 8 : wide - 20, 3 - HEAD);
    }
};

}

bool has_roofs(const Land& l) { return l.town || l.walls.wall == Wall::HOUSES; }

// Between the rows somebody still lights a lamp now and then.
static Picture street(const Land& l, int i) {
    Sprite s = ground_tile(l.a, i);
    Picture p(s);
    const bool lamp = i < 2;
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++) {
            double far = std::hypot(x - 15.5, (y - 20) * 1.3) / 20, k = (y < 5 ? .5 : .8) + (lamp ? std::max(0.0, 1 - far) * .9 : 0);
            p.dim(x, y, k * (lamp ? 1.1 : 1), k, k * (lamp ? .75 : 1));
        }
    if (lamp) {
        Sprite post(TILE, TILE);
        post.part("iron", 2, "r:15,8,2,17|r:13,24,6,2").tone(3, "r:15,8,1,17");
        post.part("iron", 3, "p:12,3 20,3 18,0 14,0");
        post.part("fire", 4, "r:13,3,6,6", 0).tone(5, "r:14,4,3,4");
        p.put(Picture(post), 0, 0);
    }
    return p;
}

// Sizes stand beside and below one another, as many cells apart as they are large; the looks below that, then the streets.
Picture paint_roofs(const Land& l) {
    const char* main = l.walls.top && !l.works ? l.walls.top : "slate";
    const int looks = LOOKS * (DEEPEST * (DEEPEST + 1) / 2 * TILE + DEEPEST * HEAD);
    Picture all(WIDEST * (WIDEST + 1) / 2 * TILE, looks + TILE);
    Dice dice(41);
    Sprite alley = ground_tile(l.a, 0);
    for (int y = 0; y < TILE; y++)
        for (int x = 0; x < TILE; x++)
            alley.set(x, y, alley.get(x, y).darker(1));
    for (int look = 0; look < LOOKS; look++)
        for (int deep = 1; deep <= DEEPEST; deep++)
            for (int wide = 1; wide <= WIDEST; wide++) {
                bool even = (wide + deep) % 2;
                const char* ramp = look == 1 || (look == 3 && !even) ? "tiles" : look == 3 && wide % 2 ? "silt" : main;
                House house(l.walls, ramp, l.works, wide * TILE, deep * TILE, dice);
                house.paint(deep == 1 ? (l.works ? Roof::ACROSS : Roof::GARDEN)
                            : wide == 1 ? Roof::GABLE
                            : look == 0 ? (wide <= 3 ? Roof::GABLE : Roof::ACROSS)
                            : look == 1 ? Roof::ACROSS
                            : look == 2 ? (wide == 2 && deep == DEEPEST ? Roof::TOWER : Roof::HIPPED)
                            : even && wide > 2 && !l.works ? Roof::FALLEN : wide <= 3 ? Roof::GABLE : l.works ? Roof::HIPPED : Roof::TERRACE);
                for (int i = 0; i < wide; i++)                      // beside a gable one sees the alley
                    house.s.put_under(alley, i * TILE, HEAD);
                all.put(house.s, wide * (wide - 1) / 2 * TILE, looks / LOOKS * look + deep * (deep - 1) / 2 * TILE + (deep - 1) * HEAD);
            }
    for (int i = 0; i < STREETS; i++)
        all.put(street(l, i), i * TILE, looks);
    return all;
}

// What stands in the courts of a town, and where the flood came, a boat on it.
std::vector<Beyond> courts_of(const Land& l) {
    std::vector<Beyond> courts;
    if (!has_roofs(l))
        return courts;
    for (const Beyond& place : l.beyond)
        if (place.thing != std::string_view("way") && !place.bare)
            courts.push_back(place);
    if (!l.works)
        courts.insert(courts.begin() + 1, Beyond("boat", "#ffb868"));
    return courts;
}

// A hole between the roofs: the back of a house, and before it a yard or a canal.
Picture paint_court(const Beyond& court, const Land& l, int seed) {
    const bool flooded = court.thing == std::string_view("boat");
    Walls house = l.walls;
    house.wall = Wall::HOUSES;
    Picture thing = paint_prop(court.thing, l);
    const int wide = std::max(4, (thing.width() + 2 * TILE - 1) / TILE), high = 4;
    Sprite s(wide * TILE, high * TILE);
    for (int i = 0; i < wide; i++) {
        s.put(wall_face(house, false, FaceEnd::MIDDLE, (i + seed) % 4), i * TILE, 0);
        s.put(wall_face(house, true, FaceEnd::MIDDLE, i == wide / 2 ? 1 : 3 * (i % 2)), i * TILE, TILE);
        for (int j = 2; j < high; j++)
            s.put(ground_tile(l.a, (i * 3 + j + seed) % 8), i * TILE, j * TILE);
    }
    for (int y = 2 * TILE; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++) {
            int side = std::min(x, s.width() - 1 - x), far = y - 2 * TILE;
            if (flooded)
                s.set(x, y, tone("water", far < 2 ? 4 : hills(x / 9.0, y / 2.5, 64, seed) > .7 ? 3 : far < 12 ? 1 : 2));
            s.set(x, y, s.get(x, y).darker((side < 5 || far < 6) + (side < 2)));
        }
    Picture p(s);
    p.put(thing, (s.width() - thing.width()) / 2, s.height() - 18 - thing.height());
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++)
            p.dim(x, y, .76, .76, .8);
    return p;
}

}

// --- the town that lives on its roofs, since the sea has the houses

namespace {

using namespace land;

// A roof from above, hipped, with gutters round it: the west is lit, the east lies in shade.
Sprite roof_below_one(int wide, int high) {
    Sprite s(wide, high);
    const double top = high * .3, end = std::min(wide * .3, top * 1.4);
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            double hip = end * (y < top ? y / top : (high - y) / (high - top));
            int left = int(hip - x), right = int(hip - (wide - 1 - x)), gutter = std::min({x, y, wide - 1 - x, high - 1 - y});
            if (gutter < 5)
                s.set(x, y, tone("iron", gutter == 0 ? 1 : gutter < 3 ? 4 : gutter == 3 ? 2 : 0));
            else if (std::abs(left) < 3 || std::abs(right) < 3 || (std::abs(y - top) < 3 && left < 0 && right < 0))
                s.set(x, y, tone("slate", (x + y) % 9 == 8 ? 2 : std::abs(left) == 2 || std::abs(right) == 2 || y > top + 1 ? 3 : 5));
            else if (left > 0)
                s.set(x, y, slate("slate", 4, y, wide + left, 3));
            else if (right > 0)
                s.set(x, y, slate("slate", 1, y, wide + right, 4));
            else
                s.set(x, y, y < top ? slate("slate", 2, x, int(top - y), 5) : slate("slate", 3, x, int(y - top), 6));
        }
    return s;
}

// Boards, with the shade they throw on what is below them.
void lay_boards(Sprite& s, int x0, int y0, int w, int h, bool upright) {
    for (int y = y0; y < y0 + h + 6; y++)
        for (int x = x0; x < x0 + w + 6; x++) {
            int along = upright ? y : x, across = upright ? x - x0 : y - y0, board = across / 8, far = upright ? h : w;
            int from = (upright ? y0 : x0) - 3 + int(grain(board, upright, 9) * 10), to = (upright ? y0 : x0) + far + 3 - int(grain(board, upright, 10) * 10);
            if (x >= x0 + w || y >= y0 + h || along < from || along >= to) {
                if (!s.get(x, y).clear() && s.get(x, y).ramp == tone("slate", 0).ramp)
                    s.set(x, y, s.get(x, y).darker(2));
                continue;
            }
            int at = along + int(grain(board, 2, 7) * 90), level = 3 - (grain(board, at / 90, 5) > .7) + (grain(board, at / 90, 6) > .8);
            s.set(x, y, tone("strand", across % 8 == 7 || at % 90 == 0 ? 0 : across % 8 == 0 ? level + 1 : grain(along / 9, across, 8) > .86 ? level - 1 : level));
            if ((at % 90 == 3 || at % 90 == 87) && across % 8 == 3)
                s.set(x, y, tone("iron", 1));
        }
}

}

// Where people arrive: over its ridge they built a landing, wide enough for everybody.
PROP(great_roof) {
    Sprite s = roof_below_one(18 * TILE, 13 * TILE);
    lay_boards(s, 7 * TILE, 0, 2 * TILE, 6 * TILE, false);
    lay_boards(s, 0, 10 * TILE, 18 * TILE, 2 * TILE, true);
    lay_boards(s, 7 * TILE, 12 * TILE, 2 * TILE, TILE, false);
    lay_boards(s, 4 * TILE, 6 * TILE, 10 * TILE, 6 * TILE, false);
    Sprite all(s.width(), s.height() + TILE);       // so that its middle lies where cells meet
    all.put(s, 0, 0);
    return all;
}

PROP(low_roof) { return roof_below_one(9 * TILE, 8 * TILE); }
