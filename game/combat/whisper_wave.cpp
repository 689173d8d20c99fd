#include "game/combat/whisper_wave.h"

#include "game/combat/combat.h"
#include "game/fx/fx_lib.h"

void WhisperWave::_frame(double delta) {
    if (delta <= 0)
        return;
    _radius += speed * delta;
    if (_radius >= max_r)
        return queue_free();
    for (Actor* target : Combat::friends()) {
        if (std::fabs(distance_to(target) - _radius) > WIDTH || !_already_passed.add(target) ||
            target->velocity.length() >= MOVING)
            continue;
        Combat::hurt_friend(target, {damage_ratio, level, global_position(), "light"_id});
        FxLib::void_puff(target->global_position() - Vec2(0, 12), 10);
    }
    queue_redraw();
}

void WhisperWave::_draw(Canvas& canvas) {
    double k = 1 - _radius / max_r;
    canvas.ring({}, _radius, {0.55, 0.42, 1.0, 0.8 * k}, WIDTH * 0.6, 96);
    canvas.ring({}, _radius, {0.92, 0.88, 1.0, 0.9 * k}, 3, 96);
}
