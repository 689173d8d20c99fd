#include "game/world/lands/towns/steam_vent.h"

static constexpr double REDRAW = 0.12;  // s between two redraws

void SteamVent::_frame(double delta) {
    _clock += delta;
    if (_clock - _drawn < REDRAW)
        return;
    _drawn = _clock;
    queue_redraw();
}

void SteamVent::_draw(Canvas& canvas) {
    for (int i = 0; i < 5; i++) {
        double risen = std::fmod(0.45 * _clock + 0.2 * i, 1), side = std::round(3 + 7 * risen);
        Vec2 at(6 * risen * std::sin(5 * risen + i), -38 * risen);
        canvas.rect({(at - Vec2(side, side) / 2).round(), {side, side}}, {0.92, 0.92, 0.9, 0.42 * (1 - risen)});
    }
}
