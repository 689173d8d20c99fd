#include "game/fx/strips/fx_slash.h"

// For each frame: the thickness as a factor of `thickness`, and the share of the length that has vanished.
static constexpr double WIDTHS[] = {1, 0.85, 0.55, 0.3, 0.18, 0.1};
static constexpr double TAILS[] = {0, 0.1, 0.3, 0.55, 0.75, 0.88};

double FxSlash::_angle_at(double s) const {
    double turn = spread * (s - 0.5);
    return dir_angle + (clockwise ? turn : -turn);
}

void FxSlash::_crescent(Canvas& canvas, double r, double width, double from, Color color) const {
    Vec2 outline[34];
    for (int k = 0; k <= 16; k++) {
        double s = from + (1 - from) * k / 16;
        Vec2 out = Vec2::from_angle(_angle_at(s));
        outline[k] = out * r;
        outline[33 - k] = out * (r - std::max(width * std::sin(PI * s), 0.6));
    }
    canvas.polygon(outline, color);
}

void FxSlash::_draw(Canvas& canvas) {
    int f = std::min(frame, 5);
    double w = thickness * WIDTHS[f], from = TAILS[f];
    if (f <= 2)
        _crescent(canvas, radius + 3, w + 5, from, Color(glow, 0.3 - 0.08 * f));
    _crescent(canvas, radius, w, from, pick(colors, progress()));
    if (f > 1)
        return;
    _crescent(canvas, radius - 1, w * 0.45, from + 0.08, core);
    for (int k = 0; k < speed_lines; k++) {
        double s0 = std::clamp(from + 0.25 + 0.12 * k, 0.0, 1.0), s1 = std::clamp(s0 + 0.35 - 0.08 * k, 0.0, 1.0);
        Vec2 line[7];
        for (int j = 0; j < 7; j++)
            line[j] = Vec2::from_angle(_angle_at(s0 + (s1 - s0) * j / 6)) * (radius + 4 + 3 * k);
        canvas.polyline(line, Color(colors[1], 0.8 - 0.2 * k));
    }
}
