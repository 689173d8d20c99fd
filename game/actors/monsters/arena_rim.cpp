#include "game/actors/monsters/arena_rim.h"

#include "engine/canvas/canvas.h"
#include "game/actors/monsters/boss.h"

void ArenaRim::_frame(double) {
    if (!_boss || _boss->dead || !_boss->aware)
        return queue_free();
    _hero = Combat::player ? Combat::player->global_position() - global_position() : Vec2();
    modulate.a = float(std::clamp(1 - std::fabs(_hero.length() - _boss->arena_radius) / NEAR, 0.0, 1.0));
    queue_redraw();
}

void ArenaRim::_draw(Canvas& canvas) {
    if (!_boss || modulate.a <= 0)
        return;
    double r = _boss->arena_radius, middle = _hero.angle();
    canvas.arc({}, r, middle - HALF, middle + HALF, 24, {0, 0, 0, 0.35}, 4);
    canvas.arc({}, r, middle - HALF, middle + HALF, 24, _hero.length() < r ? Color(1, 0.86, 0.45, 0.9) : Color(1, 0.4, 0.3, 0.9), 2);
}
