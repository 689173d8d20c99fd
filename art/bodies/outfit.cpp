#include "art/bodies/outfit.h"

#include <algorithm>
#include <map>

#include "art/painter/noise.h"
#include "art/painter/text.h"

namespace painter {

Sprite dressed(int width, int height, const Build& build, const Pose& pose, const Outfit& o, const Sprite& head,
               double chin, const Extra& behind, const Extra& before_head, const Extra& front) {
    Sprite s(width, height);
    Biped b(s, build, pose);
    double h = build.height;
    if (*o.cape)
        s.form(o.cape, 2,
               b.on_body(text("{},{} {},{} {},{}! {},{} {},{} {},{}!", -build.shoulder, b.neck.y + 1, build.shoulder,
                              b.neck.y + 1, build.shoulder + 2, -3, 2, -2, -3, -3.4, -build.shoulder - 3, -2)),
               5)
            .as(Limb::CLOTH);
    if (behind)
        behind(s, b);
    if (o.legs) {
        b.leg(true, o.trousers, o.boots, o.level);
        b.leg(false, o.trousers, o.boots, o.level);
    }
    b.arm(true, o.skin, o.sleeve, o.sleeved, o.level, o.glove);
    if (*o.skirt)
        b.skirt(o.skirt, o.hem, o.wide, o.level);
    b.trunk(o.trunk, o.level);
    if (*o.apron) {
        double w = std::max(build.hip - 0.8, 2.0), top = b.neck.y + h * 0.13;
        s.form(o.apron, o.level + 1,
               b.on_body(text("p:{},{} {},{} {},{} {},{}", -w + 0.6, top, w - 0.2, top, w + 0.8,
                              -std::max(o.hem, h * 0.16) - 1, -w - 0.4, -std::max(o.hem, h * 0.16) - 1)),
               4);
    }
    if (*o.belt)
        b.belt(o.belt, o.level);
    if (before_head)
        before_head(s, b);
    b.arm(false, o.skin, o.sleeve, o.sleeved, o.level, o.glove);
    b.head(head, chin);
    if (front)
        front(s, b);
    return s.clean().outline();
}

Sprite nape(const Sprite& head, std::string_view skin) {
    int face = ramp_of(skin), ink = ramp_of("ink");
    auto rows = [&](auto see) {  // only rows that contain face, not hat, beard or neck
        for (int y = 0; y < head.height(); y++) {
            int bare = 0, wide = 0;
            for (int x = 0; x < head.width(); x++) {
                bare += head.get(x, y).ramp == face;
                wide += !head.get(x, y).clear();
            }
            for (int x = 0; bare >= 2 && wide > 4 && x < head.width(); x++)
                if (!head.get(x, y).clear())
                    see(x, y);
        }
    };
    std::map<int, int> seen;
    rows([&](int x, int y) { seen[head.get(x, y).ramp]++; });
    int hair = face;
    for (auto [ramp, count] : seen)
        if (ramp != face && ramp != ink && (hair == face || count > seen[hair]))
            hair = ramp;
    Sprite out = head;
    rows([&](int x, int y) {
        int level = 3 - (x * 2 > head.width() + 1) - (y + 3 > head.height()) + (grain(x, y / 3, 9) > 0.75);
        out.set(x, y, {int8_t(hair), int8_t(level)});
    });
    return out;
}

Outfit worn_behind(Outfit o) {
    o.apron = "";
    if (*o.cape) {
        o.trunk = o.cape;
        o.skirt = *o.skirt ? o.cape : "";
    }
    return o;
}

Sprite sunk(const Sprite& s, int from, int rows) {
    Sprite out(s.width(), s.height());
    out.put(s.crop(0, from + rows, s.width(), s.height() - from - rows), 0, from + rows);
    out.put(s.crop(0, 0, s.width(), from), 0, rows);
    return out;
}

Sprite standing(const Sprite& s) {
    int side = s.width(), top = s.height();
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            if (!s.get(x, y).clear()) {
                side = std::min({side, x, s.width() - 1 - x});
                top = std::min(top, y);
            }
    return s.crop(side, top, s.width() - 2 * side, s.height() - top);
}

}  // namespace painter
