#include "game/world/map/map_scenes.h"

#include "engine/values/text.h"
#include "game/defs/region_defs.h"
#include "game/world/map/block_template.h"
#include "game/world/map/map_props.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr int MAX_REPEATS = 2;       // times that a scene may appear on a map
constexpr int SMALL = 4;             // cells; scenes of at most this width are chosen less often
constexpr int TALL = 3;              // cells north of a tall prop that it hides
constexpr double HALF_SCREEN = 5.5;  // cells from the middle of the screen to its upper or lower edge
constexpr Vec2 CONTROLS{3.5, 0.8};   // cells from the middle of the screen to the touch controls: sideways, downward

// Each room gets the scene and the position with the lowest cost. The cost is the distance from the best position in
// cells, plus these values:
constexpr double REPEATED = 4;        // for each time that the map already has this scene, and once for a small scene
constexpr double COMMON_COST = 2;     // for a scene of the tile set; scenes of the region cost nothing
constexpr double NOTHING_TALL = 3;    // for a scene without anything tall
constexpr double UNDER_CONTROLS = 3;  // if the touch controls cover the scene
constexpr double BELOW_SCREEN = 0.4;  // for each row of the scene below the screen
constexpr double ABOVE_SCREEN = 1.5;  // for each row of a tall prop above the screen
constexpr double HIDES_HERO = 6;      // for a tall prop that hides the hero, and becomes transparent
constexpr double ON_ROAD = 0.03;      // for each cell on a road
constexpr double IN_WAY = 1.5;        // for each upright prop in the middle of the room, where the way leads through
constexpr double IN_POOL = 5;         // for each fire that would stand in water
constexpr double UPWARD = 2;          // factor for a distance upward, where the top of the scene may be cut off
constexpr double TOO_FAR_SOUTH = 3;   // for a scene as large as a house (side "n") south of the middle of the room
constexpr double AT_QUAY = -4;        // for a scene whose water joins the sea; this is a bonus
constexpr double NONE = 1e9;          // if there is no room for the scene

// A good position for a scene, in cells from the room's upper left corner: the middle of the scene, the foot of its
// northernmost prop, and the additional cost of this position.
struct Spot {
    double x, foot, cost;
};
// The good positions in one type of room. The player looks at them from `eye`, where the hero stands in the middle of
// the screen.
struct Sight {
    Vec2 eye;
    std::vector<Spot> spots;
};
const Sight IN_ROOM{{8.5f, 8.5f}, {{8, 6, 0}, {8, 13, 0.7}, {12, 7, 2}, {4, 7, 2}}};
const Sight ON_ARRIVAL{{8, 9.5f}, {{12, 8, 0}, {8, 13, 0.3}, {4, 8, 1.5}}};
const Sight BELOW_LANDMARK{{8, 8.5f}, {{8, 11, 0}, {12, 9, 1}, {4, 9, 1}}};
const Sight BY_HOUSE{{8.5f, 8.5f}, {{4, 9, 0}, {8, 13, 0}}};
const Sight BY_KILN{{9.5f, 11}, {{12, 11, 0}, {4, 11, 2}}};

using Scenes = std::vector<const BlockTemplate*>;

Scenes scenes_for(Id name) {
    Scenes found;
    for (const BlockTemplate& scene : BlockTemplate::set("scenes"))
        if (std::ranges::count(text::split(scene.tag.text(), " "), name.text()))
            found.push_back(&scene);
    return found;
}

// True for props and decoration that a scene may replace.
bool is_replaceable(const MapMarker& marker) {
    return marker.type == "Deco"_id || (marker.type == "Prop"_id && marker.arg != "chest" && marker.arg != "shrine" &&
                                        marker.arg != "landmark" && marker.arg != "way_floor");
}

bool shows_landmark(const BlockTemplate& scene) {
    return std::ranges::count(scene.markers, "landmark", &MapMarker::arg) > 0;
}

// Returns the rooms in the order in which they get scenes, so that the best ones go to the first, the middle and the
// last room of the route. Indoors, the middle comes before the first room, which already has a landmark.
std::vector<Cell> rooms_in_order(const MapGrid& grid) {
    std::vector<Cell> rooms = grid.route;
    std::swap(rooms[1], rooms[rooms.size() / 2]);
    std::swap(rooms[2], rooms.back());
    if (!grid.outdoor)
        std::swap(rooms[0], rooms[1]);
    rooms.insert(rooms.end(), grid.forks.begin(), grid.forks.end());
    // Boss arenas, quest rooms, and entry rooms with props of their own don't get a scene.
    const bool has_arrival_props = RegionDefs::get_def(grid.region).has("arrival"_id);
    std::erase_if(rooms, [&](Cell room) {
        Id role = grid.layout.at(room);
        return role == "boss"_id || role == "quest"_id || (has_arrival_props && role == "entry"_id);
    });
    return rooms;
}

