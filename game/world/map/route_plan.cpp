#include "game/world/map/route_plan.h"

#include "game/world/map/map_generator.h"

#include <algorithm>

static constexpr auto& DIRS = MapGenerator::DIRS;
static constexpr int ROUTE_TRIES = 40;

static int distance(Cell a, Cell b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }

RoutePlan::Size RoutePlan::size_of(const Dict& record) {
    Id name = record.id("size"_id, "m"_id);
    Size size = name == "s"_id   ? Size{{4, 3}, 6, 7, 1, 1, 5.5, 0}
                : name == "l"_id ? Size{{6, 4}, 10, 11, 2, 2, 6, 2}
                                 : Size{{5, 4}, 8, 9, 2, 2, 6, 1};
    if (List own = record.list("layout"_id); !own.empty()) {
        List blocks = own[0].list(), route = own[1].list(), forks = own[2].list();
        size.blocks = {blocks[0].whole(), blocks[1].whole()};
        size.route_min = route[0].whole(), size.route_max = route[1].whole();
        size.forks_min = forks[0].whole(), size.forks_max = forks[1].whole();
    }
    return size;
}

bool RoutePlan::find() {
    if (!_find_route() || !_add_forks())
        return false;
    _give_roles();
    return true;
}

bool RoutePlan::is_connected(Cell block, int dir) const {
    auto found = links.find(block);
    return found != links.end() && std::ranges::count(found->second, dir) > 0;
}

bool RoutePlan::_free(Cell block) const {
    return block.x >= 0 && block.y >= 0 && block.x < _size.blocks.x && block.y < _size.blocks.y &&
           !std::ranges::count(route, block);
}

bool RoutePlan::_find_route() {
    int length = _random.whole(_size.route_min, _size.route_max);
    for (int i = 0; i < ROUTE_TRIES; i++) {
        bool left = _random.chance(0.5);
        route = {left ? Cell{0, _random.whole(0, _size.blocks.y - 1)} : Cell{_random.whole(0, _size.blocks.x - 1), 0}};
        if (_walk(size_t(length)))
            return true;
    }
    return false;
}

// Extends the route to `length` blocks, and returns false if that is impossible. It tries all directions, in most steps
// first those that lead away from the start.
bool RoutePlan::_walk(size_t length) {
    if (route.size() == length)
        return true;
    std::vector<Cell> dirs(DIRS.begin(), DIRS.end());
    _random.shuffle(dirs);
    Cell at = route.back(), first = route.front();
    if (_random.chance(0.6))
        std::ranges::stable_sort(dirs,
                                 [&](Cell a, Cell b) { return distance(at + a, first) > distance(at + b, first); });
    for (Cell dir : dirs) {
        // Indoors, a landmark stands at the north wall of the first and of the last room, so the route can't pass
        // there.
        bool through_landmark = _record.id("kind"_id) == "dungeon"_id &&
                                ((route.size() == 1 && dir.y < 0) || (route.size() + 1 == length && dir.y > 0));
        if (!_free(at + dir) || through_landmark)
            continue;
        route.push_back(at + dir);
        if (_walk(length))
            return true;
        route.pop_back();
    }
    return false;
}

void RoutePlan::_link(Cell a, Cell b) {
    for (int dir = 0; dir < 4; dir++) {
        if (a + DIRS[size_t(dir)] == b)
            links[a].push_back(dir);
        if (b + DIRS[size_t(dir)] == a)
            links[b].push_back(dir);
    }
}

bool RoutePlan::_add_forks() {
    for (size_t i = 1; i < route.size(); i++)
        _link(route[i - 1], route[i]);
    size_t wanted = size_t(_random.whole(_size.forks_min, _size.forks_max));
    std::vector<Cell> inner(route.begin() + 1, route.end() - 1);
    _random.shuffle(inner);
    for (Cell from : inner) {
        if (forks.size() >= wanted)
            break;
        std::vector<Cell> dirs(DIRS.begin(), DIRS.end());
        _random.shuffle(dirs);
        for (Cell dir : dirs)
            if (_free(from + dir) && !std::ranges::count(forks, from + dir)) {
                forks.push_back(from + dir);
                fork_of[from + dir] = from;
                _link(from, from + dir);
                break;
            }
    }
    all = route;
    all.insert(all.end(), forks.begin(), forks.end());
    return !forks.empty();
}

void RoutePlan::_give_roles() {
    for (Cell block : all)
        roles[block] = "normal";
    roles[route.front()] = "entry";
    roles[route.back()] = _record.has("boss"_id) ? "boss" : "exit";
    std::vector<Cell> spots = forks, inner(route.begin() + 1, route.end() - 1);
    std::ranges::stable_sort(spots,
                             [&](Cell a, Cell b) { return distance(a, route.front()) > distance(b, route.front()); });
    _random.shuffle(inner);
    spots.insert(spots.end(), inner.begin(), inner.end());
    std::vector<Id> wanted;
    if (_record.has("quest"_id))
        wanted.push_back("quest");
    if (_record.has("great_chest"_id))
        wanted.push_back("great");
    if (_record.has("side"_id))
        wanted.push_back("side");
    wanted.insert(wanted.end(), {"chest", "shrine"});
    for (size_t i = 0; i < std::min(wanted.size(), spots.size()); i++)
        roles[spots[i]] = wanted[i];
}
