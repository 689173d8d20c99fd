#include "game/world/map/map_breakables.h"

#include "engine/canvas/texture.h"
#include "engine/values/lists.h"
#include "game/defs/breakable_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/map/map_props.h"
#include "game/world/things/breakable_prop.h"
#include "game/world/things/in_sight.h"

namespace {

// Smallest distances in cells, for objects that don't stand on a marker themselves: from an object to markers and to
// the boss, between two clusters of objects, between two special objects, and between a cluster and a special object.
constexpr int MARKER_GAP = 2;
constexpr double BOSS_GAP = 7, CLUSTER_GAP = 6, SPECIAL_GAP = 9, CLUSTER_SPECIAL_GAP = 3;
constexpr Cell CLUSTER[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {1, 1}, {-1, 1}, {2, 0}, {-2, 0}};

Id pick(const List& weights, Random& random) {
    if (weights.empty())
        return {};
    return (*pick_weighted(weights, random, [](const Value& entry) { return entry.list()[1].whole(); })).list()[0].id();
}

// Returns for each cell whether no breakable object may stand there: near markers, in the middle of the route's rooms,
// and where something else stands.
std::vector<uint8_t> taken_cells(const MapGrid& grid, const Node2D* things) {
    std::vector<uint8_t> taken(grid.cells.size());
    for (const MapMarker& marker : grid.markers)
        for (int y = -MARKER_GAP; y <= MARKER_GAP; y++)
            for (int x = -MARKER_GAP; x <= MARKER_GAP; x++)
                if (Cell c = marker.cell + Cell{x, y}; grid.inside(c))
                    taken[grid.index(c)] = 1;
    for (Cell room : grid.route) {
        Cell middle = MapGrid::cell_of(grid.nearest_walkable(MapGrid::center(room * MapGrid::BLOCK + Cell{8, 8})));
        for (int y = -1; y <= MARKER_GAP; y++)
            for (int x = -1; x <= 1; x++)
                if (Cell c = middle + Cell{x, y}; grid.inside(c))
                    taken[grid.index(c)] = 1;
    }
    for (Node* node : things->children())  // also objects without a marker, such as torches
        if (auto* thing = dynamic_cast<Node2D*>(node))
            if (Cell c = MapGrid::cell_of(thing->position() - Vec2(0, 1)); grid.inside(c))
                taken[grid.index(c)] = 1;
    return taken;
}

Vec2 foot_in(Cell cell) { return MapGrid::center(cell) + Vec2(0, 0.3 * MapGrid::TILE); }

}  // namespace

bool MapBreakables::near(Cell cell, const std::vector<Cell>& cells, int gap) {
    return std::ranges::any_of(cells,
                               [&](Cell c) { return std::abs(c.x - cell.x) <= gap && std::abs(c.y - cell.y) <= gap; });
}

bool MapBreakables::far(Cell cell, const std::vector<Cell>& cells, double gap) {
    return std::ranges::none_of(cells, [&](Cell c) { return std::hypot(c.x - cell.x, c.y - cell.y) < gap; });
}

Breakable* MapBreakables::put(MapGrid& grid, const PropCatalog& catalog, Id kind, Cell cell, Node2D* parent,
                              Random* jitter) {
    const BreakableKind* def = BreakableDefs::get_def(kind);
    Id look = def ? def->look : kind;
    const PropEntry& entry = catalog.find(look);
    if (!entry || !Texture::exists(entry.path))
        return nullptr;
    PropEntry shown = entry;
    if (jitter && (cell.x + cell.y) % 2)  // so that neighbours can look different
        shown.use_variant("_b");
    auto thing = new BreakableProp(kind, shown, catalog.find(look.text() + "_open"));
    Vec2 at = foot_in(cell);
    if (jitter) {
        double x = jitter->range(-6, 6), y = jitter->range(-4, 4);
        at += Vec2(x, y);
    }
    thing->set_position(at.round());
    grid.add_breakable(thing);
    return parent->add_child(thing);
}

std::vector<Breakable*> MapBreakables::place(MapGrid& grid, Node2D* parent, Random& random) {
    std::vector<Breakable*> placed;
    Dict config = RegionDefs::get_def(grid.region).dict("breakables"_id);
    if (config.empty())
        return placed;
    const PropCatalog& catalog = MapProps::catalog(grid.tiles);
    auto keep = [&](Breakable* thing) {
        if (thing)
            placed.push_back(thing);
    };

    std::vector<uint8_t> avoided = taken_cells(grid, parent);
    Cell boss{-99, -99};
    std::vector<Cell> specials, reserved;
    size_t special = size_t(config.whole("special"_id)), clusters = size_t(config.whole("clusters"_id));
    for (const MapMarker& marker : grid.markers) {
        if (marker.type == "Boss"_id)
            boss = marker.cell;
        if (marker.type == "Chest"_id && specials.size() < special && grid.walkable(marker.cell))
            specials.push_back(marker.cell);
    }

    std::vector<Cell> open, by_wall;
    for (int y = 1; y < grid.size.y - 1; y++)
        for (int x = 1; x < grid.size.x - 1; x++) {
            Cell c{x, y};
            if (!grid.walkable(c) || avoided[grid.index(c)] || !far(c, {boss}, BOSS_GAP))
                continue;
            if (MapProps::open_cell(grid, c))
                open.push_back(c);
            else if (std::ranges::any_of(std::initializer_list<Cell>{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}, [&](Cell d) {
                         MapGrid::Kind kind = grid.at(c + d);
                         return kind == MapGrid::WALL || kind == MapGrid::VOID;
                     }))
                by_wall.push_back(c);
        }
    random.shuffle(open);
    random.shuffle(by_wall);

    for (Cell c : open) {
        if (specials.size() >= special)
            break;
        if (far(c, specials, SPECIAL_GAP) && !InSight::covered(foot_in(c), parent, foot_in(c).y))
            specials.push_back(c);
    }
    for (Cell c : specials) {
        reserved.push_back(c);
        keep(put(grid, catalog, pick(config.list("specials"_id), random), c, parent));
    }
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "GreatChest"_id) {
            reserved.push_back(marker.cell);
            keep(put(grid, catalog, marker.arg, marker.cell, parent));
        }

    std::vector<Cell> centers;
    for (Cell center : by_wall) {
        if (centers.size() >= clusters)
            break;
        if (!far(center, centers, CLUSTER_GAP) || !far(center, specials, CLUSTER_SPECIAL_GAP))
            continue;
        centers.push_back(center);
        int left = random.whole(2, 4);
        for (Cell offset : CLUSTER) {
            Cell c = center + offset;
            if (left <= 0)
                break;
            if (!grid.walkable(c) || avoided[grid.index(c)] || std::ranges::count(reserved, c))
                continue;
            reserved.push_back(c);
            left--;
            keep(put(grid, catalog, pick(config.list("common"_id), random), c, parent, &random));
        }
    }
    return placed;
}
