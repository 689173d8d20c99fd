#include "game/ui/hud/exit_arrow.h"

#include "engine/canvas/renderer.h"
#include "engine/tree/clock.h"
#include "game/actors/player/player.h"
#include "game/core/slow_clock.h"
#include "game/ui/hud/covered_areas.h"
#include "game/ui/hud/minimap.h"

ExitArrow::ExitArrow(Minimap* map, const CoveredAreas& covered) : _map(map), _covered(covered) {
    filter = IGNORE;
    top_level = true;
}

void ExitArrow::update() {
    if (_drawn || !_arrows().empty())
        queue_redraw();
}

// Returns the position to which the golden arrow points. If the target is far away, this is in the direction of the
// next turn of the path, because there may be a forest between the hero and the target.
Vec2 ExitArrow::_next_turn(Vec2 goal) {
    // px; a target within `NEAR` needs no path. A turn of the path counts if it is at least `AHEAD` from the hero. The
    // arrow then points to a position `FAR` away in that direction.
    constexpr double NEAR = 330, AHEAD = 150, FAR = 2000;
    constexpr int LOOK = 500;  // time between two path searches, ms
    Vec2 hero = _map->player->position();
    if (!goal.finite() || hero.distance_to(goal) < NEAR)
        return goal;
    if (Clock::ms() - _turn_time >= LOOK) {
        _turn_time = Clock::ms();
        std::vector<Vec2> path = _map->grid->find_path(hero, goal);
        auto turn = std::ranges::find_if(path, [hero](Vec2 point) { return point.distance_to(hero) >= AHEAD; });
        _turn = turn == path.end() ? goal : *turn;
    }
    return hero + hero.direction_to(_turn) * FAR;
}

std::vector<ExitArrow::Arrow> ExitArrow::_arrows() {
    std::vector<Arrow> arrows;
    if (!_map->grid || !_map->world_viewport || !_map->player)
        return arrows;
    if (_map->side_arrow && _map->side_spot.finite())
        arrows.push_back({_map->side_spot, Minimap::COL_SIDE, 0.8});

    Vec2 target = _map->quest_target(), quest = _next_turn(target);
    Vec2 goal = _map->exit_found ? _map->grid->exit_pos : _map->next_spot;
    Color color = Minimap::COL_EXIT;
    if (!goal.finite()) {
        color = Minimap::COL_MOB;
        Vec2 hero = _map->player->position();
        for (const Ref<Actor>& mob : _map->mob_dots)
            if (mob && !mob->dead && (!goal.finite() || mob->position().distance_to(hero) < goal.distance_to(hero)))
                goal = mob->position();
    }
    if (goal.finite() && goal != target)
        arrows.push_back({goal, color, 1});
    if (quest.finite())
        arrows.push_back({quest, Color(Minimap::COL_QUEST_ARROW, 0.7 + 0.3 * std::sin(5 * SlowClock::now())), 1.35});
    return arrows;
}

void ExitArrow::_draw(Canvas& canvas) {
    _drawn = false;
    for (const Arrow& arrow : _arrows())
        _draw_arrow(canvas, arrow, _map->world_viewport->to_screen(arrow.to));
}

void ExitArrow::_draw_arrow(Canvas& canvas, const Arrow& arrow, Vec2 goal) {
    Rect screen{Vec2(), Renderer::get().base_size()};
    if (screen.size.x <= 2 * MARGIN || screen.size.y <= 2 * MARGIN || screen.grow(-MARGIN / 2).has(goal))
        return;
    double k = arrow.size;
    Vec2 d = screen.center().direction_to(goal), n{-d.y, d.x}, tip = _covered.place_arrow(goal, MARGIN, 8 * k);
    std::vector<Vec2> dart{tip + d * (8 * k), tip - d * (6 * k) + n * (7 * k), tip - d * (2 * k),
                           tip - d * (6 * k) - n * (7 * k)};
    if (arrow.size > 1)  // an opaque background keeps the pulsing golden arrow from looking dim
        canvas.polygon(dart, arrow.color.darkened(0.25).with_alpha(1));
    canvas.polygon(dart, Color(arrow.color, arrow.color.a * 0.85));
    canvas.polyline(dart, Color(BLACK, 0.6), 1, true);
    _drawn = true;
}
