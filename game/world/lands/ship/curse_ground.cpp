#include "game/world/lands/ship/curse_ground.h"

#include "engine/bodies/body.h"
#include "game/bodies/actor.h"
#include "game/ground/breakable.h"
#include "game/world/lands/coast/sea_tiles.h"
#include "game/world/map/map_painter.h"

namespace {

const Color NIGHT = Color::html("05090b");  // colour around the zones
constexpr int NIGHT_MARGIN = 40;            // cells around the map that have this colour

constexpr double FOAM = 0.45;  // s per frame of an animated shore

}  // namespace

void CurseGround::paint(Node2D* standing, Node2D* glows) {
    for (int zone = 0; zone < int(map->zones.size()); zone++)
        _paint_zone(zone, standing, glows);
    MapGrid* grid = map->grid.get();
    grid->build_nav();
    // One body has the collision walls of all zones.
    walls = add_child(new Walls);
    walls->layer = Actor::LAYER_WORLD;
    std::vector<uint8_t> solid(grid->cells.size());
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            solid[grid->index({x, y})] = !grid->walkable({x, y});
    walls->set_cells(grid->size.x, grid->size.y, MapGrid::TILE, solid);
    grid->blocked_changed.connect(this, [this](Cell cell, bool) { walls->set_cell(cell, !map->grid->walkable(cell)); });
    queue_redraw();
}

void CurseGround::_paint_zone(int index, Node2D* standing, Node2D* glows) {
    const CurseMap::Zone& zone = map->zones[size_t(index)];
    std::vector<Cell> sea;
    auto grid = std::make_shared<MapGrid>(zone.size.x, zone.size.y);
    grid->outdoor = false;
    grid->region = map->grid->region;
    grid->tiles = zone.tiles;
    grid->seed = hash_of({map->grid->seed, index});
    for (int y = 0; y < zone.size.y; y++)
        for (int x = 0; x < zone.size.x; x++) {
            Cell cell{x, y}, there = zone.at + cell;
            grid->put(cell, map->grid->at(there));
            if (map->near_sea.contains(there))
                grid->block(cell);
            if (map->grid->extra_water.contains(there))
                sea.push_back(there);
        }
    for (MapMarker marker : map->grid->markers)
        if (zone.has(marker.cell)) {
            marker.cell = marker.cell - zone.at;
            grid->markers.push_back(marker);
        }

    const Vec2 corner = Vec2(zone.at.x, zone.at.y) * MapGrid::TILE;
    auto painter = new MapPainter;
    painter->name = "Zone" + std::to_string(index);
    painter->draw_void = false;
    painter->set_position(corner);
    add_child(painter);
    auto things = new Node2D, lights = new Node2D;
    painter->paint(grid.get(), standing->add_child(things), glows->add_child(lights));
    painter->body->clear();  // not needed: `walls` has the collision walls of all zones
    _settle(things, standing, corner);
    _settle(lights, glows, corner);
    for (int y = 0; y < zone.size.y; y++)
        for (int x = 0; x < zone.size.x; x++)
            if (MapGrid::is_ground(grid->at({x, y})) && !grid->walkable({x, y}))
                map->grid->block(zone.at + Cell{x, y});
    painters.push_back(painter);
    _grids.push_back(grid);
    _seas.push_back(nullptr);
    for (Cell cell : sea)
        _draw_sea_cell(index, cell);
}

// Moves all children of `painted`, which are positioned relative to the zone's corner, to a layer of the level.
void CurseGround::_settle(Node2D* painted, Node2D* layer, Vec2 corner) {
    for (Node* node : painted->children_copy()) {
        auto* thing = static_cast<Node2D*>(node);
        thing->set_position(thing->position() + corner);
        thing->move_to(layer);
        if (auto* breakable = dynamic_cast<Breakable*>(thing))
            map->grid->add_breakable(breakable);
    }
    painted->free_now();
}

void CurseGround::flood(const std::vector<Cell>& cells, bool deep) {
    MapGrid* grid = map->grid.get();
    std::vector<Cell> changed;
    for (Cell cell : cells) {
        if (map->zone_of(cell) < 0)
            continue;
        if (deep && grid->walkable(cell)) {
            grid->block(cell);
            map->near_sea.insert(cell);
        }
        if (grid->extra_water.insert(cell).second)
            changed.push_back(cell);
    }
    draw_sea(changed);
}

void CurseGround::drain(const std::vector<Cell>& cells) {
    MapGrid* grid = map->grid.get();
    std::vector<Cell> changed;
    for (Cell cell : cells) {
        if (map->near_sea.erase(cell))  // cells that something else blocks, such as a mast, stay blocked
            grid->unblock(cell);
        if (grid->extra_water.erase(cell))
            changed.push_back(cell);
    }
    draw_sea(changed);
}

void CurseGround::draw_sea(const std::vector<Cell>& changed) {
    std::unordered_set<Cell> stale;  // cells whose tiles must be drawn anew, because a shore depends on its neighbours
    for (Cell cell : changed)
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                stale.insert(cell + Cell{x, y});
    for (Cell cell : stale)
        if (int zone = map->zone_of(cell); zone >= 0 && zone < int(_seas.size()))
            _draw_sea_cell(zone, cell);
}

void CurseGround::_draw_sea_cell(int zone, Cell cell) {
    TileLayer*& sea = _seas[size_t(zone)];
    if (!sea) {
        MapPainter* painter = painters[size_t(zone)];
        sea = painter->add_child(SeaTiles::layer(FOAM), painter->top->index());  // below the tops of walls
    }
    Cell corner = map->zones[size_t(zone)].at, own = cell - corner;
    const std::unordered_set<Cell>& water = map->grid->extra_water;
    if (water.contains(cell))
        return SeaTiles::lay(sea, own, SeaTiles::DEEP, [&](Cell at) { return water.contains(at + corner); });
    for (Cell quarter : {Cell{0, 0}, {1, 0}, {0, 1}, {1, 1}})
        sea->erase(own * 2 + quarter);
}

void CurseGround::_draw(Canvas& canvas) {
    double edge = NIGHT_MARGIN * MapGrid::TILE;
    canvas.rect(Rect({-edge, -edge}, map->grid->size_px() + Vec2(2 * edge, 2 * edge)), NIGHT);
}
