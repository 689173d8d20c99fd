#include "game/world/map/map_generator.h"

#include "engine/app/log.h"
#include "engine/values/lists.h"
#include "engine/values/text.h"
#include "game/defs/region_defs.h"
#include "game/world/map/block_template.h"
#include "game/world/map/land_shaper.h"
#include "game/world/map/map_props.h"
#include "game/world/map/map_scenes.h"
#include "game/world/map/rings.h"
#include "game/world/map/route_plan.h"

#include <algorithm>

namespace {

constexpr int ATTEMPTS = 30;
constexpr int CORRIDOR_DEPTH = 4;  // cells that a corridor reaches into each of its two blocks
const Id SIDE_LETTERS[] = {"n", "e", "s", "w"};

// Returns the lower right corner of a cell, in px.
Vec2 corner(Cell c) { return {(c.x + 1) * MapGrid::TILE, (c.y + 1) * MapGrid::TILE}; }

void stamp(MapGrid& grid, const BlockTemplate& block, Cell origin) {
    for (int y = 0; y < block.size.y; y++)
        for (int x = 0; x < block.size.x; x++)
            if (int kind = block.at({x, y}); kind != BlockTemplate::NOTHING)
                grid.put(origin + Cell{x, y}, MapGrid::Kind(kind));
}

// Returns for each cell whether the hero can reach it from `from`. Steps go up, down, left or right.
std::vector<uint8_t> reachable(const MapGrid& grid, Cell from) {
    std::vector<uint8_t> seen(grid.cells.size());
    std::vector<Cell> open;
    auto step = [&](Cell c) {
        if (grid.walkable(c) && !seen[grid.index(c)]) {
            seen[grid.index(c)] = 1;
            open.push_back(c);
        }
    };
    step(from);
    while (!open.empty()) {
        Cell c = open.back();
        open.pop_back();
        for (Cell dir : MapGenerator::DIRS)
            step(c + dir);
    }
    return seen;
}

// Turns ground that can't be reached into wall. Markers of decoration and packs there are removed. Other markers move
// to the nearest ground, except those of props that stand in water. Props that would then share a cell with a chest or
// a shrine are removed.
void close_pockets(MapGrid& grid, const std::vector<uint8_t>& reached) {
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            if (MapGrid::is_ground(grid.at({x, y})) && !reached[grid.index({x, y})])
                grid.put({x, y}, MapGrid::WALL);
    std::erase_if(grid.markers, [&](MapMarker& marker) {
        if (grid.walkable(marker.cell))
            return false;
        if (marker.type == "Deco"_id || marker.type == "Spawn"_id)
            return grid.at(marker.cell) == MapGrid::WALL;
        if (marker.type == "Prop"_id && MapProps::catalog(grid.tiles).find(marker.arg).on_water)
            return false;
        if (Cell near = grid.nearest_walkable_cell(marker.cell, 8); near.x >= 0)
            marker.cell = near;
        if (marker.type == "Side"_id)
            grid.side_pos = MapGrid::center(marker.cell);
        return false;
    });
    // This can move several markers to the same cell. If one of them is a chest or a shrine, remove the other props.
    std::vector<Cell> taken;
    auto is_reward = [](const MapMarker& marker) {
        return marker.arg == "chest" || marker.arg == "shrine" || marker.type == "GreatChest"_id;
    };
    for (const MapMarker& marker : grid.markers)
        if (is_reward(marker))
            taken.push_back(marker.cell);
    std::erase_if(grid.markers, [&](const MapMarker& marker) {
        return marker.type == "Prop"_id && !is_reward(marker) && std::ranges::count(taken, marker.cell);
    });
}

// One attempt to generate a map. All steps share one random generator, so changing their order changes the maps.
class LandLayout {
public:
    LandLayout(Id region, int64_t seed)
        : _region(region),
          _record(RegionDefs::get_def(region)),
          _outdoor(_record.id("kind"_id) == "outdoor"_id),
          _random(hash_of({seed, "layout", region})),
          _plan(_record, _random),
          _blocks(BlockTemplate::set(_record.text("blocks"_id, _record.text("kind"_id)))) {}