// Finds positions for scenes on one map, and places them.
class ScenePlacer {
public:
    explicit ScenePlacer(MapGrid& grid)
        : _grid(grid),
          _catalog(MapProps::catalog(grid.tiles)),
          _pools(MapProps::read_meta(grid.tiles.text()).flag("pools"_id)),
          _sea(MapProps::read_meta(grid.tiles.text()).flag("flat_water"_id)),
          _taken(grid.cells.size()) {
        for (const MapMarker& marker : grid.markers)
            if (!is_replaceable(marker) && marker.type != "Spawn"_id && marker.type != "Elite"_id)
                for (int y = -1; y <= 1; y++)
                    for (int x = -1; x <= 2; x++)
                        if (Cell c = marker.cell + Cell{x, y}; grid.inside(c))
                            _taken[grid.index(c)] = 1;
    }

    struct Place {
        Cell at;             // upper left cell
        double cost = NONE;  // the cost that the comment above REPEATED explains
    };

    Place place_for(const BlockTemplate& scene, Cell block, const Sight& sight) const {
        Place best;
        int back = MapGrid::BLOCK;
        for (const MapMarker& marker : scene.markers)
            back = std::min(back, marker.cell.y);
        for (int y = 1; y + scene.size.y < MapGrid::BLOCK; y++)
            for (int x = 1; x + scene.size.x < MapGrid::BLOCK; x++) {
                double cost = NONE, middle = x + scene.size.x / 2.0, foot = y + back;
                for (const Spot& spot : sight.spots) {
                    double down = foot - spot.foot;
                    cost = std::min(cost, std::hypot(middle - spot.x, down < 0 ? down * UPWARD : down) + spot.cost);
                }
                if (std::abs(middle - sight.eye.x) > CONTROLS.x && foot + 1 - sight.eye.y > CONTROLS.y)
                    cost += UNDER_CONTROLS;
                cost += std::max(0.0, y + scene.size.y - sight.eye.y - HALF_SCREEN) * BELOW_SCREEN;
                cost += scene.seal_dir == "n"_id && foot > sight.eye.y ? TOO_FAR_SOUTH : 0;
                for (const MapMarker& marker : scene.markers) {
                    const PropEntry& thing = _catalog.find(marker.arg);
                    Cell off = marker.cell + Cell{x, y} - Cell{8, 8};
                    if (!thing.flat && off.x <= 0 && off.x > -thing.base.x && std::abs(off.y) <= 1)
                        cost += IN_WAY;
                    if (_pools && thing.glow.a > 0 &&
                        _grid.at(block * MapGrid::BLOCK + marker.cell + Cell{x, y}) == MapGrid::LOW)
                        cost += IN_POOL;
                    if (thing.high) {
                        const double left = marker.cell.x + x - 0.5, foot_of = marker.cell.y + y + 1,
                                     head = foot_of - thing.high;
                        cost += std::max(0.0, sight.eye.y - HALF_SCREEN - head) * ABOVE_SCREEN;
                        if (sight.eye.x > left && sight.eye.x < left + thing.base.x + 1 && sight.eye.y > head &&
                            sight.eye.y < foot_of)
                            cost += HIDES_HERO;
                    }
                }
                if (cost += _ground_cost(scene, block * MapGrid::BLOCK + Cell{x, y});
                    cost < best.cost && !_splits_land(scene, block * MapGrid::BLOCK + Cell{x, y}))
                    best = {block * MapGrid::BLOCK + Cell{x, y}, cost};
            }
        return best;
    }

    void set(const BlockTemplate& scene, Cell best) {
        std::erase_if(_grid.markers, [&](const MapMarker& marker) {
            Cell in = marker.cell - best;
            return is_replaceable(marker) && in.x >= -1 && in.y >= 0 && in.x <= scene.size.x && in.y <= scene.size.y;
        });
        for (int y = 0; y < scene.size.y; y++)
            for (int x = 0; x < scene.size.x; x++)
                if (int kind = scene.at({x, y}); kind > MapGrid::VOID)
                    _grid.put(best + Cell{x, y}, MapGrid::Kind(kind));
        for (MapMarker marker : scene.markers) {
            marker.cell = marker.cell + best;
            _grid.markers.push_back(marker);
        }
    }

private:
    MapGrid& _grid;
    const PropCatalog& _catalog;
    bool _pools;                  // low ground is shallow water
    bool _sea;                    // walls are water
    std::vector<uint8_t> _taken;  // for each cell: 1 if something stands there that a scene must not replace

