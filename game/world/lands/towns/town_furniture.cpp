#include "game/world/lands/towns/town_furniture.h"

#include "game/actors/monsters/monster.h"
#include "game/defs/monster_defs.h"
#include "game/trade/facilities.h"
#include "game/world/level.h"
#include "game/world/map/map_props.h"
#include "game/world/people/npc_info.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/town_npc.h"

#include <unordered_set>

namespace {

constexpr double TILE = MapGrid::TILE;
// px that should stay free around people and gates, and around the exit.
constexpr double GATE_CLEAR = 96, EXIT_CLEAR = 160;

// Positions to try, in this order, in tiles from the waypoint.
const std::vector<Cell> STASH_SPOTS = {{-3, 1}, {-4, 0}, {-3, 2}, {-5, 1}, {-2, 3}, {4, 2}, {5, 1},
                                       {2, 3},  {-4, 3}, {5, 3},  {0, 4},  {-1, 4}, {1, 4}, {3, 4}};
const std::vector<Vec2> ALTAR_SPOTS = {{-4.5, 1.5}, {4.5, 1.5}, {-3.5, 3}, {3.5, 3}, {-5.5, -1.5},
                                       {5.5, -1.5}, {0, 4},     {-6.5, 3}, {6.5, 3}};
const std::vector<Vec2> DUMMY_SPOTS = {{-6.5, 3.5}, {6.5, 3.5},   {-7.5, 0.5}, {7.5, 0.5}, {-5.5, 5.5}, {5.5, 5.5},
                                       {0, 6.5},    {-8.5, -2.5}, {8.5, -2.5}, {-4.5, 7},  {4.5, 7}};
const std::vector<Vec2> GATE_SPOTS = {{-4.5, -0.5}, {-4.5, 1.5}, {4.5, 1.5}, {0, 3.5}, {-3.5, 3}, {3.5, 3}};
const std::vector<Vec2> RECORDER_SPOTS = {{-3, -1.5}, {3, -1.5},   {-4, 0.5},  {4, 0.5}, {-2.5, 2.5},
                                          {2.5, 2.5}, {-5.5, 1.5}, {5.5, 1.5}, {0, 3.5}};
const std::vector<Vec2> REFORGER_SPOTS = {{-5, -1},   {5, -1}, {-4, 2.5}, {4, 2.5},  {-6.5, 0.5},
                                          {6.5, 0.5}, {-2, 4}, {2, 4},    {-7, 2.5}, {7, 2.5}};

bool room_around(const MapGrid& grid, Cell cell, auto&& taken) {
    for (int dy = -1; dy <= 1; dy++)
        for (int dx = -1; dx <= 1; dx++)
            if (Cell near = cell + Cell{dx, dy}; !grid.walkable(near) || taken(near))
                return false;
    return true;
}

}  // namespace

const MapMarker* TownFurniture::workplace(const MapGrid& grid, Id id) {
    const std::string prop = Facilities::facility(id, {}).prop;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Prop"_id && marker.arg == prop)
            return &marker;
    return nullptr;
}

void TownFurniture::bring_stash(MapGrid& grid) {
    MapMarker* stash = nullptr;
    const MapMarker* waypoint = nullptr;
    for (MapMarker& marker : grid.markers) {
        if (marker.type == "Prop"_id && marker.arg == "stash")
            stash = &marker;
        else if (marker.type == "Waypoint"_id)
            waypoint = &marker;
    }
    if (!stash || !waypoint)
        return;
    std::unordered_set<Cell> taken;
    const PropCatalog& catalog = MapProps::catalog(grid.tiles);
    for (const MapMarker& marker : grid.markers) {
        if (&marker == stash || marker.type == "Deco"_id || marker.type == "Spawn"_id)
            continue;
        if (marker.type == "Npc"_id) {
            taken.insert(marker.cell);
            continue;
        }
        Cell base{1, 1};
        if (marker.type == "Prop"_id)
            if (const PropEntry& prop = catalog.find(marker.arg))
                base = {std::max(1, prop.base.x), std::max(1, prop.base.y)};
        for (int y = marker.cell.y - base.y; y <= marker.cell.y + 1; y++)
            for (int x = marker.cell.x - 1; x <= marker.cell.x + base.x; x++)
                taken.insert({x, y});
    }
    Cell portal = grid.waypoint_pos.finite() ? MapGrid::cell_of(grid.waypoint_pos + PORTAL_SPOT) : waypoint->cell;
    for (Cell spot : STASH_SPOTS) {
        Cell cell = waypoint->cell + spot;
        if (Vec2(cell.x - portal.x, cell.y - portal.y).length() < 2 ||
            !room_around(grid, cell, [&](Cell near) { return taken.contains(near); }))
            continue;
        stash->cell = cell;
        std::erase_if(grid.markers, [cell](const MapMarker& marker) {
            return marker.type == "Deco"_id && std::abs(marker.cell.x - cell.x) <= 1 &&
                   std::abs(marker.cell.y - cell.y) <= 1;
        });
        return;
    }
}

