#include "game/fx/on_body/fx_whirl.h"

void FxWhirl::stop() {
    if (_stopped < 0)
        _stopped = time;
}

void FxWhirl::_step(double delta) {
    if (_stopped >= 0 && time - _stopped > 0.1)
        queue_free();
}

void FxWhirl::_draw(Canvas& canvas) {
    canvas.set_transform({0, -9}, 0, {1, 0.5});
    canvas.circle({}, radius, disc);
    for (int k = 0; k < 2; k++) {
        double a = frame % 8 * TAU / 8 + k * PI;
        canvas.arc({}, radius, a - 2.2, a - 1.5, 8, Color(fade, 0.5), 1);
        canvas.arc({}, radius, a - 1.5, a - 0.8, 8, fade, 2);
        canvas.arc({}, radius, a - 0.8, a, 10, main, 4);
        canvas.arc({}, radius - 1, a - 0.4, a, 6, core, 2);
        canvas.arc({}, radius + 6, a + 0.9, a + 1.6, 6, Color(main, 0.45), 1);
        canvas.arc({}, radius - 8, a - 1, a - 0.3, 6, Color(main, 0.35), 1);
    }
}
