#include "art/pictures/tiles/props.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace land {
namespace {

struct Painter {
    PaintProp paint;
    int clean;                                             // flags: NO_CAP, NO_DRIFT
};
std::map<std::string, Painter, std::less<>>& all() {
    static std::map<std::string, Painter, std::less<>> props;
    return props;
}

}

PropDeclared::PropDeclared(const char* name, PaintProp paint, int clean) {
    // A second prop of the same name would silently replace the first one.
    if (!all().emplace(name, Painter{paint, clean}).second) {
        std::fprintf(stderr, "two things are called %s\n", name);
        std::exit(1);
    }
}

void snow_over(Picture& p) {
    Picture old = p;
    for (int x = 0; x < p.width(); x++)
        for (int y = 0; y < p.height() * 4 / 5; y++) {
            if (!old.get(x, y).a || old.get(x, y - 1).a)
                continue;
            int deep = 1 + int(hills(x / 4.0, y / 9.0, 64, 7) * 3.4);
            for (int k = 0; k < deep && old.get(x, y + k).a && old.get(x, y + deep + 1).a; k++)
                p.set(x, y + k, tone("snow", k == deep - 1 && deep > 1 ? 3 : 5).colour());
        }
}

// Adds snow that the wind has heaped up against the foot of a thing, so that it doesn't end in a straight line.
static void snow_against(Picture& p, std::string_view ramp) {
    // px: the greatest height of the snow, and the widest gap between two legs that it fills.
    constexpr int HIGH = 7, GAP = 9;
    auto foot = [&p](int x) {
        for (int y = p.height() - 1; y > p.height() - HIGH; y--)
            if (p.get(x, y).a > 200)
                return y + 1;
        return 0;
    };
    std::vector<int> feet;
    for (int x = 0; x < p.width(); x++)
        feet.push_back(foot(x));
    for (int from = 0, to = 0; from < p.width(); from = to) {
        if (!feet[size_t(from)]) {
            to = from + 1;
            continue;
        }
        for (int x = to = from; x < p.width() && x - to < GAP; x++)
            if (feet[size_t(x)])
                to = x + 1;
        for (int x = from, ground = 0; x < to; x++) {
            ground = feet[size_t(x)] ? feet[size_t(x)] : ground;
            int rim = std::min(x - from, to - 1 - x);                      // px from the end of the heap
            int low = ground - int(hills(x / 6.0, p.width(), 64, 5) * 3) - std::max(0, 2 - rim / 2), high = std::min(2 + int(hills(x / 4.0, p.height(), 64, 6) * 5), 1 + rim / 2);
            for (int y = std::max(low - high, 0); y < p.height(); y++)
                p.set(x, y, y >= low ? Colour{} : tone(ramp, y == low - high ? 4 : y == low - 1 ? 2 : 3).colour());
        }
    }
}

bool is_prop(std::string_view name) { return all().contains(name); }

Picture paint_prop(std::string_view name, const Land& land) {
    auto found = all().find(name);
    if (found != all().end()) {
        const Painter& painter = found->second;
        Picture p = painter.paint(land);
        if (land.snow && !(painter.clean & NO_CAP))
            snow_over(p);
        if (land.unswept && !(painter.clean & NO_DRIFT))
            snow_against(p, land.a.floor == Floor::SNOW ? land.a.ramp : "rime");
        return p;
    }
    fault("no prop is called '" + std::string(name) + "'");
    return Picture(1, 1);
}

const char* stone_of(const Land& land) {
    return land.walls.wall == Wall::MASONRY || land.walls.wall == Wall::HOUSES || land.walls.wall == Wall::CLIFF ? land.walls.ramp : "stone";
}

const char* leaf_of(const Land& land) {
    return land.walls.top && land.walls.wall == Wall::THICKET ? land.walls.top : land.a.growth;
}

