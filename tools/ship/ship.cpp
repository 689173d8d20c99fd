// Checks whether data/maps/ship.txt can be played to its end, in any order, and prints how much
// time and space it leaves the hero. The build runs this program whenever a table has changed.

#include "tools/ship/ship.h"

#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/ship_things.h"

#include <cstdio>
#include <queue>

bool Ship::load() {
    map = CurseMap::load("ship");
    if (!map)
        return false;
    for (const std::string& fault : map->faults)
        std::fprintf(stderr, "%s\n", fault.c_str());
    faults = int(map->faults.size());
    grid = map->grid.get();
    grid->region = "act8_ship";
    grid->seed = RegionDefs::map_seed(grid->region);
    Node* root = tree().root();
    auto ground = root->add_child(new CurseGround(map));
    ground->paint(root->add_child(new Node2D), root->add_child(new Node2D));
    for (const auto& [mark, cells] : map->marks)
        for (Cell cell : cells) {
            const ShipThing* thing = ShipThing::find(mark);
            // Props on the ground may be in the way as well.
            if ((thing && thing->place == ShipThing::BLOCKS) || mark == 'd')
                grid->block(cell);
        }
    return true;
}

void Ship::expect(bool well, Cell at, const std::string& otherwise) {
    if (well)
        return;
    faults++;
    if (int zone = map->zone_of(at); zone >= 0) {
        const CurseMap::Zone& where = map->zones[size_t(zone)];
        std::fprintf(stderr, "data/maps/ship.txt:%d:%d: ", where.line + at.y - where.at.y, at.x - where.at.x + 1);
    }
    std::fprintf(stderr, "%s\n", otherwise.c_str());
}

bool Ship::in(Cell cell, const char* name) const {
    int zone = map->zone_of(cell);
    return zone >= 0 && map->zones[size_t(zone)].name == name;
}

bool Ship::marked(Cell cell, const char* any_of) const {
    for (const char* mark = any_of; *mark; mark++)
        if (std::ranges::count(map->all(*mark), cell))
            return true;
    return false;
}

Cells Ship::near(Vec2 point, double reach, const Cells& among) const {
    Cells found;
    for (Cell cell : among)
        if (MapGrid::center(cell).distance_to(point) < reach)
            found.insert(cell);
    return found;
}

Cells Ship::walk(Cell from, const Cells& closed) const {
    Cells seen;
    std::vector<Cell> open{from};
    while (!open.empty()) {
        Cell cell = open.back();
        open.pop_back();
        if (!grid->walkable(cell) || closed.contains(cell) || !seen.insert(cell).second)
            continue;
        for (Cell step : {Cell{1, 0}, {0, 1}, {-1, 0}, {0, -1}})
            open.push_back(cell + step);
    }
    return seen;
}

std::vector<Cell> Ship::route(Cell from, const std::function<bool(Cell)>& there, const Cells& closed) const {
    struct Best {
        double length;
        Cell before;
    };
    std::map<Cell, Best> best{{from, {0, from}}};
    using Open = std::pair<double, Cell>;
    std::priority_queue<Open, std::vector<Open>, std::greater<>> open;
    open.push({0, from});
    auto free = [&](Cell cell) { return grid->walkable(cell) && !closed.contains(cell); };
    while (!open.empty()) {
        auto [length, cell] = open.top();
        open.pop();
        if (there(cell)) {
            std::vector<Cell> way{cell};
            while (way.back() != from)
                way.push_back(best[way.back()].before);
            std::ranges::reverse(way);
            return way;
        }
        if (length > best[cell].length)
            continue;
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++) {
                Cell next = cell + Cell{x, y};
                double sum = length + std::hypot(x, y);
                auto known = best.find(next);
                if (!free(next) || !free(cell + Cell{x, 0}) || !free(cell + Cell{0, y}) ||
                    (known != best.end() && known->second.length <= sum))
                    continue;
                best[next] = {sum, cell};
                open.push({sum, next});
            }
    }
    return {};
}

double Ship::length(const std::vector<Cell>& route) {
    double sum = route.empty() ? 1e9 : 0;
    for (size_t i = 1; i < route.size(); i++)
        sum += std::hypot(route[i].x - route[i - 1].x, route[i].y - route[i - 1].y);
    return sum;
}

int main() {
    std::string error;
    if (!Renderer::get().start(Renderer::COUNTING, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    Ship ship;
    if (!ship.load()) {
        std::fprintf(stderr, "data/maps/ship.txt can't be read\n");
        return 1;
    }
    check_marks(ship);
    if (!ship.faults) {  // the other checks rely on the marks
        check_orders(ship);
        check_dangers(ship);
        check_escape(ship);
    }
    tree().reset();
    return ship.faults ? 1 : 0;
}
