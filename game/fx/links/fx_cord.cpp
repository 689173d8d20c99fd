#include "game/fx/links/fx_cord.h"

#include "game/fx/looks/brood_colors.h"
#include "game/fx/prim_draw.h"

void FxCord::_frame(double delta) {
    _clock += delta;
    if (!from_node || !to_node)
        return queue_free();
    queue_redraw();
}

void FxCord::_draw(Canvas& canvas) {
    static constexpr int POINTS = 17;
    if (!from_node || !to_node)
        return;
    Vec2 a = from_node->global_position() + from_offset, b = to_node->global_position() - Vec2(0, 10), points[POINTS],
         lit[POINTS];
    Vec2 across = (b - a).normalized().orthogonal();
    if (across.y < 0)
        across = -across;
    for (int i = 0; i < POINTS; i++) {
        double k = i / (POINTS - 1.0);
        double sag = std::sin(k * PI) * (22 * (1 - tension) + 4),
               sway = std::sin(8 * _clock + 12 * k) * 2 * (1 - 0.7 * tension);
        points[i] = (a.lerp(b, k) + across * (sag + sway)).round();
        lit[i] = points[i] - Vec2(0, 1);
    }
    double width = std::round(lerp(6, 3, tension));
    Color flesh = brood_colors::FLESH.darkened(0.2).lerp({0.85, 0.3, 0.3}, tension);
    PrimDraw::line(canvas, points, brood_colors::BLOOD, width + 2);
    PrimDraw::line(canvas, points, flesh, width);
    PrimDraw::line(canvas, lit, flesh.lightened(0.35), 1);
    for (int i = 1; i < POINTS - 1; i += 2)  // thicker spots, which move along the cord
        if ((i / 2 + int(_clock * 6)) % 4 == 0)
            canvas.circle(points[i], width / 2 + 1, flesh.lightened(0.15), 8);
}
