#include "game/fx/in_air/fx_flare.h"

void FxFlare::_draw(Canvas& canvas) {
    static constexpr double SCALES[] = {1, 0.6, 0.3};
    double k = SCALES[std::min(frame, 2)];
    double across = size * k, w = std::max(std::round(thickness * k), 1.0);
    auto spike = [&](double turn, double length, double half) {
        Vec2 d = Vec2::from_angle(angle + turn), n = d.orthogonal();
        auto diamond = [&](double l, double h, Color c) {
            Vec2 corners[] = {d * l, n * h, d * -l, n * -h};
            canvas.polygon(corners, c);
        };
        diamond(length, half, color);
        if (frame == 0)
            diamond(length * 0.7, std::max(half * 0.5, 0.5), core);
    };
    spike(0, across * stretch, w);
    spike(PI / 2, across, w);
    if (diagonal)
        for (double turn : {PI / 4, -PI / 4})
            spike(turn, across * 0.6, std::max(w - 1, 1.0));
    if (frame == 0)
        canvas.circle({}, std::round(size * 0.35), core);
    else
        canvas.circle({}, std::max(std::round(size * 0.2 * k), 1.0), color);
}