void foliage(Sprite& s, double cx, double cy, double rx, double ry, std::string_view ramp, int seed) {
    struct Clump {
        double x, y, r;
    };
    std::vector<Clump> clumps;
    Dice dice(seed);
    int count = int(rx * ry / 9) + 5;
    for (int i = 0; i < count; i++) {
        double turn = dice.real(0, 2 * M_PI), far = std::sqrt(dice.real());
        clumps.push_back({cx + std::cos(turn) * far * (rx - 3), cy + std::sin(turn) * far * (ry - 3), dice.real(2.6, 4.4) + std::min(rx, ry) * .08});
    }
    std::sort(clumps.begin(), clumps.end(), [](const Clump& a, const Clump& b) { return a.y < b.y; });
    for (const Clump& c : clumps)
        for (int y = int(c.y - c.r - 1); y <= int(c.y + c.r + 1); y++)
            for (int x = int(c.x - c.r - 1); x <= int(c.x + c.r + 1); x++) {
                double dx = x + .5 - c.x, dy = y + .5 - c.y, d = std::hypot(dx, dy) + (grain(x / 2, y, seed) - .5) * 1.6;
                if (d > c.r)
                    continue;
                // Light depends on the position within the clump and within the whole crown.
                double lit = -(dx * .6 + dy) / c.r * .55 - ((x - cx) / rx * .6 + (y - cy) / ry) * .8 + (grain(x, y, seed + 1) - .5) * .5;
                int level = lit > .95 ? 5 : lit > .5 ? 4 : lit > -.05 ? 3 : lit > -.6 ? 2 : 1;
                if (d > c.r - 1 && dy > 0)
                    level = std::max(0, level - 2);
                s.set(x, y, tone(ramp, level));
            }
}

void boulder(Sprite& s, double x, double y, double w, double h, std::string_view ramp, int seed) {
    Dice dice(seed);
    auto jag = [&](double k) { return dice.real(-k, k); };
    double a = x + w * (.3 + jag(.1)), b = x + w * (.68 + jag(.1)), top = y + h * dice.real(0, .12);
    std::string body = text("p:{},{} {},{} {},{} {},{} {},{} {},{} {},{}", x, y + h * (.72 + jag(.1)), x + w * .1, y + h * (.34 + jag(.1)), a, top, b, y + jag(1) + 1,
                            x + w * .93, y + h * (.4 + jag(.1)), x + w, y + h * .8, x + w * .86, y + h);
    Part p = s.part(ramp, 2, body + text(" {},{}", x + w * .1, y + h));
    double mx = x + w * (.5 + jag(.08)), my = y + h * (.42 + jag(.06));
    p.tone(3, text("p:{},{} {},{} {},{} {},{} {},{}", x - 1, y + h, x - 1, y + h * .3, a - 1, top - 1, mx, my, x + w * .34, y + h));
    p.tone(4, text("p:{},{} {},{} {},{} {},{} {},{}", x + w * .08, y + h * .4, a, top - 1, b, y - 1, x + w * .78, y + h * .3, mx, my));
    p.tone(5, text("k:{},{} {},{}", a, top, b - 1, y + 1));
    p.tone(1, text("p:{},{} {},{} {},{} {},{}", x + w * .8, y + h * .42, x + w + 1, y + h * .4, x + w + 1, y + h + 1, x + w * .62, y + h + 1));
    p.tone(1, text("k:{},{} {},{} {},{}", mx, my + 1, mx + w * .06, my + h * .2, mx - w * .04, my + h * .34));
}

Part vessel(Sprite& s, double x, double y, double high, const std::vector<double>& halves, std::string_view ramp, int level) {
    std::string body, light, shadow;
    for (size_t i = 0; i < halves.size(); i++) {
        body += text(" {},{}", x - halves[i], y + i * high);
        light += text(" {},{}", x - halves[i] * .8, y + i * high);
    }
    for (size_t i = halves.size(); i-- > 0;) {
        body += text(" {},{}", x + halves[i], y + i * high);
        light += text(" {},{}", x - halves[i] * .1, y + i * high);
    }
    for (size_t i = 0; i < halves.size(); i++)
        shadow += text(" {},{}", x + halves[i] * .42, y + i * high);
    for (size_t i = halves.size(); i-- > 0;)
        shadow += text(" {},{}", x + halves[i] + 1, y + i * high);
    Part p = s.part(ramp, level, "p:" + body);
    p.tone(level + 1, "p:" + light).tone(level - 1, "p:" + shadow);
    return p;
}

std::string mirrored(std::string_view shapes, double wide) {
    std::string out;
    for (size_t i = 0; i < shapes.size();) {
        size_t end = std::min(shapes.find_first_of(" |", i), shapes.size());
        std::string_view word = shapes.substr(i, end - i);
        size_t from = word.find(':') == word.npos ? 0 : word.find(':') + 1, to = word.find(',');
        bool box = from && word[from - 2] == 'r';
        double x = std::stod(std::string(word.substr(from, to - from)));
        if (box)
            x += std::stod(std::string(word.substr(word.find(',', to + 1) + 1)));
        out += std::string(word.substr(0, from)) + text("{}", wide - x) + std::string(word.substr(to));
        if (end < shapes.size())
            out += shapes[end];
        i = end + 1;
    }
    return out;
}

