#include "game/ui/hud/auto_walk.h"

#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"

namespace {
constexpr double REPATH = 1.0;        // time between two path searches, s
constexpr double STUCK_EVERY = 0.25;  // time between two checks whether the hero is stuck, s
constexpr double STUCK_MOVE = 4;      // px; if the hero moved less than this since the last check, he is stuck
constexpr double SIDE_TIME = 0.3;     // duration of a sidestep, s
constexpr int MAX_STALLS = 4;         // the walk ends after this many searches in a row without a shorter path
constexpr double POINT_NEAR = 6;      // px; distance at which a point of the path counts as reached
constexpr double ARRIVED_NEAR = 24;   // px; if no path exists, a target this near counts as reached
// px; a path may end before its target. If the distance left is larger than `END_NEAR`, the walk has failed. For a
// target whose own cell isn't walkable, the limit is `BLOCKED_NEAR`.
constexpr double END_NEAR = 2 * MapGrid::TILE;
constexpr double BLOCKED_NEAR = 4 * MapGrid::TILE;
}  // namespace

void AutoWalk::start(Vec2 point, std::function<void()> on_arrive, double near) {
    Minimap* map = _hud->minimap;
    Player* hero = _hud->player;
    if (!map->grid || !hero)
        return;
    _hud->big_map->hide();
    stop();
    double away = hero->position().distance_to(point);
    if (away > near)
        _path = map->grid->find_path(hero->position(), point);
    if (!_path.empty()) {
        map->auto_target = point;
        _plan_wait = REPATH;
        _on_arrive = std::move(on_arrive);
        _near = near;
    } else if (away > std::max(ARRIVED_NEAR, near)) {
        _give_up("走不过去");
    } else if (on_arrive) {
        on_arrive();
    }
}

void AutoWalk::stop() {
    _path.clear();
    _on_arrive = nullptr;
    _near = _side_left = 0;
    _shortest = 0;
    _stalls = 0;
    _check_from = _hud->minimap->auto_target = NOWHERE;
}

void AutoWalk::_give_up(const std::string& why) {
    stop();
    _hud->show_toast(why);
}

void AutoWalk::_arrive() {
    std::function<void()> then = std::move(_on_arrive);  // called after `stop`, because it may start another walk
    stop();
    if (then)
        then();
}

std::vector<Vec2> AutoWalk::path_ahead(int count) const {
    return {_path.begin(), _path.begin() + std::min(count, int(_path.size()))};
}

Vec2 AutoWalk::step(double delta) {
    if (_hud->player->dead)  // after a revival the hero waits for new input
        stop();
    if (_path.empty())
        return {};
    const MapGrid& grid = *_hud->minimap->grid;
    Vec2 here = _hud->player->position(), goal = _hud->minimap->auto_target;
    if (Actor* enemy = Combat::nearest(here, Hud::AUTO_STOP_ENEMY); enemy && !dynamic_cast<TrainingDummy*>(enemy)) {
        _give_up("附近有怪物");
        return {};
    }
    _plan_wait -= delta;
    if (_plan_wait <= 0 && !_search_path())
        return {};
    while (!_path.empty() && _path.front().distance_to(here) <= POINT_NEAR)
        _path.erase(_path.begin());
    double left = here.distance_to(goal);
    if (_path.empty() && left > (grid.walkable(MapGrid::cell_of(goal)) ? END_NEAR : BLOCKED_NEAR)) {
        // The path ended at the nearest reachable position, which is too far from the target.
        _give_up("走不过去");
        return {};
    }
    if (_path.empty() || (_near > 0 && left <= _near)) {
        _arrive();
        return {};
    }
    return _unstick(here.direction_to(_path.front()), delta);
}

// Searches the path again. Returns false if the walk has ended.
bool AutoWalk::_search_path() {
    Vec2 here = _hud->player->position(), goal = _hud->minimap->auto_target;
    _plan_wait = REPATH;
    _path = _hud->minimap->grid ? _hud->minimap->grid->find_path(here, goal) : std::vector<Vec2>();
    if (_path.empty()) {
        if (here.distance_to(goal) <= ARRIVED_NEAR)
            _arrive();
        else
            _give_up("走不过去");
        return false;
    }
    if (!_shortest || _path.size() < _shortest) {
        _shortest = _path.size();
        _stalls = 0;
    } else if (++_stalls >= MAX_STALLS) {
        _give_up("前面被挡住了");
        return false;
    }
    return true;
}

// Returns `dir`. After the hero got stuck, it returns a direction to the side for a moment, alternately right and left.
Vec2 AutoWalk::_unstick(Vec2 dir, double delta) {
    Vec2 here = _hud->player->position();
    if (_side_left > 0) {
        _side_left -= delta;
        return (dir + dir.orthogonal() * (2 * _side)).normalized();
    }
    _check_wait -= delta;
    if (!_check_from.finite()) {
        _check_from = here;
        _check_wait = STUCK_EVERY;
    }
    if (_check_wait > 0)
        return dir;
    _check_wait = STUCK_EVERY;
    double moved = _check_from.distance_to(here);
    _check_from = here;
    if (moved >= STUCK_MOVE)
        return dir;
    _side = -_side;
    _side_left = SIDE_TIME;
    if (_path.size() > 1 && here.distance_to(_path.front()) <= MapGrid::TILE)
        _path.erase(_path.begin());
    return dir;
}
