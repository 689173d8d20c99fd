#include "game/world/lands/ship/cannon_shot.h"

#include "game/core/sfx.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"

void CannonShot::fire(Vec2 muzzle, Vec2 dir, double length, double burst) {
    auto* shot = new CannonShot;
    shot->length = length;
    shot->set_rotation(dir.angle() - PI / 2);
    FxLayers::add_air(shot, muzzle);
    FxLib::fire_burst(muzzle, burst);
    Sfx::play("cannon_fire"_id, -4);
}

void CannonShot::_frame(double delta) {
    _age += delta;
    queue_redraw();
    if (_age >= LIFE)
        queue_free();
}

void CannonShot::_draw(Canvas& canvas) {
    double share = _age / LIFE, fade = 1 - share, head = length * std::min(share * 3, 1.0);
    canvas.line({}, {0, head}, Color(1, 0.6, 0.25, 0.5 * fade), 6 * fade + 4);
    canvas.line({}, {0, head}, Color(1, 0.95, 0.75, 0.8 * fade), 2);
    for (int i = 0; i < 5; i++) {
        Vec2 at(std::sin(i * 2.4) * (4 + 10 * share), head * (i + 0.5) / 5);
        canvas.circle(at, 4 + 6 * share, Color(0.55, 0.54, 0.52, 0.35 * fade), 10);
    }
    if (share < 0.34)
        canvas.circle({0, head}, 4, Color(0.08, 0.08, 0.1), 10);
}
