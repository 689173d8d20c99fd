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

// Two neighbouring blocks joined by a corridor, told from the west or north one.
struct MapLink {
    Cell block;
    int direction = 1;                     // 1 east, 2 south
    int width = 0;                         // cells
};

// A planned attack of a group while the hero walks the route; its content is the spawner's.
struct WaveRecord;
// A group that waits to be placed until the hero comes near.
struct PendingGroup;

// The ground and layout of one level: what each cell is, what stands on it, and all that the
// generator learned while it built the level. Nearly everybody asks it something every tick, so
// its answers are cheap and never fail.
class MapGrid : public Object {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr int BLOCK = 16;       // cells along a block
    enum Kind : uint8_t {
        VOID,                              // nothing: around the rooms of a dungeon
        GROUND_A,
        GROUND_B,                          // the second floor of a tile set; ice on frozen lakes
        WALL,                              // open water on flat-water maps
        LOW,                               // low ground, on a layer of its own
    };
    static constexpr double SMASH_BUCKET = 64;     // px
    static constexpr double SMASH_PAD = 40;        // px

    explicit MapGrid(int w = 0, int h = 0, Kind fill = VOID);
    ~MapGrid() override;

    Cell size;                             // cells
    std::vector<uint8_t> cells;            // kinds, row by row
    std::vector<uint8_t> blocked;          // 1: something solid stands there
    bool outdoor = true;                   // outside the map: wall outdoors, nothing indoors
    bool flat_water = false;               // walls are open water
    std::unordered_set<Cell> extra_water;
    bool low_water = false;                // low ground is shallow water
    std::vector<Rect> ponds;               // px: round ones that are painted on the ground
    std::function<bool(Vec2)> on_floor;    // where the ground's edge runs through its cells, and one may stand in half of one; none: they tell all
    Id region;
    Id tiles;                              // the tile set
    int64_t seed = 0;
    std::vector<MapMarker> markers;
    Vec2 start;                            // px, where the hero arrives
    Vec2 waypoint_pos = NOWHERE, exit_pos = NOWHERE, side_pos = NOWHERE, back_pos = NOWHERE, boss_pos = NOWHERE;

    std::unordered_map<Cell, double> depth;        // of a block: 0 at the entry, 1 at the goal
    std::unordered_map<Cell, Id> layout;           // of a block: "entry", "exit", "boss", "normal", ...
    std::vector<Cell> route;                       // blocks from the entry to the goal
    std::vector<Cell> forks;                       // dead ends beside it
    std::unordered_map<Cell, Vec2> doors;          // px, where the hero enters a block
    std::vector<MapLink> tide_links;
    std::vector<std::shared_ptr<WaveRecord>> waves;
    std::vector<std::shared_ptr<PendingGroup>> pending;
    std::unique_ptr<GridPath> astar;               // built by build_nav

    size_t index(Cell c) const { return size_t(c.y) * size_t(size.x) + size_t(c.x); }      // in lists that tell of each cell
    bool inside(Cell c) const { return c.x >= 0 && c.y >= 0 && c.x < size.x && c.y < size.y; }
    Kind at(Cell c) const { return inside(c) ? Kind(cells[index(c)]) : outdoor ? WALL : VOID; }
    void put(Cell c, Kind kind);
    void block(Cell c);                            // the ground, its ways and its collision know it at once
    void unblock(Cell c);
    static bool is_ground(Kind kind) { return kind == GROUND_A || kind == GROUND_B || kind == LOW; }
    bool walkable(Cell c) const { return inside(c) && !blocked[index(c)] && is_ground(Kind(cells[index(c)])); }
    bool walkable_at(Vec2 p) const;
    bool opaque(Cell c) const;                     // stops sight and shots
    bool is_water(Cell c) const;
    bool wades(Vec2 p) const;                      // whoever stands there, in shallow water

    static Cell cell_of(Vec2 p);                   // {-1, -1} for a place that isn't finite
    static Vec2 center(Cell c) { return {c.x * TILE + TILE / 2, c.y * TILE + TILE / 2}; }
    static Cell block_of(Cell c) { return {c.x / BLOCK, c.y / BLOCK}; }
    Vec2 size_px() const { return {size.x * TILE, size.y * TILE}; }
    int zone_at(Vec2 p) const;                     // 0 easy, 1, 2 hard

    Cell nearest_walkable_cell(Cell c, int max_r = 4) const;      // {-1, -1} when there is none
    Vec2 nearest_walkable(Vec2 p) const;                          // unchanged when there is none
    bool line_clear(Vec2 a, Vec2 b, bool walk) const;
    Vec2 clamp_walk(Vec2 a, Vec2 b) const;         // how far one gets
    void build_nav();
    std::vector<Vec2> find_path(Vec2 from, Vec2 to) const;        // centres of cells; empty when there is no way at all

    void add_breakable(Breakable* breakable);
    void remove_breakable(Breakable* breakable);
    std::vector<Breakable*> breakables_near(Vec2 center, double r) const;

    // Told whenever a cell is blocked or freed while the level runs: the painter's walls listen.
    Signal<Cell, bool> blocked_changed;

private:
    std::unordered_map<Cell, std::vector<Ref<Breakable>>> _buckets;
};