// Returns the first of the free spots that is far enough from people and from the areas in `avoid`. If there is none,
// returns the free spot with the most room, or else walkable ground near the first spot.
Vec2 TownFurniture::_spot(const std::vector<Vec2>& spots, const std::vector<Keep>& avoid) const {
    const MapGrid& grid = *_level->grid;
    Vec2 base = grid.waypoint_pos.finite() ? grid.waypoint_pos : grid.start;
    Vec2 best = NOWHERE;
    double best_room = 0;
    for (Vec2 spot : spots) {
        Vec2 at = base + spot * TILE;
        if (!room_around(grid, MapGrid::cell_of(at), [](Cell) { return false; }))
            continue;
        double room = std::numeric_limits<double>::infinity();
        for (auto& [id, npc] : _level->npcs)
            if (npc)
                room = std::min(room, npc->position().distance_to(at) - GATE_CLEAR);
        for (const Keep& keep : avoid)
            room = std::min(room, keep.at.distance_to(at) - keep.radius);
        if (room >= 0)
            return at;
        if (!best.finite() || room > best_room) {
            best = at;
            best_room = room;
        }
    }
    return best.finite() ? best : grid.nearest_walkable(base + spots[0] * TILE);
}

// Returns the areas in which no furniture should stand. The parameters are the radii, in px, around the arrival point,
// the stash and the waypoint; 0 leaves the waypoint out.
std::vector<TownFurniture::Keep> TownFurniture::_keeps(double start, double stash, double waypoint) const {
    const MapGrid& grid = *_level->grid;
    std::vector<Keep> keeps = {{grid.start, start}};
    if (const MapMarker* marker = workplace(grid, "stash"))
        keeps.push_back({MapGrid::center(marker->cell), stash});
    if (grid.exit_pos.finite())
        keeps.push_back({grid.exit_pos, EXIT_CLEAR});
    if (grid.waypoint_pos.finite()) {
        if (waypoint > 0)
            keeps.push_back({grid.waypoint_pos, waypoint});
        keeps.push_back({grid.waypoint_pos + PORTAL_SPOT, GATE_CLEAR});
    }
    if (_level->echo_gate)
        keeps.push_back({_level->echo_gate->position(), GATE_CLEAR});
    return keeps;
}

// The order matters, because each object keeps away from those that were placed before it.
void TownFurniture::place() {
    if (_level->region == "wangmen"_id && EchoGate::shown())
        _place_echo_gate();
    if (_level->region == "wangmen"_id || _level->region == "roofs"_id)
        _place_person("wend", _spot(RECORDER_SPOTS, _keeps(2 * TILE, 3 * TILE, 0)));
    _place_person("kora", _spot(REFORGER_SPOTS, _keeps(2 * TILE, 3 * TILE, 2 * TILE)));
    _place_altar();
    _place_dummy();
}

void TownFurniture::_place_echo_gate() {
    auto* gate = new EchoGate;
    gate->set_position(_spot(GATE_SPOTS, {}));
    _level->echo_gate = _level->actors->add_child(gate);
}

void TownFurniture::_place_altar() {
    auto* altar = new AdAltar;
    altar->set_position(_spot(ALTAR_SPOTS, _keeps(64, 96, 0)));
    _level->altar = _level->actors->add_child(altar);
}

void TownFurniture::_place_dummy() {
    if (!MonsterDefs::has("training_dummy"))
        return;
    std::vector<Vec2> spots = DUMMY_SPOTS;
    for (double radius = 4.5; radius <= 10.5; radius++)
        for (int k = 0; k < 16; k++)
            spots.push_back((Vec2::from_angle(TAU * k / 16) * (radius * 2)).round() / 2);
    std::vector<Keep> avoid = _keeps(96, 112, 96);
    if (_level->altar)
        avoid.push_back({_level->altar->position(), 96});
    Monster* dummy = MonsterDefs::create("training_dummy");
    dummy->name = "TrainingDummy";
    dummy->set_position(_spot(spots, avoid));
    _level->actors->add_child(dummy);
}

void TownFurniture::_place_person(Id id, Vec2 at) {
    NpcInfo info = NpcInfo::of(id);
    auto* npc = new TownNpc(id, at, _level->grid.get());
    npc->still = true;
    npc->title = info.who;
    npc->role = info.shop_role;
    _level->npcs.emplace_back(id, _level->actors->add_child(npc));
}
