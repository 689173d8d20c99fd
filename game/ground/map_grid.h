#pragma once
#include "engine/bodies/grid_path.h"
#include "engine/tree/signal.h"
#include "engine/values/value.h"
#include "game/ground/tile.h"

#include <array>
#include <functional>
#include <limits>
#include <memory>
#include <unordered_map>
#include <unordered_set>
#include <vector>

class Breakable;

// A cell with a meaning, set by a designer in a block's file or by the map generator.
struct MapMarker {
    Id type;  // "Spawn", "Boss", "Npc", ...
    Cell cell;
    std::string arg;  // depends on the type, such as the id of the person
};

// A corridor between two neighbouring blocks.
struct MapLink {
    Cell block;         // the western or northern one of both
    int direction = 1;  // 1: leads east from there, 2: south
    int width = 0;      // cells
};

// Both are defined in world/map/map_spawner.h.
struct WaveRecord;    // monsters that join the fight while the hero is in a certain block
struct PendingGroup;  // monsters that are created when the hero comes near

// The map of a level: the kind of each cell, whether something solid stands on it, and what the map generator knows
// about the layout. A generated map consists of square blocks of 16 x 16 cells. Most functions, but not index(), also
// accept positions outside the map. Many of them are called many times a tick, so keep them fast.
class MapGrid : public Object {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr int BLOCK = 16;  // cells, the side of a block
    enum Kind : uint8_t {
        VOID,  // nothing: around the rooms of a dungeon
        GROUND_A,
        GROUND_B,  // the second kind of floor: a road, a carpet, or the ice of a frozen lake
        WALL,      // a wall; something flat, such as open water, if `flat_water`
        LOW,       // low ground, which is walkable; shallow water if `low_water`
    };
    static constexpr double SMASH_BUCKET = 64;  // px, side of the squares by which breakable objects are sorted
    static constexpr double SMASH_PAD = 40;     // px added to the radius of a search, because the objects have a size

    explicit MapGrid(int w = 0, int h = 0, Kind fill = VOID);
    ~MapGrid() override;

    Cell size;                             // number of cells in each direction
    std::vector<uint8_t> cells;            // the `Kind` of each cell, row by row
    std::vector<uint8_t> blocked;          // of each cell; 1: something solid stands there
    bool outdoor = true;                   // if true, all outside the map counts as WALL, otherwise as VOID
    bool flat_water = false;               // WALL cells block the way but not the view, like open water
    std::unordered_set<Cell> extra_water;  // more cells with open water
    bool low_water = false;                // LOW cells are shallow water
    std::vector<Rect> ponds;               // px, bounds of the round ponds, which are painted on the ground
    // For maps on which the edge of the floor runs through cells: returns true if a point is on the floor. Null on all
    // others, where the cells decide.
    std::function<bool(Vec2)> on_floor;
    Id region;
    Id tiles;  // the tile set
    int64_t seed = 0;
    std::vector<MapMarker> markers;
    Vec2 start;  // px, where the hero usually arrives
    // px, NOWHERE if there is none. `side_pos`: entrance of the side area; `back_pos`: way back to the previous region.
    Vec2 waypoint_pos = NOWHERE, exit_pos = NOWHERE, side_pos = NOWHERE, back_pos = NOWHERE, boss_pos = NOWHERE;

    std::unordered_map<Cell, double> depth;  // of blocks: 0 at the entry, 1 at the end of the route
    std::unordered_map<Cell, Id> layout;     // role of a block: "entry", "exit", "boss", "normal", ...
    std::vector<Cell> route;                 // blocks from the entry to the exit or the boss
    std::vector<Cell> forks;                 // blocks beside the route, which are dead ends
    std::unordered_map<Cell, Vec2> doors;    // px, where the hero enters a block
    std::vector<MapLink> tide_links;         // corridors that the tide can flood
    std::vector<std::shared_ptr<WaveRecord>> waves;
    std::vector<std::shared_ptr<PendingGroup>> pending;
    std::unique_ptr<GridPath> astar;  // null until build_nav()

    // Index of a cell in `cells` and `blocked`.
    size_t index(Cell c) const { return size_t(c.y) * size_t(size.x) + size_t(c.x); }
    bool inside(Cell c) const { return c.x >= 0 && c.y >= 0 && c.x < size.x && c.y < size.y; }
    Kind at(Cell c) const {
        if (inside(c))
            return Kind(cells[index(c)]);
        return outdoor ? WALL : VOID;
    }
    void put(Cell c, Kind kind);
    void block(Cell c);  // something solid stands there now; also updates the paths and collisions of a running level
    void unblock(Cell c);
    static bool is_ground(Kind kind) { return kind == GROUND_A || kind == GROUND_B || kind == LOW; }
    bool walkable(Cell c) const { return inside(c) && !blocked[index(c)] && is_ground(Kind(cells[index(c)])); }
    bool walkable_at(Vec2 p) const;
    bool opaque(Cell c) const;            // true if it stops sight and shots
    bool is_water(Cell c) const;          // true for open water: `extra_water`, and WALL cells if `flat_water`
    bool is_shallow_water(Vec2 p) const;  // true if an actor there stands in shallow water

    static Cell cell_of(Vec2 p);  // {-1, -1} if the point is infinitely far away
    static Vec2 center(Cell c) { return {c.x * TILE + TILE / 2, c.y * TILE + TILE / 2}; }
    static Cell block_of(Cell c) { return {c.x / BLOCK, c.y / BLOCK}; }
    Vec2 size_px() const { return {size.x * TILE, size.y * TILE}; }
    int zone_at(Vec2 p) const;  // 0, 1 or 2: first, second or last third of the route; 1 if unknown

    Cell nearest_walkable_cell(Cell c, int max_r = 4) const;  // {-1, -1} if none is near
    Vec2 nearest_walkable(Vec2 p) const;                      // unchanged if none is near
    bool line_clear(Vec2 a, Vec2 b, bool walk) const;         // `walk`: for walking; otherwise for sight and shots
    // Returns the last point that can be reached by walking from `a` straight towards `b`, to within 8 px.
    Vec2 clamp_walk(Vec2 a, Vec2 b) const;
    void build_nav();  // prepares find_path(); call it when all cells are set
    // Centres of the cells on the way from `from` to `to`, or as near to it as possible. May be empty.
    std::vector<Vec2> find_path(Vec2 from, Vec2 to) const;

    void add_breakable(Breakable* breakable);  // the object mustn't move afterwards
    void remove_breakable(Breakable* breakable);
    std::vector<Breakable*> breakables_near(Vec2 center, double r) const;

    // Emitted when block() or unblock() changes a cell of a running level. Listeners update the collisions of bodies.
    Signal<Cell, bool> blocked_changed;

private:
    std::unordered_map<Cell, std::vector<Ref<Breakable>>> _buckets;  // breakable objects, by squares of SMASH_BUCKET
};
