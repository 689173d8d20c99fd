#include "art/pictures/people/portraits.h"

#include <algorithm>
#include <cmath>

namespace painter {

Sprite backdrop() {
    Sprite s(64, 64);
    for (int y = 0; y < 64; y++)
        for (int x = 0; x < 64; x++) {
            double light = 1.9 - std::hypot(x - 6, y - 4) / 34 + (hills(x / 9.0, y / 7.0, 16, 7) - 0.5) * 0.5;
            int level = int(std::floor(light + 1 + ordered(x, y) * 0.5));
            s.set(x, y, tone("brick", std::clamp(level, 0, 2)));
        }
    return s;
}

Sprite portrait(const Face& f, const Layer& behind, const Layer& clothes, const Layer& over) {
    Sprite s = backdrop();
    if (behind)
        behind(s);
    double w = f.shoulders;
    s.form(f.cloth, 3, text("{},66! {},56 {},50 27,47 39,47 {},50 {},56 {},66!", 33 - w - 2, 33 - w, 33 - w * 0.6, 33 + w * 0.6, 33 + w, 33 + w + 2), 12);
    s.form(f.skin, 2, text("p:{},40 {},40 {},51 33,54 {},51", 33 - f.neck, 33 + f.neck, 34 + f.neck, 32 - f.neck), 6);
    if (clothes)
        clothes(s);
    paint_face(s, f);
    if (over)
        over(s);
    return s;
}

void add_portraits(const std::vector<Sitter>& sitters) {
    for (const Sitter& p : sitters)
        add_picture(text("assets/placeholder/characters/portrait_{}.png", p.id), 64, 64, [&p] { return Picture(portrait(p.face, p.behind, p.clothes, p.over)); });
}

}
