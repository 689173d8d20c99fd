#include "game/fx/on_ground/fx_mark.h"

#include "game/fx/chance.h"
#include "game/fx/fx.h"

void FxMark::_ready() {
    Fx::lay_beneath(this);
    for (Notch& notch : _notches)
        notch = {chance::angle(), chance::from(0.6, 0.85)};
}

void FxMark::_frame(double delta) {
    int before = int(_clock * 4);
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    if (int(_clock * 4) != before)
        queue_redraw();
}

void FxMark::_draw(Canvas& canvas) {
    double left = 1 - _clock / life;
    if (left < 0.1 && int(_clock * 16) % 2 == 0)
        return;
    double a = color.a * std::ceil(3 * left) / 3;
    Vec2 outline[24], core[24];
    for (int i = 0; i < 24; i++) {
        double angle = TAU * i / 24, k = 1;
        for (const Notch& notch : _notches)
            if (std::fabs(wrap_angle(angle - notch.angle)) < 0.25)
                k = notch.depth;
        outline[i] = on_ground(angle) * radius * k;
        core[i] = outline[i] * 0.55;
    }
    canvas.polygon(outline, Color(color, a));
    canvas.polygon(core, Color(color, a * 0.8));
}