    std::unique_ptr<MapGrid> build() {
        if (!_plan.find())
            return nullptr;
        _start_grid();
        _choose_elites();
        for (Cell block : _plan.all)
            if (!_stamp_block(block))
                return nullptr;
        for (Cell block : _plan.all)
            for (int dir : _plan.links[block])
                if (dir == 1 || dir == 2) {
                    int width = _outdoor ? 8 : 6;
                    _dig_corridor(block, dir, width);
                    _grid->tide_links.push_back({block, dir, width});
                }
        LandShaper shaper(*_grid, _random);
        // True for open country without streets and buildings. Its edges are shaped at random.
        bool wild = _outdoor && (!_record.has("blocks"_id) || _record.flag("wild"_id));
        if (_outdoor) {
            for (Cell block : _plan.all)
                for (int dir = 0; dir < 4; dir++)
                    if (!_plan.is_connected(block, dir))
                        _remove_road(block, dir);
            if (_record.flag("paved"_id))
                shaper.lay_broad_road();
            else if (_record.id("blocks"_id) == "outdoor_flats"_id)
                shaper.lay_banks();
            if (wild) {
                shaper.bend_roads();
                shaper.shift_edges();
            }
        }
        shaper.round_arena();
        if (_outdoor)
            shaper.smooth_walls();
        shaper.remove_stubs();
        if (wild)
            shaper.break_straight_edges();
        if (wild && _record.has("blocks"_id)) {  // in such regions, all walls are water
            shaper.round_pools();
            shaper.round_shores();
        }
        if (_record.flag("beach"_id))
            shaper.lay_sand();
        if (_record.has("boss"_id))
            _grid->exit_pos = _grid->boss_pos;
        std::vector<uint8_t> reached = reachable(*_grid, MapGrid::cell_of(_grid->start));
        Cell exit = MapGrid::cell_of(_grid->exit_pos);
        if (!_grid->inside(exit) || !reached[_grid->index(exit)])
            return nullptr;
        close_pockets(*_grid, reached);
        _find_doors();
        for (Cell block : _plan.all)
            if (_grid->nearest_walkable_cell(block * MapGrid::BLOCK + Cell{8, 8}, 4).x < 0)
                return nullptr;  // no ground is left near the middle of this block
        return std::move(_grid);
    }

private:
    static constexpr int MIDDLE = 7;  // column of the landmark in a room without a way north
    Id _region;
    const Dict& _record;
    bool _outdoor;
    Random _random;
    RoutePlan _plan;
    const std::vector<BlockTemplate>& _blocks;
    std::unique_ptr<MapGrid> _grid;
    std::vector<Cell> _elites;  // blocks in which "Elite" markers of the template are used

    void _start_grid() {
        Cell size = _plan.size().blocks * MapGrid::BLOCK;
        _grid = std::make_unique<MapGrid>(size.x, size.y, _outdoor ? MapGrid::WALL : MapGrid::VOID);
        _grid->outdoor = _outdoor;
        _grid->region = _region;
        _grid->tiles = _record.id("tiles"_id);
        _grid->route = _plan.route;
        _grid->forks = _plan.forks;
        for (size_t i = 0; i < _plan.route.size(); i++)
            _grid->depth[_plan.route[i]] = double(i) / double(std::max<size_t>(_plan.route.size() - 1, 1));
        for (Cell fork : _plan.forks)
            _grid->depth[fork] = _grid->depth[_plan.fork_of[fork]];
    }

    void _choose_elites() {
        for (Cell block : _plan.all)
            if (Id role = _plan.roles[block];
                (role == "normal"_id || role == "chest"_id || role == "shrine"_id) && _grid->depth[block] >= 1.0 / 3)
                _elites.push_back(block);
        _random.shuffle(_elites);
        List range = _record.list("elites"_id);
        int wanted = range.empty() ? 1 : _random.whole(range[0].whole(), range[1].whole());
        _elites.resize(std::min(_elites.size(), size_t(std::clamp(wanted, 0, _plan.size().elites))));
    }

    const BlockTemplate* _pick(Id role, Id tag) {
        std::vector<const BlockTemplate*> pool;
        for (const BlockTemplate& block : _blocks)
            if (block.role == role && (!tag || block.tag == tag))
                pool.push_back(&block);
        if (pool.empty())
            return role == "normal"_id ? nullptr : _pick("normal", {});
        return *pick_weighted(pool, _random, [](const BlockTemplate* block) { return std::max(1, block->weight); });
    }

