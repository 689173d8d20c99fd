#include "game/world/things/prop_glow.h"

#include "game/fx/in_air/soft_glow.h"

PropGlow::PropGlow() { material = SoftGlow::material_shared(); }

void PropGlow::_frame(double) {
    if (_clock.step() > 0)
        queue_redraw();
}

void PropGlow::_draw(Canvas& canvas) {
    double t = SlowClock::now(), k = 1 + 0.05 * std::sin(7 * t + phase) + 0.03 * std::sin(13 * t + 2 * phase);
    SoftGlow::paint(canvas, {}, radius * SIZE * k, 0.6, color, PEAK * k);
}
