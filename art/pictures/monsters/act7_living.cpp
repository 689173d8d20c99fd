#include <cmath>
#include <limits>
#include <queue>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// Extra pictures for the shaders and effects of act 7, computed from the pictures of its bosses.
namespace {

bool is_water(Colour c) {
    c.a = 255;                      // alpha stores the limb, which doesn't matter here
    for (int level = 0; level < LEVELS; level++)
        if (tone("sea", level).colour() == c)
            return true;
    return false;
}

// Returns a map of how water flows over a body, from the head down along its limbs. Red is the distance from the top
// in px, green a random number for each thread of water, and blue 255 where the body consists of water.
Picture flow(const Picture& body) {
    struct Drop {
        double way;
        int x, y;
        bool operator<(const Drop& other) const { return way > other.way; }
    };
    int w = body.width(), h = body.height();
    auto solid = [&](int x, int y) { return body.get(x, y).a > 0; };
    std::vector<double> way(size_t(w) * h, -1);
    std::priority_queue<Drop> drops;
    for (int y = 0; y < h / 8; y++)
        for (int x = 0; x < w; x++)
            if (solid(x, y) && !solid(x, y - 1))
                drops.push({0, x, y});
    while (!drops.empty()) {
        auto [far, x, y] = drops.top();
        drops.pop();
        if (way[y * w + x] >= 0)
            continue;
        way[y * w + x] = far;
        for (auto [dx, dy] : {std::pair(0, 1), {-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {-1, -1}, {1, -1}, {0, -1}})
            if (solid(x + dx, y + dy))
                drops.push({far + std::hypot(dx, dy) * (dy < 0 ? 3 : 1), x + dx, y + dy});
    }
    Picture map(w, h);
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            int left = 0, right = 0;
            while (solid(x - left, y))
                left++;
            while (solid(x + right, y))
                right++;
            double in = std::min(left, right) + 3 * hills(x / 9.0, y / 14.0, 256, 5);
            int thread = int(grain(int(in / 2.2), left < right, 6) * 255);
            map.set(x, y, {uint8_t(int(std::max(way[y * w + x], 0.0)) & 255), uint8_t(thread), uint8_t(is_water(body.get(x, y)) ? 255 : 0), 255});
        }
    return map;
}

// Returns the figure as a ghost of pale light, without feet.
Picture spirit(const Picture& body) {
    Picture ghost(body.width(), body.height());
    for (int y = 0; y < body.height(); y++)
        for (int x = 0; x < body.width(); x++) {
            Colour c = body.get(x, y);
            if (!c.a || y > body.height() * (0.78 + 0.2 * grain(x / 2, 1, 4)))
                continue;
            double bright = (0.3 * c.r + 0.6 * c.g + 0.1 * c.b) / 255;
            bool inside = body.get(x - 1, y).a && body.get(x + 1, y).a && body.get(x, y - 1).a && body.get(x, y + 1).a;
            Colour light = tone("cold", inside ? std::min(5, 1 + int(bright * bright * 7)) : 4).colour();
            light.a = c.a;
            ghost.set(x, y, light);
        }
    return ghost;
}

}

PICTURES {
    for (const char* kind : {"water_lord", "water_fiend"})
        add_picture(monster(text("act7/{}_flow", kind)), 0, 0, [kind] { return flow(painted(monster(kind))); });
    add_picture(monster("ancient_berserker_spirit"), 0, 110, [] { return spirit(painted(monster("ancient_berserker"))); });
}

// The eyes of the shadow demon, which are all that is visible in the dark. They lie exactly over those of its
// picture.
PICTURE(monster("act7/shadow_eyes"), 34, 14) {
    Sprite s(34, 14);
    s.part("glowr", 2, "p:0,0 15,7 14,12 7,10|p:34,0 19,7 20,12 27,10", 0).tone(3, "p:3,2 14,7 13,11 8,9|p:31,2 20,7 21,11 26,9").tone(5, "p:7,6 13,8 12,10 9,9|p:27,6 21,8 22,10 25,9");
    return s;
}