    bool _stamp_block(Cell block) {
        Id role = _plan.roles[block];
        bool for_one = role == "boss"_id || role == "quest"_id;  // the template is made for this boss or quest
        bool special = for_one || role == "entry"_id || role == "exit"_id;
        const BlockTemplate* drawn = _pick(special ? role : "normal"_id, for_one ? _record.id(role) : Id());
        if (!drawn)
            return false;
        Cell origin = block * MapGrid::BLOCK;
        stamp(*_grid, *drawn, origin);
        for (int dir = 0; dir < 4; dir++)
            if (!_plan.is_connected(block, dir))
                for (const BlockTemplate& seal : _blocks)
                    if (seal.role == "seal"_id && seal.seal_dir == SIDE_LETTERS[dir]) {
                        stamp(*_grid, seal, origin);
                        break;
                    }
        _grid->layout[block] = role;

        bool guard = _plan.route.size() > 1 && block == _plan.route[_plan.route.size() - 2];
        if (guard || (role == "chest"_id && std::ranges::count(_plan.forks, block)))
            _add(origin, {8, 10}, "Elite", guard ? "deep" : "");
        // Cell of the great chest or of the entrance to a side area. Decoration keeps away from it.
        Cell bare{-9, -9};
        if (role == "side"_id)
            _grid->side_pos = MapGrid::center(bare = _add(origin, {8, 8}, "Side", _record.text("side"_id)));
        if (role == "great"_id)
            bare = _add(origin, {8, 8}, "GreatChest", _record.text("great_chest"_id));
        Cell landmark =
            !_outdoor && (role == "entry"_id || role == "exit"_id) ? _landmark_cell(*drawn, block) : Cell{-1, -1};
        // In the last room, moves the landmark and the wall behind it down to row 6. Farther up, the top of the
        // landmark would be outside the screen.
        for (; role == "exit"_id && landmark.x == MIDDLE && landmark.y < 6; landmark.y++)
            for (int x = 5; x <= 10; x++)
                _grid->put(origin + Cell{x, landmark.y}, MapGrid::WALL);
        if (landmark.x >= 0)
            _grid->markers.push_back({"Prop", origin + landmark, "landmark"});
        auto in_its_way = [landmark, bare = bare - origin](const MapMarker& marker) {
            bool thing = marker.type == "Deco"_id || marker.type == "Prop"_id;
            if (thing && std::abs(marker.cell.x - bare.x) <= 1 && std::abs(marker.cell.y - bare.y) <= 1)
                return true;
            bool may_go = thing || marker.type == "Spawn"_id;
            return may_go && marker.cell.y <= landmark.y && marker.cell.x >= landmark.x - 1 &&
                   marker.cell.x <= landmark.x + 2;
        };
        for (const MapMarker& marker : drawn->markers) {
            bool closed = _grid->at(origin + marker.cell) == MapGrid::WALL && drawn->at(marker.cell) != MapGrid::WALL;
            if (closed && marker.type == "Chest"_id)  // a seal covers its cell, so the chest moves nearby
                _take_marker({marker.type, _free_cell_near(marker.cell, origin, *drawn), marker.arg}, origin, block);
            else if (!closed && !in_its_way(marker))
                _take_marker(marker, origin, block);
        }
        return true;
    }

    // Returns the cell within the block where an indoor map's landmark stands: at the north wall, beside the way north
    // if there is one. {-1, -1} if there is no room. Players recognise a map by the landmark in its first and last
    // room.
    Cell _landmark_cell(const BlockTemplate& drawn, Cell block) const {
        auto free = [&](Cell c) { return MapGrid::is_ground(MapGrid::Kind(drawn.at(c))); };
        bool way = _plan.is_connected(block, 0);
        for (int x : way ? std::vector<int>{11, 3} : std::vector<int>{MIDDLE})
            for (int y = 4; y < 7; y++)
                if (free({x, y}) && free({x + 1, y}) && (!way || (!free({x, y - 1}) && !free({x + 1, y - 1}))))
                    return {x, y};
        return {-1, -1};
    }

    Cell _nearest_ground(Cell cell) const {
        Cell found = _grid->nearest_walkable_cell(cell, 6);
        return found.x < 0 ? cell : found;
    }

