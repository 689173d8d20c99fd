#include "game/actors/monsters/act7/water/calm_ripples.h"

#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

// s until each ring appears; s for which a ring is visible.
static constexpr double STARTS[] = {0.5, 1, 1.6, 2.3, 3.1}, LIFE = 2.6;

void CalmRipples::_frame(double delta) {
    _clock += delta;
    if (_clock >= STARTS[4] + LIFE)
        return queue_free();
    queue_redraw();
}

void CalmRipples::_draw(Canvas& canvas) {
    for (int i = 0; i < 5; i++) {
        double f = (_clock - STARTS[i]) / LIFE;
        if (f < 0 || f >= 1)
            continue;
        double r = std::round(lerp(16, 150, 1 - (1 - f) * (1 - f))), a = (1 - f) * (1 - 0.15 * i);
        PrimDraw::arc(canvas, {}, r, 0, TAU, 49, Color(WaterFx::FOAM, a), 1, {1, 0.5});
        PrimDraw::arc(canvas, {}, r - 3, 0, TAU, 49, Color(WaterFx::LIGHT, 0.6 * a), 1, {1, 0.5});
    }
}
