#include "game/ui/world/way_arrow.h"

#include "game/actors/player/player.h"
#include "game/ui/hud/minimap.h"

Vec2 WayArrow::_way() const {
    if (!player || player->dead || !map || !map->grid || !map->goal.finite())
        return {};
    Vec2 hero = player->position();
    if (hero.distance_to(map->goal) < THERE)
        return {};
    for (Vec2 point : map->grid->find_path(hero, map->goal))
        if (point.distance_to(hero) >= AHEAD)
            return hero.direction_to(point);
    return hero.direction_to(map->goal);
}

void WayArrow::_frame(double delta) {
    _clock += delta;
    _look_t -= delta;
    if (_look_t <= 0) {
        _look_t = LOOK;
        _dir = _way();
    }
    double wanted = _dir != Vec2() ? 1 : 0;
    if (_strength == 0 && wanted == 0)
        return;
    _strength = move_toward(_strength, wanted, 4 * delta);
    if (player)
        set_position(player->position().round());
    queue_redraw();
}

void WayArrow::_draw(Canvas& canvas) {
    constexpr double SQUASH = 0.62;                // the ground is seen from above and before
    if (_strength <= 0 || _dir == Vec2())
        return;
    Vec2 n{-_dir.y, _dir.x};
    auto on_ground = [](Vec2 at) { return Vec2(at.x, at.y * SQUASH); };
    for (int i = 0; i < 2; i++) {                  // two hooks that run ahead one after the other
        double beat = 0.55 + 0.45 * std::sin(5 * _clock - 1.2 * i), out = 26 + 9 * i;
        std::vector<Vec2> hook;
        for (Vec2 at : {_dir * (out + 7), _dir * (out - 3) + n * 8, _dir * (out + 1), _dir * (out - 3) - n * 8})
            hook.push_back(on_ground(at));
        canvas.polyline(hook, Color(BLACK, 0.55 * _strength), 3, true);
        canvas.polygon(hook, Color(Minimap::COL_QUEST_ARROW, beat * _strength));
    }
}
