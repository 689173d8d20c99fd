#include "game/fx/prim_draw.h"

void PrimDraw::fill(Canvas& canvas, std::span<const Vec2> outline, Color color) {
    if (outline.size() >= 3)
        canvas.polygon(outline, color);
}

void PrimDraw::seg(Canvas& canvas, Vec2 a, Vec2 b, Color color, double width, Vec2 scale, Vec2 at) {
    Vec2 way = b - a;
    if (way.length_squared() < 0.0001)
        return;
    Vec2 n = way.orthogonal().normalized() * (width / 2);
    Vec2 corners[] = {at + (a + n) * scale, at + (b + n) * scale, at + (b - n) * scale, at + (a - n) * scale};
    canvas.polygon(corners, color);
}

void PrimDraw::line(Canvas& canvas, std::span<const Vec2> points, Color color, double width, bool closed) {
    if (points.size() < 2)
        return;
    for (size_t i = 1; i < points.size(); i++)
        seg(canvas, points[i - 1], points[i], color, width);
    if (closed && points.front() != points.back())
        seg(canvas, points.back(), points.front(), color, width);
    if (width < 2)
        return;
    // Squares cover the gaps that thick lines would show at their corners.
    for (size_t i = closed ? 0 : 1; i < points.size() - (closed ? 0 : 1); i++)
        canvas.rect({points[i] - Vec2(width, width) / 2, Vec2(width, width)}, color);
}

void PrimDraw::arc(Canvas& canvas, Vec2 center, double r, double from, double to, int points, Color color, double width,
                   Vec2 scale) {
    if (points < 2)
        return;
    if (scale == Vec2(1, 1))
        return canvas.arc(center, r, from, to, points, color, width);
    for (int i = 1; i < points; i++) {
        auto rim = [&](int k) { return Vec2::from_angle(from + (to - from) * k / (points - 1)) * r; };
        seg(canvas, rim(i - 1), rim(i), color, width, scale, center);
    }
}

void PrimDraw::disc(Canvas& canvas, Vec2 center, double r, Color color, Vec2 scale, int points) {
    if (scale == Vec2(1, 1))
        return canvas.circle(center, r, color, points);
    std::vector<Vec2> rim;
    for (int i = 0; i < points; i++)
        rim.push_back(center + Vec2::from_angle(TAU * i / points) * r * scale);
    fill(canvas, rim, color);
}
