#include "game/combat/bell_wave.h"

#include "game/combat/combat.h"
#include "game/fx/fx_lib.h"

void BellWave::_frame(double delta) {
    if (delta <= 0)
        return;
    _radius += speed * delta;
    if (_radius >= max_r)
        return queue_free();
    Vec2 here = global_position();
    for (Actor* target : Combat::friends()) {
        if (std::fabs(distance_to(target) - _radius) > WIDTH || !_already_hit.add(target))
            continue;
        if (!Combat::hurt_friend(
                target, {.ratio = damage_ratio, .level = level, .from = here, .elem = elem, .cause = "bell"_id}))
            continue;
        target->knockback(here.direction_to(target->global_position()), 10);
        FxLib::glow(target->global_position() - Vec2(0, 10), 9, {0.7, 0.92, 1.0});
    }
    queue_redraw();
}

void BellWave::_draw(Canvas& canvas) {
    double k = 1 - _radius / max_r;
    canvas.ring({}, _radius, {0.45, 0.75, 0.9, 0.5 * k}, WIDTH, 72);
    canvas.ring({}, _radius, {0.9, 0.97, 1.0, 0.9 * k}, 2, 72);
    canvas.ring({}, _radius - 6, {0.75, 0.9, 1.0, 0.4 * k}, 1, 72);
}