    // Returns the part of the cost that depends on the ground, and NOTHING_TALL if that applies. NONE if the scene
    // doesn't fit there.
    double _ground_cost(const BlockTemplate& scene, Cell at) const {
        const bool berth = _sea && scene.seal_dir == "w"_id;
        double cost = berth ? AT_QUAY : 0;
        bool afloat = false;  // the water of the scene joins the sea
        for (int y = 0; y < scene.size.y; y++)
            for (int x = 0; x < scene.size.x; x++) {
                Cell c = at + Cell{x, y};
                if (scene.at({x, y}) == MapGrid::VOID)
                    continue;
                if (berth && scene.at({x, y}) == MapGrid::WALL && _grid.at(c) == MapGrid::WALL) {
                    afloat = true;
                    continue;
                }
                if (!_grid.walkable(c) || _taken[_grid.index(c)])
                    return NONE;
                cost += _grid.outdoor && _grid.at(c) == MapGrid::GROUND_B ? ON_ROAD : 0;
            }
        if (berth && !afloat)
            return NONE;
        bool tall = false;
        for (const MapMarker& marker : scene.markers) {
            Cell off = at + marker.cell - MapGrid::cell_of(_grid.start);
            if (off.x >= -1 && off.x <= 0 && off.y >= 0 && off.y <= 1)
                return NONE;  // a prop would stand where the hero arrives
            if (const PropEntry& thing = _catalog.find(marker.arg); thing.fade) {
                tall = true;
                for (int y = 1; y <= TALL; y++)
                    for (int x = 0; x < thing.base.x; x++)
                        if (Cell c = at + marker.cell + Cell{x, -y}; _grid.inside(c) && _taken[_grid.index(c)])
                            return NONE;  // the prop would hide something important
            }
        }
        return tall ? cost : cost + NOTHING_TALL;
    }

    // Returns true if the water of the scene would reach from one shore to another. Ground behind it would be cut off,
    // and the hero couldn't reach the monsters there.
    bool _splits_land(const BlockTemplate& scene, Cell at) const {
        if (!std::ranges::count(scene.cells, MapGrid::WALL))
            return false;
        int shores = 0;
        auto visit = [&, was = _grid.walkable(at - Cell{1, 0})](Cell c) mutable {
            shores += !std::exchange(was, _grid.walkable(c)) && was;
        };
        for (int x = -1; x < scene.size.x; x++)  // visits all cells around the scene, clockwise
            visit(at + Cell{x, -1});
        for (int y = -1; y < scene.size.y; y++)
            visit(at + Cell{scene.size.x, y});
        for (int x = scene.size.x; x >= 0; x--)
            visit(at + Cell{x, scene.size.y});
        for (int y = scene.size.y; y >= 0; y--)
            visit(at + Cell{-1, y});
        return shores > 1;
    }
};

}  // namespace

void MapScenes::place(MapGrid& grid) {
    Scenes scenes = scenes_for(grid.region), common = scenes_for(grid.tiles);
    size_t own = scenes.size();
    std::erase_if(common, [&](const BlockTemplate* scene) { return std::ranges::count(scenes, scene) > 0; });
    scenes.insert(scenes.end(), common.begin(), common.end());
    if (scenes.empty() || grid.route.size() < 4)
        return;
    ScenePlacer setting(grid);
    std::vector<int> times(scenes.size());
    const Dict& region = RegionDefs::get_def(grid.region);
    // True if a house will stand in the last room.
    const bool housed = region.flag("cabin"_id) || region.flag("shelter_window"_id);
    const bool kilns = region.has("kilns"_id);  // a kiln may stand in the middle of a room
    for (Cell room : rooms_in_order(grid)) {
        bool entry = grid.layout[room] == "entry"_id,
             has_landmark = !grid.outdoor && (entry || grid.layout[room] == "exit"_id);
        bool last = room == grid.route.back();
        const Sight& sight = has_landmark     ? BELOW_LANDMARK
                             : housed && last ? BY_HOUSE
                             : entry          ? ON_ARRIVAL
                             : kilns && !last ? BY_KILN
                                              : IN_ROOM;
        size_t chosen = 0;
        ScenePlacer::Place best;
        for (size_t i = 0; i < scenes.size(); i++) {
            // A scene with a landmark isn't used in a room that already has the landmark.
            if (times[i] == MAX_REPEATS || (has_landmark && shows_landmark(*scenes[i])))
                continue;
            ScenePlacer::Place place = setting.place_for(*scenes[i], room, sight);
            place.cost += (times[i] + (scenes[i]->size.x <= SMALL)) * REPEATED + (i >= own) * COMMON_COST;
            if (place.cost < best.cost) {
                best = place;
                chosen = i;
            }
        }
        if (best.cost < NONE) {
            setting.set(*scenes[chosen], best.at);
            times[chosen]++;
        }
    }
    // Scenes may have put water on doors and on markers of packs, so these move to walkable ground.
    for (auto& [block, door] : grid.doors)
        door = grid.nearest_walkable(door);
    for (MapMarker& marker : grid.markers)
        if (marker.type == "Spawn"_id || marker.type == "Elite"_id)
            marker.cell = MapGrid::cell_of(grid.nearest_walkable(MapGrid::center(marker.cell)));
}
