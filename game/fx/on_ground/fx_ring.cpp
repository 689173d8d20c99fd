#include "game/fx/on_ground/fx_ring.h"

void FxRing::_draw(Canvas& canvas) {
    double p = progress(), span = arc_to - arc_from;
    double r = r0 + (r1 - r0) * (1 - (1 - p) * (1 - p));
    double w = std::max(std::round(width0 * (1 - 0.8 * p)), 1.0);
    int points = std::max(int(span * r / 3), 12);
    if (frame == 0 && flash_fill > 0) {
        Color fill(colors[0], flash_fill);
        if (span >= TAU - 0.01) {
            canvas.circle({}, r, fill);
        } else {
            std::vector<Vec2> fan{{}};
            for (int i = 0; i <= points; i++)
                fan.push_back(Vec2::from_angle(arc_from + span * i / points) * r);
            canvas.polygon(fan, fill);
        }
    }
    canvas.arc({}, r, arc_from, arc_to, points, pick(colors, p), w);
    if (echo && r - 2 * w - 2 > 2)
        canvas.arc({}, r - w - 3, arc_from, arc_to, points, pick(colors, std::min(p + 0.3, 1.0)),
                   std::max(w * 0.5, 1.0));
}