void shingles(Sprite& s, const Part& part, std::string_view ramp, int level, int row, int wide) {
    texture(s, part, [&](int x, int y) {
        int r = y / row, i = (x + r % 2 * (wide / 2)) % wide, l = level + (grain((x + r % 2 * (wide / 2)) / wide, r, 3) > .75) - (grain((x + r % 2 * (wide / 2)) / wide, r, 4) > .8);
        if (y % row == row - 1)
            l -= 2;
        else if (y % row == 0)
            l += 1;
        if (i == wide - 1)
            l -= 1;
        return tone(ramp, std::max(0, l));
    });
}

void courses(Sprite& s, const Part& part, std::string_view ramp, int level, int row, int wide) {
    texture(s, part, [&](int x, int y) {
        int r = y / row, at = x + r % 2 * (wide / 2) + r * 2, i = at % wide, l = level + (grain(at / wide, r, 7) > .7) - (grain(at / wide, r, 8) > .78);
        if (y % row == row - 1 || i == wide - 1)
            l = level - 2;
        else if (y % row == 0 || i == 0)
            l += 1;
        return tone(ramp, std::clamp(l, 0, 5));
    });
}

void planks(Sprite& s, const Part& part, std::string_view ramp, int level, int wide, bool upright) {
    texture(s, part, [&](int x, int y) {
        int across = upright ? x : y, along = upright ? y : x, i = across % wide, l = level - (grain(across / wide, 1, 5) > .6);
        if (i == wide - 1)
            l -= 2;
        else if (i == 0)
            l += 1;
        else if (grain(across, along / 6, 6) > .8)
            l -= 1;
        return tone(ramp, std::clamp(l, 0, 5));
    });
}

void flame(Sprite& s, double x, double y, double k, int frame) {
    auto at = [&](const char* shape) { s.turn(0, 0, 0, x, y, k); return shape; };
    if (frame % 2 == 0)
        s.part("fire", 2, at("-3,0 -4.4,-5 -2.4,-9 -2,-13! .6,-10 2,-15! 3.6,-9 4.6,-5 3,0"), 0).tone(3, "-2.4,0 -3.4,-5 -1.4,-8 -1,-10.6! 1,-8 2,-11! 3.2,-5 2.4,0").tone(4, "-2,0 -2.2,-4 -.4,-7 1,-5.4 2,-4 1.6,0").tone(5, "-1.2,0 -1,-2.6 .4,-4 1,0");
    else
        s.part("fire", 2, at("-3,0 -4.6,-4.4 -3.6,-10! -1,-9 0,-15.6! 2.4,-10 4.4,-11! 4.4,-5 3,0"), 0).tone(3, "-2.4,0 -3.4,-4.6 -2.4,-8! -.6,-7 .4,-12! 2,-7 3.4,-5 2.4,0").tone(4, "-2,0 -2.2,-4 -.2,-7.6 1,-5.4 2,-4 1.6,0").tone(5, "-1.2,0 -1,-2.6 .4,-4 1,0");
    s.straight();
}

void candle(Sprite& s, int x, int top, int high) {
    s.part("canvas", 4, text("r:{},{},3,{}", x, top, high)).tone(5, text("r:{},{},1,{}", x, top, high));
    s.dots("fire", 5, text("{},{} {},{}", x + 1, top - 2, x + 1, top - 1));
    s.dots("fire", 3, text("{},{}", x + 1, top - 3));
}

void lantern(Sprite& s, double x, double y) {
    s.part("iron", 2, text("r:{},{},7,9|r:{},{},3,2", x - 3.5, y, x - 1.5, y - 2)).tone(4, text("r:{},{},5,6", x - 2.5, y + 1.5), "fire").tone(5, text("r:{},{},2,4", x - 1.5, y + 2.5), "fire");
}

void great_lantern(Sprite& s, double x, double y) {
    s.part("iron", 2, text("r:{},{},9,12|p:{},{} {},{} {},{}", x - 4.5, y, x - 5, y + 1, x, y - 4, x + 5, y + 1)).tone(4, text("r:{},{},6,8", x - 3, y + 2), "fire").tone(5, text("r:{},{},3,4", x - 2, y + 4), "fire");
}

