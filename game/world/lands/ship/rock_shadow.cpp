#include "game/world/lands/ship/rock_shadow.h"

#include "game/fx/on_ground/fx_telegraph.h"

void RockShadow::_frame(double delta) {
    if (by_itself) {
        left -= delta;
        if (left < -0.05)
            return queue_free();
    }
    queue_redraw();
}

void RockShadow::_draw(Canvas& canvas) {
    double near = 1 - std::clamp(left / total, 0.0, 1.0);
    canvas.set_transform({}, 0, {1, 0.55});
    canvas.circle({}, RADIUS * (0.4 + 0.6 * near), Color(0, 0, 0, 0.25 + 0.35 * near), 28);
    canvas.set_transform(Vec2());  // a true circle, unlike the shadow: it shows the exact range
    canvas.ring({}, RADIUS, Color(FxTelegraph::EDGE, 0.3 + 0.6 * near), 2, 28);
}
