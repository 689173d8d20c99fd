#include "game/world/lands/cold/fire_seed.h"

#include "game/ground/light_source.h"

void FireSeed::_ready() { LightSource::attach(this, {1.0, 0.6, 0.25}, big ? 72 : 48, big ? 0.85 : 0.7, 0.2, {0, -4}); }

void FireSeed::_frame(double delta) {
    _left -= delta;
    if (_left <= 0)
        return queue_free();
    queue_redraw();
}

void FireSeed::_draw(Canvas& canvas) {
    double k = big ? 2 : 1, high = (3 + std::floor(1 + std::sin(9 * _left))) * k;
    canvas.rect({-2 * k, -2, 4 * k, 2}, {0.55, 0.15, 0.05});
    canvas.rect({std::floor(-1.5 * k), -2 - high, 3 * k, high}, {0.95, 0.4, 0.1});
    canvas.rect({std::floor(-0.5 * k), -1 - std::round(0.7 * high), k, std::round(0.6 * high)}, {1.0, 0.85, 0.45});
}