void name_tag(Sprite& s, double x, double y, double wide, double high, std::string_view metal, int level) {
    const double left = x - wide / 2, right = left + wide, top = y + 3, low = top + high;
    s.part("ink", 0, text("l:{},{},.6 {},{},.6|l:{},{},.6 {},{},.6", x, y, left + 2, top + 1, x, y, right - 2, top + 1), 0);
    s.part(metal, level, text("p:{},{} {},{} {},{} {},{}", left, top, right, top, right, low, left, low), 1).rim(level + 1, "ul").rim(1, "dr");
    for (double line = top + 3; line < low - 2; line += 3)                            // the name, as lines
        s.part(metal, 1, text("p:{},{} {},{} {},{} {},{}", left + 2, line, right - 2, line, right - 2, line + 1, left + 2, line + 1), 0);
    s.dots("iron", 5, text("{},{}", x, y));
}

void broken(Sprite& s, const Part& part, std::string_view ramp, double wide, double high, double level, double falls, int seed) {
    texture(s, part, [=](int x, int y) {
        double first = 1e9, second = 1e9, facing = 0, own = 0;
        for (int row = int(y / high) - 1; row <= int(y / high) + 1; row++)
            for (int column = int(x / wide) - 2; column <= int(x / wide) + 2; column++) {
                const double off_x = x / wide - column - (row & 1) * .5 - .15 - .7 * grain(column + 9, row + 9, seed), off_y = y / high - row - .2 - .6 * grain(row + 9, column + 9, seed + 1);
                const double far = std::hypot(off_x, off_y);
                second = std::min(second, std::max(first, far));
                if (far >= first)
                    continue;
                first = far;
                facing = -off_x - off_y * 1.4;
                own = grain(column + 9, row + 9, seed + 2) - .5;
            }
        const double edge = second - first < .14 ? facing > 0 ? .9 : -1.3 : 0;
        return tone(ramp, std::clamp(int(std::lround(level - falls * x + own * 1.5 + edge)), 1, 5));
    });
}

Sprite lived_in(int w, int h) {
    constexpr double LARGER = 1.4;
    Sprite s(int(w * LARGER), int(h * LARGER));
    s.turn(0, 0, 0, 0, 0, LARGER);
    return s;
}

void out_of_slates(Sprite& s, double left, double right, double foot) {
    Part skirt = s.part("slate", 3, text("p:{},{} {},{} {},{} {},{}", left - 1, foot - 11, right + 1, foot - 11, right + 6, foot, left - 6, foot));
    shingles(s, skirt, "slate", 3, 5, 7);
    skirt.light(-1, text("p:{},{} {},{} {},{} {},{}", right - 8, foot - 11, right + 1, foot - 11, right + 6, foot, right - 6, foot));
    s.part("iron", 4, text("r:{},{},{},2", left - 1, foot - 12, right - left + 2), 0);
}

void run_out(Sprite& s) {
    double middle = s.width() / 2.0;
    for (int x = 0; x < s.width(); x++) {
        double out = std::abs(x + .5 - middle) / middle;
        int gone = int(5 * out * out * out + grain(x / 3, 0, s.width()) * 2.4);
        for (int y = s.height() - 1; gone > 0 && y >= 0; y--)
            if (!s.get(x, y).clear()) {
                s.set(x, y, {});
                gone--;
            }
    }
}

Picture drifted(Picture p, const Land& land, double high) {
    const int w = p.width(), foot = p.height();
    Sprite drift(w, foot);
    for (int x = 0; x < w; x++) {
        double out = std::abs(2 * (x + .5) / w - 1), back = hills(x / 17.0, 3, 64, w) - .5;
        double crest = foot - 5 - high * std::sqrt(1 - out * out) * (.72 + back), end = foot - 5 * out * out;
        for (int y = std::max(0, int(crest)); y < foot; y++) {
            double deep = y - crest, thin = (end - y) / 7;          // the lower edge has the tone of the ground
            if (thin < 1 && thin <= ordered(x, y)) {
                p.set(x, y, {});
                continue;
            }
            double grain = hills(x / 5.0, y / 2.4, 64, 9);
            int lit = deep < 2 + 3 * grain ? 1 : grain < .2 ? -1 : 0;
            drift.set(x, y, tone(land.a.ramp, land.a.level + lit));
        }
    }
    p.put(drift, 0, 0);
    return p;
}

