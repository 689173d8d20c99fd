#include "game/ui/world/way_arrow.h"

#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/core/slow_clock.h"
#include "game/ui/hud/minimap.h"

Vec2 WayArrow::_find_direction() const {
    if (!player || player->dead || !map || !map->grid)
        return {};
    Vec2 hero = player->position(), goal = map->quest_spot();
    if (!goal.finite() || hero.distance_to(goal) < ARRIVED)
        return {};
    for (Vec2 point : map->grid->find_path(hero, goal))
        if (point.distance_to(hero) >= AHEAD)
            return hero.direction_to(point);
    return hero.direction_to(goal);
}

void WayArrow::_frame(double delta) {
    _search_wait -= delta;
    if (_search_wait <= 0) {
        _search_wait = SEARCH_EVERY;
        _dir = _find_direction();
    }
    // Hidden while the game is paused, because it would cover the speaker in a dialogue.
    double wanted = _dir != Vec2() && !tree().paused ? 1 : 0;
    if (_strength == 0 && wanted == 0)
        return;
    _strength = move_toward(_strength, wanted, 4 * delta);
    if (player)
        set_position(player->position().round());
    queue_redraw();
}

void WayArrow::_draw(Canvas& canvas) {
    constexpr double SQUASH = 0.8;  // the ground is seen at an angle, so the arrow is flattened
    if (_strength <= 0 || _dir == Vec2())
        return;
    double out = 30 + 2.5 * std::sin(5 * SlowClock::now());
    Vec2 n{-_dir.y, _dir.x}, at = Vec2(0, -11) + _dir * out;  // the arrow's position on a circle around the hero
    std::vector<Vec2> dart;
    for (Vec2 corner : {_dir * 13, _dir * -7 + n * 8, _dir * -2, _dir * -7 - n * 8})
        dart.push_back(at + Vec2(corner.x, corner.y * SQUASH));
    canvas.polyline(dart, Color(BLACK, 0.7 * _strength), 3, true);
    canvas.polygon(dart, Color(Minimap::COL_QUEST_ARROW, _strength));
}
