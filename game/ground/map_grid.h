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

// A spot that a designer or the generator marked: type "Spawn", "Boss", "Npc", ...
struct MapMarker {
    Id type;
    Cell cell;
    std::string arg;
};

// A corridor between two neighbouring blocks. `block` is the western or northern one.
struct MapLink {
    Cell block;
    int direction = 1;  // 1 east, 2 south
    int width = 0;      // cells
};

// A group of monsters that attacks while the hero fights in a block. Defined in world/map/map_spawner.h.
struct WaveRecord;
// A group of monsters that is created when the hero comes near. Defined there, too.
struct PendingGroup;

// The map of a level: the kind of each cell, what stands on it, and what the generator has noted about the layout.
// A generated map consists of square blocks of cells. The functions are called many times a tick, so they are fast;
// they accept any position, also outside the map.
class MapGrid : public Object {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr int BLOCK = 16;  // cells, the side of a block
    enum Kind : uint8_t {
        VOID,  // nothing; surrounds the rooms of a dungeon
        GROUND_A,
        GROUND_B,  // the second kind of floor of the tile set; ice on frozen lakes
        WALL,      // open water if `flat_water`
        LOW,       // low ground, painted on a tile layer of its own
    };
    static constexpr double SMASH_BUCKET = 64;  // px, side of the squares into which breakables are sorted
    static constexpr double SMASH_PAD = 40;     // px added to the radius of a search, because breakables have a size

    explicit MapGrid(int w = 0, int h = 0, Kind fill = VOID);
    ~MapGrid() override;

    Cell size;                             // cells
    std::vector<uint8_t> cells;            // kinds, row by row
    std::vector<uint8_t> blocked;          // 1: something solid stands there
    bool outdoor = true;                   // what lies outside the map: WALL outdoors, VOID indoors
    bool flat_water = false;               // WALL cells are open water
    std::unordered_set<Cell> extra_water;  // cells that are open water although they aren't WALL
    bool low_water = false;                // LOW cells are shallow water
    std::vector<Rect> ponds;               // px, bounds of the round ponds painted on the ground
    // Whether a point is on the floor, on maps where the edge of the ground runs through cells. Null: the
    // cells alone decide.
    std::function<bool(Vec2)> on_floor;
    Id region;
    Id tiles;  // the tile set
    int64_t seed = 0;
    std::vector<MapMarker> markers;
    Vec2 start;  // px, where the hero arrives
    Vec2 waypoint_pos = NOWHERE, exit_pos = NOWHERE, side_pos = NOWHERE, back_pos = NOWHERE, boss_pos = NOWHERE;

    std::unordered_map<Cell, double> depth;  // block -> 0 at the entry, 1 at the goal
    std::unordered_map<Cell, Id> layout;     // block -> "entry", "exit", "boss", "normal", ...
    std::vector<Cell> route;                 // blocks from the entry to the goal
    std::vector<Cell> forks;                 // dead ends beside the route
    std::unordered_map<Cell, Vec2> doors;    // block -> px, where the hero enters it
    std::vector<MapLink> tide_links;         // corridors that the tide can flood
    std::vector<std::shared_ptr<WaveRecord>> waves;
    std::vector<std::shared_ptr<PendingGroup>> pending;
    std::unique_ptr<GridPath> astar;  // null until build_nav()

    // Index in lists with an entry for each cell.
    size_t index(Cell c) const { return size_t(c.y) * size_t(size.x) + size_t(c.x); }
    bool inside(Cell c) const { return c.x >= 0 && c.y >= 0 && c.x < size.x && c.y < size.y; }
    Kind at(Cell c) const {
        if (inside(c))
            return Kind(cells[index(c)]);
        return outdoor ? WALL : VOID;
    }
    void put(Cell c, Kind kind);
    void block(Cell c);  // also updates path-finding and collisions
    void unblock(Cell c);
    static bool is_ground(Kind kind) { return kind == GROUND_A || kind == GROUND_B || kind == LOW; }
    bool walkable(Cell c) const { return inside(c) && !blocked[index(c)] && is_ground(Kind(cells[index(c)])); }
    bool walkable_at(Vec2 p) const;
    bool opaque(Cell c) const;  // whether it stops sight and shots
    bool is_water(Cell c) const;
    bool is_shallow_water(Vec2 p) const;  // whether a body there stands in shallow water

    static Cell cell_of(Vec2 p);  // {-1, -1} if the point isn't finite
    static Vec2 center(Cell c) { return {c.x * TILE + TILE / 2, c.y * TILE + TILE / 2}; }
    static Cell block_of(Cell c) { return {c.x / BLOCK, c.y / BLOCK}; }
    Vec2 size_px() const { return {size.x * TILE, size.y * TILE}; }
    int zone_at(Vec2 p) const;  // difficulty: 0 easy, 1 medium, 2 hard

    Cell nearest_walkable_cell(Cell c, int max_r = 4) const;  // {-1, -1} if there is none
    Vec2 nearest_walkable(Vec2 p) const;                      // unchanged if there is none
    bool line_clear(Vec2 a, Vec2 b, bool walk) const;
    // The last point that can be reached on the straight line from a to b.
    Vec2 clamp_walk(Vec2 a, Vec2 b) const;
    void build_nav();
    std::vector<Vec2> find_path(Vec2 from, Vec2 to) const;  // centres of cells; ends as near to `to` as it can

    void add_breakable(Breakable* breakable);
    void remove_breakable(Breakable* breakable);
    std::vector<Breakable*> breakables_near(Vec2 center, double r) const;

    // Emitted when a cell is blocked or freed while the level runs. The walls that stop bodies then follow it.
    Signal<Cell, bool> blocked_changed;

private:
    std::unordered_map<Cell, std::vector<Ref<Breakable>>> _buckets;
};
