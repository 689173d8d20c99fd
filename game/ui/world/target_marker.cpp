#include "game/ui/world/target_marker.h"

#include "game/actors/player/player.h"

void TargetMarker::_frame(double delta) {
    _clock += delta;
    bool had = _target;
    _target = player && !player->dead ? player->current_target(Player::ACQUIRE_RANGE) : nullptr;
    if (had || _target)
        queue_redraw();
}

void TargetMarker::_draw(Canvas& canvas) {
    if (!_target || !player)
        return;
    bool locked = _target.get() == player->locked_target.get();
    Color color = locked ? Color(1.0, 0.25, 0.2) : Color(1.0, 0.9, 0.6, 0.85);
    Vec2 feet = _target->global_position();
    double bounce = int(_clock * 3) % 2 == 0 ? 1 : 0;
    Vec2 over = (feet - Vec2(0, _target->body_height + 8 + bounce)).round();
    for (int row = 0; row < 3; row++)
        canvas.rect({over + Vec2(row - 2, row - 3), Vec2(5 - 2 * row, 1)}, color);
    if (!locked)
        return;
    double w = _target->radius + 4;
    feet = feet.round();
    canvas.rect({feet + Vec2(-w, -3), Vec2(1, 7)}, color);
    canvas.rect({feet + Vec2(w, -3), Vec2(1, 7)}, color);
    for (double y : {-3, 3}) {
        canvas.rect({feet + Vec2(-w, y), Vec2(3, 1)}, color);
        canvas.rect({feet + Vec2(w - 2, y), Vec2(3, 1)}, color);
    }
}