    // Returns a walkable cell near `cell`, if possible in the same block and away from markers other than chests.
    // Beside them, an object such as a barricade could enclose the chest or shrine. Both cells are relative to
    // `origin`, the block's upper left cell.
    Cell _free_cell_near(Cell cell, Cell origin, const BlockTemplate& drawn) const {
        Cell found = first_around(cell, 8, [&](Cell c) {
            return _grid->walkable(origin + c) && MapGrid::block_of(origin + c) == MapGrid::block_of(origin) &&
                   std::ranges::none_of(drawn.markers, [c](const MapMarker& other) {
                       return other.type != "Chest"_id && std::abs(other.cell.x - c.x) <= 2 &&
                              std::abs(other.cell.y - c.y) <= 1;
                   });
        });
        return found.x < 0 ? _nearest_ground(origin + cell) - origin : found;
    }

    Cell _add(Cell origin, Cell near, Id type, const std::string& arg) {
        Cell found = _nearest_ground(origin + near);
        _grid->markers.push_back({type, found, arg});
        return found;
    }

    void _take_marker(MapMarker marker, Cell origin, Cell block) {
        Id role = _plan.roles[block];
        marker.cell = marker.cell + origin;
        if (marker.type == "Spawn"_id && role == "boss"_id)
            return;
        if (marker.type == "Elite"_id && !std::ranges::count(_elites, block))
            return;
        if (marker.type == "Chest"_id) {
            if (role != "chest"_id && role != "shrine"_id)
                return;
            marker.type = "Prop";
            marker.arg = role.text();
        }
        if (marker.type == "Waypoint"_id || marker.type == "Exit"_id)
            _add_way_floor(marker);
        if (marker.type == "Waypoint"_id) {
            Vec2 at = corner(marker.cell);
            _grid->start = at + Vec2(0, 48);
            if (RegionDefs::is_side(_region)) {
                _grid->back_pos = at;
                _grid->markers.push_back({"Back", marker.cell, ""});
            }
            if (!_record.flag("waypoint"_id, true))
                return;
            _grid->waypoint_pos = at;
        }
        if (marker.type == "Exit"_id)
            _grid->exit_pos = corner(marker.cell);
        if (marker.type == "Boss"_id)
            _grid->boss_pos = MapGrid::center(marker.cell);
        _grid->markers.push_back(marker);
    }

    // Adds the props around a waypoint or an exit. Around a waypoint these are the props that the region's record lists
    // as "arrival"; otherwise it is the `way_floor` of the tile set.
    void _add_way_floor(const MapMarker& way) {
        const bool has_own_props = way.type == "Waypoint"_id && _record.has("arrival"_id);
        for (const Value& name : has_own_props ? _record.list("arrival"_id) : List{"way_floor"})
            if (const PropEntry& thing = MapProps::catalog(_grid->tiles).find(name.id()))
                _grid->markers.push_back({"Prop", way.cell - Cell{(thing.base.x - 1) / 2, 0}, name.text()});
    }

    void _dig_corridor(Cell block, int dir, int width) {
        for (int across = -width / 2; across < width / 2; across++)
            for (int along = -CORRIDOR_DEPTH; along < CORRIDOR_DEPTH; along++) {
                Cell edge = block * MapGrid::BLOCK;
                Cell c = dir == 1 ? edge + Cell{MapGrid::BLOCK + along, MapGrid::BLOCK / 2 + across}
                                  : edge + Cell{MapGrid::BLOCK / 2 + across, MapGrid::BLOCK + along};
                if (!_grid->inside(c) || MapGrid::is_ground(_grid->at(c)))
                    continue;
                _grid->put(c, MapGrid::GROUND_A);
                if (!_outdoor)
                    for (Cell beside : {Cell{-1, 0}, Cell{1, 0}, Cell{0, 1}, Cell{0, -1}, Cell{0, -2}, Cell{0, -3}})
                        if (_grid->inside(c + beside) && _grid->at(c + beside) == MapGrid::VOID)
                            _grid->put(c + beside, MapGrid::WALL);
            }
    }

