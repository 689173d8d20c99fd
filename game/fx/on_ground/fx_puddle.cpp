#include "game/fx/on_ground/fx_puddle.h"

void FxPuddle::_frame(double delta) {
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    queue_redraw();
}

void FxPuddle::_draw(Canvas& canvas) {
    double k = 1 - _clock / life, r = radius * (0.5 + 0.5 * k);
    canvas.set_transform({}, 0, {1, 0.5});
    canvas.circle({}, r, {0.14, 0.28, 0.34, 0.6 * k});
    canvas.arc({}, r, 0, TAU, 20, {0.5, 0.75, 0.8, 0.5 * k}, 1);
}
