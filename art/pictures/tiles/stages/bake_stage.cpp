// Turns a stage into files: one picture, which is its own tile atlas, and the map that the game reads.

#include <algorithm>
#include <cmath>
#include <memory>
#include <mutex>

#include "art/pictures/tiles/stages/stage.h"

namespace stage {
namespace {

// Calls f(x, y, k) for the pixels around a light. k falls from 1 to 0 in a few dithered steps.
template <class F>
void spread(const Stage::Glow& g, F f) {
    for (int y = int(g.y - g.ry); y <= int(g.y + g.ry); y++)
        for (int x = int(g.x - g.rx); x <= int(g.x + g.rx); x++)
            if (double d = 1 - std::hypot((x - g.x) / g.rx, (y - g.y) / g.ry); d > 0)
                f(x, y, std::min(1.0, std::floor(d * d * 8 + ordered(x / 2, y / 2)) / 8));
}

constexpr int SIDE = 5;             // tiles that wide screens show beyond each side of the map

// Adds `SIDE` mirrored tiles on both sides.
Picture widened(const Picture& map) {
    const int more = SIDE * TILE;
    Picture p(map.width() + 2 * more, map.height());
    p.put(map, more, 0);
    p.put(map.crop(0, 0, more, map.height()).flipped(), 0, 0);
    p.put(map.crop(map.width() - more, 0, more, map.height()).flipped(), more + map.width(), 0);
    return p;
}

// Paints the ground, the lights, and then the things from the back to the front.
Picture finish(Stage& s) {
    static const Picture soft = shade(Lie::SOFT, .2, 60);
    Picture p(s.art);
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++) {
            Colour c = soft.get(x % soft.width(), y % soft.height());
            p.dim(x, y, c.r / 255.0, c.g / 255.0, c.b / 255.0);
        }
    for (const Stage::Glow& g : s.glows)
        spread(g, [&](int x, int y, double k) {
            if (p.get(x, y).a)
                p.set(x, y, mix(p.get(x, y), g.tone.colour(), k * g.strength));
        });
    std::stable_sort(s.things.begin(), s.things.end(), [](const Stage::Thing& a, const Stage::Thing& b) { return a.y < b.y; });
    for (const Stage::Thing& t : s.things) {
        for (int j = -t.shadow / 3; j <= t.shadow / 3; j++)
            for (int i = -t.shadow; i <= t.shadow; i++)
                if (i * i + j * j * 9 < t.shadow * t.shadow)
                    p.dim(t.x + i + 2, t.y + j - 1, .55, .55, .65);
        p.put(t.picture, t.x - t.picture.width() / 2, t.y - t.picture.height());
    }
    p = widened(p);
    for (int y = 0; y < p.height(); y++)
        for (int x = 0; x < p.width(); x++)
            if (double d = std::min({x, y, p.width() - 1 - x, p.height() - 1 - y}) / s.night; d < 1) {
                double k = std::min(1.0, std::floor(d * 8 + ordered(x / 2, y / 2)) / 8);
                p.dim(x, y, k, k, k);
            }
    return p;
}

template <class List, class F>
std::string joined(const List& list, F write) {
    std::string out;
    for (const auto& item : list)
        out += (out.empty() ? "" : ", ") + write(item);
    return out;
}

bool shows(const Picture& whole, int x, int y) {
    Picture tile = whole.crop(x * TILE, y * TILE, TILE, TILE);
    return std::any_of(tile.pixels().begin(), tile.pixels().end(), [](Colour c) { return c.a; });
}

// The smallest rectangle that contains all visible tiles. An abyss around them would waste memory.
struct ShownPart {
    int left = 1000, top = 1000, right = 0, bottom = 0;
    explicit ShownPart(const Picture& whole) {
        for (int y = 0; y < whole.height() / TILE; y++)
            for (int x = 0; x < whole.width() / TILE; x++)
                if (shows(whole, x, y)) {
                    left = std::min(left, x);
                    top = std::min(top, y);
                    right = std::max(right, x + 1);
                    bottom = std::max(bottom, y + 1);
                }
    }
    Picture of(const Picture& whole) const { return whole.crop(left * TILE, top * TILE, (right - left) * TILE, (bottom - top) * TILE); }
};

std::string describe(const Stage& s, const Picture& whole, const ShownPart& part) {
    std::string json = text("{\n  \"tile\": {}, \"size\": [{}, {}], \"under\": \"under.png\",\n", TILE, s.wide, s.high);
    json += text("  \"spots\": {{}},\n", joined(s.spots, [](const auto& spot) { return text("\"{}\": [{}, {}]", spot.first, spot.second.x, spot.second.y); }));
    json += text("  \"shore\": [{}],\n", joined(s.floor, [](const Loop& loop) { return "[" + joined(loop, [](Place p) { return text("{}, {}", p.x, p.y); }) + "]"; }));
    json += text("  \"lights\": [{}],\n", joined(s.lights, [](const Stage::Light& l) { return text("[{}, {}, {}, \"{}\", {}]", l.x, l.y, l.radius, l.colour, l.energy); }));
    json += text("  \"decos\": [{}],\n", joined(s.decos, [](const auto& deco) { return text("[\"{}\", {}, {}, 0]", deco.first, deco.second.x, deco.second.y); }));
    std::string cells;
    for (int y = part.top; y < part.bottom; y++)
        for (int x = part.left; x < part.right; x++)
            if (shows(whole, x, y))
                cells += text("{}[{},{},{},{},0]", cells.empty() ? "" : ",", x - SIDE, y, x - part.left, y - part.top);
    return json + (s.keys.empty() ? "" : "  " + s.keys + ",\n") + "  \"cells\": [" + cells + "]\n}\n";
}

}

std::string places(const std::vector<Place>& list) {
    return joined(list, [](Place p) { return text("[{}, {}]", p.x, p.y); });
}

void add_stage(std::string name, int wide, int high, void (*lay)(Stage&), Origin origin) {
    struct Work {
        std::once_flag once;
        Picture atlas;
        std::string map;
    };
    // The picture and the map need the same work, so whichever is baked first does it.
    auto done = [=, work = std::make_shared<Work>()]() -> const Work& {
        std::call_once(work->once, [&] {
            Stage s(name, wide, high);
            lay(s);
            Picture whole = finish(s);
            ShownPart part(whole);
            work->atlas = part.of(whole);
            work->map = describe(s, whole, part);
            if (std::max(wide + 2 * SIDE, high) > 64)
                fault("has more than 64 tiles along a side, which some phones can't draw");
        });
        return *work;
    };
    std::string folder = "assets/tiles/" + name + "/";
    add_picture(folder + name + "_tiles.png", 0, 0, [done] { return done().atlas; }, origin);
    add_text(folder + "map.json", [done] { return done().map; }, origin);
}

}
