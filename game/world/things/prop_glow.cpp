#include "game/world/things/prop_glow.h"

#include "game/fx/in_air/soft_glow.h"

PropGlow::PropGlow() { material = SoftGlow::material_shared(); }

void PropGlow::_frame(double delta) {
    _clock += delta;
    queue_redraw();
}

void PropGlow::_draw(Canvas& canvas) {
    double k = 1 + 0.05 * std::sin(7 * _clock + phase) + 0.03 * std::sin(13 * _clock + 2 * phase);
    SoftGlow::paint(canvas, {}, radius * SIZE * k, 0.6, color, PEAK * k);
}
