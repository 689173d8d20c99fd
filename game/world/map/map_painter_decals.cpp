#include "game/world/map/map_painter.h"

#include "engine/canvas/sprite.h"
#include "game/ground/map_grid.h"
#include "game/world/map/map_props.h"

#include <algorithm>
#include <array>
#include <unordered_map>

namespace {

// Marks are images on the ground, such as cracks, tracks or the remains of a hull.
constexpr double DECAL_MIN_DIST = 24;  // px; two marks are at least this far apart
constexpr double WIDE_MARK = 40;       // px; marks of at least this width must not overlap each other or be cut off
constexpr double RARE_MARK = 5000;     // square px; equal marks of at least this size are at least SCREEN apart
constexpr Vec2 TWINS_APART(170, 110);  // px between two smaller marks that are equal
constexpr Vec2 SCREEN{640, 360};       // px; about the part of the map that is visible at once

// True if a mark of that size would cover the waypoint, or the foot of a gate or a ladder.
bool lies_on_a_way(const MapGrid& grid, Vec2 at, Vec2 size) {
    constexpr Vec2 ROOM(40, 28);  // px that stay free on each side of the waypoint or gate
    return std::ranges::any_of(std::array{grid.waypoint_pos, grid.side_pos, grid.back_pos}, [&](Vec2 way) {
        Vec2 off = way - at;
        return std::abs(off.x) < ROOM.x + size.x / 2 && std::abs(off.y) < ROOM.y + size.y / 2;
    });
}

// True if a gate would hide a part of the mark. The rest of the mark would then seem to grow out of the gate.
bool lies_behind_a_gate(const MapGrid& grid, Rect mark) {
    constexpr Vec2 GATE(110, 130);  // px: area above its foot that a gate covers
    return std::ranges::any_of(std::array{grid.side_pos, grid.back_pos},
                               [&](Vec2 foot) { return mark.overlaps(Rect(foot - Vec2(GATE.x / 2, GATE.y), GATE)); });
}

// True if something solid stands on the mark.
bool is_blocked(const MapGrid& grid, Rect mark) {
    Cell first = MapGrid::cell_of(mark.position), last = MapGrid::cell_of(mark.end());
    for (int y = first.y; y <= last.y; y++)
        for (int x = first.x; x <= last.x; x++)
            if (Cell c{x, y}; grid.inside(c) && grid.blocked[grid.index(c)] && mark.has(MapGrid::center(c)))
                return true;
    return false;
}

// True if a part of the mark would lie in water or in a wall, or if something solid in front of the mark would hide
// much of it.
bool is_cut_off(const MapGrid& grid, Rect mark) {
    const int before = mark.size.x * mark.size.y < RARE_MARK ? 2 : 5;  // cells south of the mark that must be free
    Cell first = MapGrid::cell_of(mark.position), last = MapGrid::cell_of(mark.end());
    for (int y = first.y; y <= last.y + before; y++)
        for (int x = first.x; x <= last.x; x++)
            if (Cell c{x, y};
                y <= last.y ? !MapGrid::is_ground(grid.at(c)) : grid.inside(c) && grid.blocked[grid.index(c)])
                return true;
    return false;
}

}  // namespace

void MapPainter::_paint_decals() {
    std::vector<Texture> images;
    for (const Value& decal : meta.list("decals"_id))
        images.push_back(MapProps::image(grid->tiles, decal.dict().text("file"_id)));
    std::vector<Cell> cells;
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            if (grid->walkable({x, y}) && !(_pools && grid->at({x, y}) == MapGrid::LOW))
                cells.push_back({x, y});
    if (images.empty() || cells.empty())
        return;
    std::unordered_map<Cell, std::vector<Vec2>> taken;  // positions that have been tried, by cell
    // Areas that wide marks must not overlap. The first `laid` of them are flat props and salt, which small marks must
    // not overlap either. The others are wide marks.
    std::vector<Rect> wide;
    for (Node* child : decals->children())
        if (auto* laid = dynamic_cast<Sprite*>(child))
            wide.push_back(Rect(laid->position() - laid->texture.size() / 2, laid->texture.size()));
    for (const MapMarker& marker : grid->markers)
        if (marker.type == "SaltStack"_id)
            wide.push_back({Vec2(marker.cell.x, marker.cell.y) * TILE_PX, Vec2(TILE_PX, TILE_PX)});
    const size_t laid = wide.size();
    std::vector<Rect> all = wide;
    int attempts = int(double(cells.size()) * meta.num("decal_density"_id, 0.05));
    for (int i = 0; i < attempts; i++) {
        Cell cell = cells[_random.raw() % cells.size()];
        double x = _random.range(0, TILE_PX), y = _random.range(0, TILE_PX);
        Vec2 at = Vec2(cell.x * TILE_PX + x, cell.y * TILE_PX + y);
        bool free = true;
        for (int dy = -1; dy <= 1; dy++)
            for (int dx = -1; dx <= 1; dx++)
                if (auto found = taken.find(cell + Cell{dx, dy}); found != taken.end())
                    for (Vec2 other : found->second)
                        free = free && other.distance_to(at) >= DECAL_MIN_DIST;
        if (!free)
            continue;
        taken[cell].push_back(at);
        const Texture& image = images[_random.raw() % images.size()];
        if (lies_on_a_way(*grid, at, image.size()))
            continue;
        Rect own = Rect(at - image.size() / 2, image.size()).grow(-3);
        bool is_wide = image.size().x >= WIDE_MARK;
        if (std::any_of(wide.begin(), is_wide ? wide.end() : wide.begin() + int64_t(laid),
                        [own](Rect other) { return other.overlaps(own); }))
            continue;
        if (is_wide && is_blocked(*grid, own))
            continue;
        Vec2 apart = image.size().x * image.size().y >= RARE_MARK ? SCREEN : TWINS_APART;
        auto twin = [own, apart](Rect other) {  // marks of the same size are taken for equal
            Vec2 away = other.position - own.position;
            return other.size == own.size && std::abs(away.x) < apart.x && std::abs(away.y) < apart.y;
        };
        if (std::ranges::any_of(all, twin))
            continue;
        const bool flipped = _random.chance(0.5);
        if (is_wide && (is_cut_off(*grid, own) || lies_behind_a_gate(*grid, own)))
            continue;
        all.push_back(own);
        if (is_wide)
            wide.push_back(own);
        auto sprite = new Sprite(image);
        sprite->flip_h = flipped;
        sprite->set_position(at.round());
        decals->add_child(sprite);
    }
}
