#include "game/fx/on_ground/lee.h"

void Lee::draw(Canvas& canvas, Color rim) const {
    constexpr double LONG = 88;  // length of the drawn area, px
    constexpr Color CLEAR{0.02, 0.06, 0.18, 0.1}, DEEP{0.02, 0.06, 0.18, 0.8};
    auto at = [&](double side, double far) { return Vec2::from_angle(angle + side * half) * far; };
    Vec2 shade[] = {at(-1, distance), at(-1, distance + LONG), at(1, distance + LONG), at(1, distance)};
    Color colors[] = {DEEP, CLEAR, CLEAR, DEEP};
    canvas.polygon(shade, colors);
    canvas.line(shade[0], shade[1], rim, 2);
    canvas.line(shade[3], shade[2], rim, 2);
}
