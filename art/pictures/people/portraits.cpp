#include "art/pictures/people/portraits.h"

#include <algorithm>
#include <cmath>

namespace painter {

void eye(Sprite& s, const Face& f, double x, double y, bool left) {
    int i = int(x), j = int(y + f.lids * 0.5);
    double in = left ? 1 : -1;              // towards the nose
    // Socket, white, iris, lid, brow.
    s.part(f.skin, 2, text("e:{},{},4,2.8", x + 0.5, y + 0.4), 0);
    s.part("white", 3, text("r:{},{},5,2", i - 2, j), 0).tone(4, text("r:{},{},2,2", i - 2, j));
    s.part(f.iris, 3, text("r:{},{},3,2", i - 1, j), 0).tone(2, text("r:{},{},3,1", i - 1, j));
    s.dots("ink", 0, text("{},{} {},{}", i, j, i, j + 1));
    s.dots("white", 4, text("{},{}", i - 1, j));
    s.part(f.skin, 0, text("k:{},{} {},{}|d:{},{}", i - 2, j - 1, i + 2, j - 1, left ? i - 3 : i + 3, j), 0);
    s.part(f.skin, 2, text("k:{},{} {},{}", i - 2, j + 2, i + 2, j + 2), 0);
    if (f.lids > 0)
        s.part(f.skin, 3, text("k:{},{} {},{}", i - 2, j - 2, i + 2, j - 2), 0);
    if (f.old)
        s.part(f.skin, 2, text("k:{},{} {},{}|d:{},{}", i - 2, j + 4, i + 1, j + 4, left ? i - 4 : i + 4, j + 1), 0);
    double outer = j - 4 - f.brow * -0.4, inner = j - 4 + f.brow;
    s.part(f.hair, 2, text("l:{},{},.8 {},{},{}", x + 0.5 - in * 3.6, outer + 0.6, x + 0.5 + in * 2.6, inner + 0.6, f.lips ? 0.7 : 1.1), 0);
}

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

Sprite portrait(const Face& f, const Paint2& behind, const Paint2& clothes, const Paint2& over) {
    Sprite s = backdrop();
    if (behind)
        behind(s);
    double w = f.shoulders;
    s.form(f.cloth, 3, text("{},66! {},56 {},50 27,47 39,47 {},50 {},56 {},66!", 33 - w - 2, 33 - w, 33 - w * 0.6, 33 + w * 0.6, 33 + w, 33 + w + 2), 12);
    s.form(f.skin, 2, text("p:{},40 {},40 {},51 33,54 {},51", 33 - f.neck, 33 + f.neck, 34 + f.neck, 32 - f.neck), 6);
    if (clothes)
        clothes(s);
    // Ears, face.
    double cy = 33 + f.tilt, a = f.wide, b = f.tall, j = f.jaw;
    s.form(f.skin, 3, text("e:{},{},2.4,3.8", 33 - a, cy + 1), 2);
    s.form(f.skin, 2, text("e:{},{},2.2,3.6", 33 + a, cy + 1), 2);
    Part face = s.form(f.skin, 4, text("33,{} {},{} {},{} {},{} {},{} {},{} 33,{} {},{} {},{} {},{} {},{} {},{}", cy - b, 33 + a * 0.72, cy - b * 0.8, 33 + a, cy - b * 0.3, 33 + a * 0.98, cy + b * 0.18,
                                         33 + a * (0.5 + j * 0.4), cy + b * 0.6, 33 + a * j * 0.55, cy + b * 0.93, cy + b, 33 - a * j * 0.55, cy + b * 0.93, 33 - a * (0.5 + j * 0.4), cy + b * 0.6,
                                         33 - a * 0.98, cy + b * 0.18, 33 - a, cy - b * 0.3, 33 - a * 0.72, cy - b * 0.8), 13);
    face.tone(3, text("{},{} {},{} {},{} {},{}", 33 + a * 0.5, cy + 4, 33 + a, cy - 2, 33 + a * 0.8, cy + 12, 33 + a * 0.2, cy + b));
    face.tone(5, text("e:{},{},3.4,2", 33 - a * 0.4, cy - b * 0.62));
    double ey = cy - 2;
    eye(s, f, 27, ey, true);
    eye(s, f, 38, ey, false);
    // Nose: lit ridge, shadow at its right, nostrils.
    double n = f.nose;
    face.tone(5, text("l:32.4,{},.6 32.6,{},{}", ey + 1, cy + 5 * n, 1 * n)).tone(2, text("l:34.6,{},.5 {},{},{}", ey + 1, 34.8 + n * 0.6, cy + 5.4 * n, 0.9 * n));
    face.tone(1, text("d:31,{} 34,{} 35,{}", int(cy + 7 * n), int(cy + 7 * n), int(cy + 7 * n))).tone(2, text("k:30,{} 36,{}", int(cy + 7 * n + 1), int(cy + 7 * n + 1)));
    // Mouth.
    double my = cy + b * 0.66 + 0.5, c = my - f.mouth;
    if (f.lips) {
        face.tone(3, text("p:28.4,{} 31,{} 33,{} 35,{} 37.6,{} 35,{} 31,{}", c, my - 1.4, my - 0.8, my - 1.4, c, my + 2, my + 2), "red");
        face.tone(1, text("l:28.6,{},.5 33,{},.5 37.4,{},.5", c, my + 0.3, c), "red").tone(4, text("k:32,{} 33,{}", int(my + 1), int(my + 1)), "red");
    } else {
        face.tone(0, text("l:28,{},.5 33,{},.55 38,{},.5", c, my, c)).tone(2, text("k:31,{} 35,{}", int(my + 2), int(my + 2))).tone(5, text("k:31,{} 33,{}", int(my + 3), int(my + 3)));
    }
    if (f.old)
        face.tone(3, text("k:{},{} {},{}|k:{},{} {},{}|k:28,{} 37,{}|k:30,{} 36,{}", 27, int(cy + 7), 26, int(cy + 11), 39, int(cy + 7), 40, int(cy + 11), int(cy - 10), int(cy - 10), int(cy - 12), int(cy - 12)));
    if (over)
        over(s);
    return s;
}

void add_portraits(const std::vector<Sitter>& sitters) {
    for (const Sitter& p : sitters)
        add_picture(text("assets/placeholder/characters/portrait_{}.png", p.id), 64, 64, [&p] { return Picture(portrait(p.face, p.behind, p.clothes, p.over)); });
}

}