Picture on_ground(Picture p, double x, double y, double rx, double ry) {
    for (int py = 0; py < p.height(); py++)
        for (int px = 0; px < p.width(); px++)
            if (double in = 1 - std::hypot((px + .5 - x) / rx, (py + .5 - y) / ry); in > 0 && !p.get(px, py).a)
                p.set(px, py, {8, 6, 14, uint8_t(130 * std::min(1.0, in * 2.5))});
    return p;
}

Picture lying(const Sprite& s) {
    Picture p = s;
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            for (int far = 1; far <= 7 && s.get(x, y).clear(); far++)
                if (!s.get(x - far, y - far).clear()) {
                    p.set(x, y, {8, 6, 20, uint8_t(far < 5 ? 150 : 70)});
                    break;
                }
    return p;
}

void water_round(Picture& p, double x, int line, double half, double bow) {
    for (int y = line - 3; y < p.height(); y++)
        for (int px = 0; px < p.width(); px++) {
            double off = (px + .5 - x) / half, edge = line + bow * (1 - off * off), out = std::hypot(off * half / (half + 9), (y + .5 - line) / (9 + bow));
            bool foam = std::abs(off) < 1 && std::abs(y - edge - 1 + std::sin(px * .7) * .7 + std::sin(px * .23) * .6) < 1.1, ring = y > edge + 1 && ((out > .86 && out < .98) || (out > 1.1 && out < 1.18)) && (px / 5 + y) % 4;
            if (foam || ring)
                p.set(px, y, tone("sea", foam && px % 11 > 2 ? 5 : 4).colour());
        }
}

Picture hung(Picture p, int high) {
    for (int y = 0; y < high; y++)
        for (int x = 0; x < p.width(); x++)
            if (double(y) / high <= ordered(x, y))
                p.set(x, y, {});
    return p;
}

void sleeping_face(Sprite& s, const char* stone, int x, int y) {
    s.put_over(grid(R"(
..ccdddeeedddcc..
.cddeeeeeeeeeddc.
.cdeeeeeeeeeeddc.
.ccbbbbcdcbbbbcc.
.cdccccbebccccdc.
.cdeeedceecdeedc.
.cdeeeddeeddeedc.
.cda##adeeda##ac.
.cddccddeecddccb.
.bcdddddeecdddcb.
..cddddeeeecdddb.
..ccddcbeebbddcb.
..bcdddaabaddcb..
..bccdeeddddccb..
...bca####aacb...
...bccdddddccb...
....bcdeeddcb....
.....bbcccbb.....
)", {stone}), x, y);
}

void carved_sleeper(Sprite& s, const char* stone, int x, int y, bool armed) {
    s.turn(0, 0, 0, x, y);
    s.part(stone, 2, "10,30! 10,25 16,23 26,24 28,30!").tone(3, "k:11,25 15,24|k:11,28 26,28");               // a pillow
    s.part(stone, 4, "26,30! 25,24 29,20 37,19 46,21 57,22 61,18 65,18 66,22 66,30!")
        .tone(5, "k:28,21 37,20 46,21|k:60,19 62,18")
        .tone(3, "r:26,26,42,4|r:64,19,2,11")
        .tone(2, "r:26,29,42,1|k:43,24 59,24|k:41,27 62,27");
    s.put_over(grid(R"(
......e......
..eee.ee.ee..
.ceeedeeeeee.
cceeebdddbddc
cbdeebddddddc
cbdddddddddbc
ccbddddddcbcc
.ccbbbbbbcccb
..bccccccccb.
)", {stone}), x + 14, y + 19);                                                            // the face in profile, under a veil
    s.part(stone, 3, "l:29,25,2 35,26,1.8 39,21,1.6").tone(4, "k:28,24 34,25 37,21");
    s.part(stone, 5, "p:37,22 35,15 37,14 42,21").tone(3, "p:37,14 42,21 40,22 36,14");
    if (armed)                                                                            // with a sword laid on it
        s.part(stone, 3, "r:44,20,18,2|r:46,17,2,8").tone(5, "r:44,20,18,1|r:46,17,1,8");
    else
        s.put_over(grid(R"(
..cc......
.eddb.....
dadddc....
eedddcc...
.bbdddccc.
..cddddcccb
..dddddcccb
.dddbdcbccb
eedeeddcccb
)", {stone}), x + 66, y + 21);                                                        // a dog at his feet
    s.straight();
}

Picture finished(Sprite& s) {
    s.clean();
    return s.outline();
}

}