    // Templates have a road to each side of the block. Removes the road on a side without a neighbour, from the edge up
    // to the next place where the paved ground is wider than a road.
    void _remove_road(Cell block, int dir) {
        constexpr int ROAD = 4;                                       // cells; wider paved ground isn't a road
        constexpr Cell SIDES[] = {{7, 0}, {15, 7}, {7, 15}, {0, 7}};  // middle of each side of a block, as in `DIRS`
        Cell out = MapGenerator::DIRS[size_t(dir)], across{std::abs(out.y), std::abs(out.x)};
        for (int i = 0; i < MapGrid::BLOCK / 2; i++) {
            Cell c = block * MapGrid::BLOCK + SIDES[dir] - out * i;
            auto road = [&](int by) { return _grid->at(c + across * by) == MapGrid::GROUND_B; };
            int from = 0, to = 1;
            while (from > -ROAD && road(from - 1))
                from--;
            while (to < ROAD + 1 && road(to + 1))
                to++;
            if (to - from >= ROAD)
                return;
            for (int by = from; by <= to; by++)
                if (road(by))
                    _grid->put(c + across * by, MapGrid::GROUND_A);
        }
    }

    void _find_doors() {
        auto enter = [&](Cell block, Cell from) {
            Cell middle = block * MapGrid::BLOCK + Cell{8, 8};
            _grid->doors[block] = _grid->nearest_walkable(MapGrid::center(middle - (block - from) * 5));
        };
        for (size_t i = 1; i < _plan.route.size(); i++)
            enter(_plan.route[i], _plan.route[i - 1]);
        for (Cell fork : _plan.forks)
            enter(fork, _plan.fork_of[fork]);
    }
};

// Builds a town or an arena: a single template is the whole map.
std::unique_ptr<MapGrid> drawn_map(Id region, const Dict& record) {
    const BlockTemplate* drawn = BlockTemplate::find(record.text("template"_id));
    if (!drawn) {
        Log::error("找不到城镇场景：" + record.text("template"_id));
        return nullptr;
    }
    bool open = RegionDefs::is_town(region) || record.flag("wild"_id);
    auto grid = std::make_unique<MapGrid>(drawn->size.x, drawn->size.y, open ? MapGrid::WALL : MapGrid::VOID);
    grid->outdoor = open;
    grid->region = region;
    grid->tiles = record.id("tiles"_id);
    stamp(*grid, *drawn, {});
    for (const MapMarker& marker : drawn->markers) {
        if (marker.type == "Waypoint"_id) {
            grid->start = corner(marker.cell) + Vec2(0, 48);
            if (!record.flag("waypoint"_id, true))
                continue;
            grid->waypoint_pos = corner(marker.cell);
        }
        if (marker.type == "Exit"_id)
            grid->exit_pos = corner(marker.cell);
        if (marker.type == "Boss"_id)
            grid->boss_pos = MapGrid::center(marker.cell);
        grid->markers.push_back(marker);
    }
    return grid;
}

// Turns the end of a map into a frozen lake: the ground in the boss's arena, and in blocks with a `MapGrid::depth` of
// at least `from`, becomes ice.
void freeze(MapGrid& grid, double from) {
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++) {
            Cell c{x, y}, block = MapGrid::block_of(c);
            if (grid.at(c) != MapGrid::GROUND_A && grid.at(c) != MapGrid::GROUND_B)
                continue;
            for (Cell dir : MapGenerator::DIRS)  // ground outside all blocks counts as part of the block beside it
                if (!grid.depth.contains(block))
                    block = MapGrid::block_of(c + dir * (MapGrid::BLOCK / 2));
            auto depth = grid.depth.find(block);
            auto role = grid.layout.find(block);
            bool ice = (depth != grid.depth.end() && depth->second >= from) ||
                       (role != grid.layout.end() && role->second == "boss"_id);
            grid.put(c, ice ? MapGrid::GROUND_B : MapGrid::GROUND_A);
        }
}

}  // namespace

std::unique_ptr<MapGrid> MapGenerator::generate(Id region, int64_t seed) {
    const Dict& record = RegionDefs::get_def(region);
    Id kind = record.id("kind"_id);
    if (kind == "stage"_id || kind == "curse"_id)
        return nullptr;
    if (kind == "town"_id || kind == "fixed"_id)
        return drawn_map(region, record);
    for (int i = 0; i < ATTEMPTS; i++)
        if (std::unique_ptr<MapGrid> grid = LandLayout(region, seed + 7919 * i).build()) {
            grid->seed = seed;
            if (record.flag("ice_lake"_id))
                freeze(*grid, record.num("ice_from"_id, 0.4));
            MapScenes::place(*grid);
            return grid;
        }
    Log::error(text::format("地图生成失败：%s %d", {region, double(seed)}));
    return nullptr;
}

double MapGenerator::density_of(const Dict& record) {
    return record.num("density"_id, RoutePlan::size_of(record).density);
}
