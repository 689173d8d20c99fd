#include "art/bodies/face.h"

#include "art/painter/text.h"

namespace painter {
namespace {

void eye(Sprite& s, const Face& f, double x, double y, bool left) {
    int i = int(x), j = int(y + f.lids * 0.5);
    double in = left ? 1 : -1;  // towards the nose
    // Eye socket, white, iris, lid, brow.
    s.part(f.skin, 2, text("e:{},{},4,2.8", x + 0.5, y + 0.4), 0);
    s.part("white", 3, text("r:{},{},5,2", i - 2, j), 0).tone(4, text("r:{},{},2,2", i - 2, j));
    s.part(f.iris, 3, text("r:{},{},3,2", i - 1, j), 0).tone(2, text("r:{},{},3,1", i - 1, j));
    s.dots("ink", 0, text("{},{} {},{}", i, j, i, j + 1));
    s.dots("white", 4, text("{},{}", i - 1, j));
    s.part(f.skin, 0, text("k:{},{} {},{}|d:{},{}", i - 2, j - 1, i + 2, j - 1, left ? i - 3 : i + 3, j), 0);
    s.part(f.skin, 2, text("k:{},{} {},{}", i - 2, j + 2, i + 2, j + 2), 0);
    if (f.lids > 0)
        s.part(f.skin, 3, text("k:{},{} {},{}", i - 2, j - 2, i + 2, j - 2), 0);
    if (f.lips)  // lashes
        s.part(f.skin, 0, text("d:{},{}", left ? i - 4 : i + 4, j - 1), 0);
    if (f.old)
        s.part(f.skin, 2, text("k:{},{} {},{}|d:{},{}", i - 2, j + 4, i + 1, j + 4, left ? i - 4 : i + 4, j + 1), 0);
    double outer = j - 4 - f.brow * -0.4, inner = j - 4 + f.brow;
    s.part(f.hair, 2,
           text("l:{},{},.8 {},{},{}", x + 0.5 - in * 3.6, outer + 0.6, x + 0.5 + in * 2.6, inner + 0.6,
                f.lips ? 0.7 : 1.1),
           0);
}

}  // namespace

void paint_face(Sprite& s, const Face& f) {
    double cy = 33 + f.tilt, a = f.wide, b = f.tall, j = f.jaw;
    s.form(f.skin, 3, text("e:{},{},2.4,3.8", 33 - a, cy + 1), 2);
    s.form(f.skin, 2, text("e:{},{},2.2,3.6", 33 + a, cy + 1), 2);
    Part face = s.form(f.skin, 4,
                       text("33,{} {},{} {},{} {},{} {},{} {},{} 33,{} {},{} {},{} {},{} {},{} {},{}", cy - b,
                            33 + a * 0.72, cy - b * 0.8, 33 + a, cy - b * 0.3, 33 + a * 0.98, cy + b * 0.18,
                            33 + a * (0.5 + j * 0.4), cy + b * 0.6, 33 + a * j * 0.55, cy + b * 0.93, cy + b,
                            33 - a * j * 0.55, cy + b * 0.93, 33 - a * (0.5 + j * 0.4), cy + b * 0.6, 33 - a * 0.98,
                            cy + b * 0.18, 33 - a, cy - b * 0.3, 33 - a * 0.72, cy - b * 0.8),
                       13);
    face.tone(3, text("{},{} {},{} {},{} {},{}", 33 + a * 0.5, cy + 4, 33 + a, cy - 2, 33 + a * 0.8, cy + 12,
                      33 + a * 0.2, cy + b));
    face.tone(5, text("e:{},{},3.4,2", 33 - a * 0.4, cy - b * 0.62));
    double ey = cy - 2;
    eye(s, f, 27, ey, true);
    eye(s, f, 38, ey, false);
    // Nose: bright ridge, shadow to its right, nostrils.
    double n = f.nose;
    face.tone(5, text("l:32.4,{},.6 32.6,{},{}", ey + 1, cy + 5 * n, 1 * n))
        .tone(2, text("l:34.6,{},.5 {},{},{}", ey + 1, 34.8 + n * 0.6, cy + 5.4 * n, 0.9 * n));
    face.tone(1, text("d:31,{} 34,{} 35,{}", int(cy + 7 * n), int(cy + 7 * n), int(cy + 7 * n)))
        .tone(2, text("k:30,{} 36,{}", int(cy + 7 * n + 1), int(cy + 7 * n + 1)));
    // Mouth.
    double my = cy + b * 0.66 + 0.5, c = my - f.mouth;
    if (f.lips) {
        double w = 4.6 * f.full, h = f.full;
        face.tone(3,
                  text("p:{},{} {},{} 33,{} {},{} {},{} {},{} {},{}", 33 - w, c, 33 - w * .43, my - 1.4 * h,
                       my - 0.8 * h, 33 + w * .43, my - 1.4 * h, 33 + w, c, 33 + w * .43, my + 2 * h, 33 - w * .43,
                       my + 2 * h),
                  "red");
        face.tone(1, text("l:{},{},.5 33,{},.5 {},{},.5", 33 - w * .96, c, my + 0.3, 33 + w * .96, c), "red")
            .tone(4, text("k:32,{} 33,{}", int(my + 1), int(my + 1)), "red");
    } else {
        face.tone(0, text("l:28,{},.5 33,{},.55 38,{},.5", c, my, c))
            .tone(2, text("k:31,{} 35,{}", int(my + 2), int(my + 2)))
            .tone(5, text("k:31,{} 33,{}", int(my + 3), int(my + 3)));
    }
    if (f.old)
        face.tone(3, text("k:{},{} {},{}|k:{},{} {},{}|k:28,{} 37,{}|k:30,{} 36,{}", 27, int(cy + 7), 26, int(cy + 11),
                          39, int(cy + 7), 40, int(cy + 11), int(cy - 10), int(cy - 10), int(cy - 12), int(cy - 12)));
}

}  // namespace painter
