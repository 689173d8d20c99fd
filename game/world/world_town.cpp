#include "engine/canvas/material.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/core/gg.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/echo_gate_screen.h"
#include "game/world/level.h"
#include "game/world/map/map_props.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"

#include <unordered_set>

// A town's furniture: it stands round the waypoint, wherever the drawn town leaves room. And the
// gate of echoes with what is behind it.

namespace {

constexpr double TILE = MapGrid::TILE;
constexpr double GATE_CLEAR = 96, EXIT_CLEAR = 160;        // px kept free

// Where they are tried, in this order: tiles from the waypoint.
const std::vector<Cell> STASH_SPOTS = {{-3, 1}, {-4, 0}, {-3, 2}, {-5, 1}, {-2, 3}, {4, 2}, {5, 1}, {2, 3}, {-4, 3}, {5, 3}, {0, 4}, {-1, 4}, {1, 4}, {3, 4}};
const std::vector<Vec2> ALTAR_SPOTS = {{-4.5, 1.5}, {4.5, 1.5}, {-3.5, 3}, {3.5, 3}, {-5.5, -1.5}, {5.5, -1.5}, {0, 4}, {-6.5, 3}, {6.5, 3}};
const std::vector<Vec2> DUMMY_SPOTS = {{-6.5, 3.5}, {6.5, 3.5}, {-7.5, 0.5}, {7.5, 0.5}, {-5.5, 5.5}, {5.5, 5.5}, {0, 6.5}, {-8.5, -2.5}, {8.5, -2.5}, {-4.5, 7}, {4.5, 7}};
const std::vector<Vec2> GATE_SPOTS = {{-4.5, -0.5}, {-4.5, 1.5}, {4.5, 1.5}, {0, 3.5}, {-3.5, 3}, {3.5, 3}};
const std::vector<Vec2> RECORDER_SPOTS = {{-3, -1.5}, {3, -1.5}, {-4, 0.5}, {4, 0.5}, {-2.5, 2.5}, {2.5, 2.5}, {-5.5, 1.5}, {5.5, 1.5}, {0, 3.5}};
const std::vector<Vec2> REFORGER_SPOTS = {{-5, -1}, {5, -1}, {-4, 2.5}, {4, 2.5}, {-6.5, 0.5}, {6.5, 0.5}, {-2, 4}, {2, 4}, {-7, 2.5}, {7, 2.5}};

bool room_around(const MapGrid& grid, Cell cell, auto&& taken) {
    for (int dy = -1; dy <= 1; dy++)
        for (int dx = -1; dx <= 1; dx++)
            if (Cell near = cell + Cell{dx, dy}; !grid.walkable(near) || taken(near))
                return false;
    return true;
}

}  // namespace

const MapMarker* World::_facility_marker(const MapGrid& grid, Id id) {
    const std::string prop = facility(id, {}).prop;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Prop"_id && marker.arg == prop)
            return &marker;
    return nullptr;
}

// Brings the shared stash to the waypoint, before the town is painted.
void World::_relocate_stash(MapGrid& grid) {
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
    Cell portal = grid.waypoint_pos.finite() ? MapGrid::cell_of(grid.waypoint_pos + TOWN_PORTAL_SPOT) : waypoint->cell;
    for (Cell spot : STASH_SPOTS) {
        Cell cell = waypoint->cell + spot;
        if (Vec2(cell.x - portal.x, cell.y - portal.y).length() < 2 ||
            !room_around(grid, cell, [&](Cell near) { return taken.contains(near); }))
            continue;
        stash->cell = cell;
        std::erase_if(grid.markers, [cell](const MapMarker& marker) {
            return marker.type == "Deco"_id && std::abs(marker.cell.x - cell.x) <= 1 && std::abs(marker.cell.y - cell.y) <= 1;
        });
        return;
    }
}

// The first spot that keeps clear of everything; else the one that comes closest to it.
Vec2 World::_town_spot(Level* where, const std::vector<Vec2>& spots, const std::vector<Keep>& avoid) const {
    const MapGrid& grid = *where->grid;
    Vec2 base = grid.waypoint_pos.finite() ? grid.waypoint_pos : grid.start;
    Vec2 best = NOWHERE;
    double best_room = 0;
    for (Vec2 spot : spots) {
        Vec2 at = base + spot * TILE;
        if (!room_around(grid, MapGrid::cell_of(at), [](Cell) { return false; }))
            continue;
        double room = std::numeric_limits<double>::infinity();
        for (auto& [id, npc] : where->npcs)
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

// What all furniture keeps clear of; the distances are in px, 0 leaves one out.
std::vector<World::Keep> World::_town_keeps(Level* where, double start, double stash, double waypoint) const {
    const MapGrid& grid = *where->grid;
    std::vector<Keep> keeps = {{grid.start, start}};
    if (const MapMarker* marker = _facility_marker(grid, "stash"))
        keeps.push_back({MapGrid::center(marker->cell), stash});
    if (grid.exit_pos.finite())
        keeps.push_back({grid.exit_pos, EXIT_CLEAR});
    if (grid.waypoint_pos.finite()) {
        if (waypoint > 0)
            keeps.push_back({grid.waypoint_pos, waypoint});
        keeps.push_back({grid.waypoint_pos + TOWN_PORTAL_SPOT, GATE_CLEAR});
    }
    if (_echo_gate && where->above(_echo_gate))
        keeps.push_back({_echo_gate->position(), GATE_CLEAR});
    return keeps;
}

void World::_place_echo_gate(Level* where) {
    auto* gate = new EchoGate;
    gate->set_position(_town_spot(where, GATE_SPOTS, {}));
    _echo_gate = where->actors->add_child(gate);
}

void World::_place_altar(Level* where) {
    if (Gg::left_today("altar") == 0)
        return;                                            // it would have nothing to offer
    auto* altar = new AdAltar;
    altar->set_position(_town_spot(where, ALTAR_SPOTS, _town_keeps(where, 64, 96, 0)));
    where->altar = where->actors->add_child(altar);
}

void World::_place_dummy(Level* where) {
    if (!MonsterDefs::has("training_dummy"))
        return;
    std::vector<Vec2> spots = DUMMY_SPOTS;
    for (double radius = 4.5; radius <= 10.5; radius++)
        for (int k = 0; k < 16; k++)
            spots.push_back((Vec2::from_angle(TAU * k / 16) * (radius * 2)).round() / 2);
    std::vector<Keep> avoid = _town_keeps(where, 96, 112, 96);
    if (where->altar)
        avoid.push_back({where->altar->position(), 96});
    Monster* dummy = MonsterDefs::create("training_dummy");
    dummy->name = "TrainingDummy";
    dummy->set_position(_town_spot(where, spots, avoid));
    where->actors->add_child(dummy);
}

void World::_place_still_npc(Level* where, Id id, Vec2 at) {
    NpcInfo info = npc_info(id);
    auto* npc = new TownNpc(id, at, where->grid.get());
    npc->still = true;
    npc->title = info.who;
    npc->role = info.role;
    where->npcs.emplace_back(id, where->actors->add_child(npc));
}

void World::_place_recorder(Level* where) {
    _place_still_npc(where, "wend", _town_spot(where, RECORDER_SPOTS, _town_keeps(where, 2 * TILE, 3 * TILE, 0)));
}

void World::_place_reforger(Level* where) {
    _place_still_npc(where, "kora", _town_spot(where, REFORGER_SPOTS, _town_keeps(where, 2 * TILE, 3 * TILE, 2 * TILE)));
}

// --- the gate of echoes

bool World::_gate_here() const { return _echo_gate && level && level->region == "wangmen"_id; }

void World::_open_echo_gate() {
    auto* screen = new EchoGateScreen;
    screen->open_door = _open_echo_door();
    screen->enter.connect(this, [this](Id door) {
        close_popup();
        _enter_echo(door);
    });
    _open_screen(screen);
}

Id World::_open_echo_door() const {
    for (Level* open : {_echo_level.get(), _stash.get()})
        if (open && RegionDefs::is_echo(open->region))
            return RegionDefs::get_def(open->region).id("door");
    return {};
}

void World::_enter_echo(Id door) {
    if (door && door == _open_echo_door()) {
        Level* open = _echo_level;
        if (!open)
            return _return_through_portal();
        _echo_level = nullptr;
        _switch(open, open->grid->start);
        Music::play(_region_music());
        hud->show_toast(region_title() + " · 门开着，接着打", 2.2);
        return SaveManager::get().save_current();
    }
    const EchoDoor& to = EchoGate::door(door);
    if (!to)
        return;
    if (!EchoGate::unlocked(door)) {
        if (Items::material_count(to.key) <= 0)
            return hud->show_toast("没有" + Items::material_def(to.key).text("name", "钥匙"), 1.8);
        Items::add_material(to.key, -1);
        EchoGate::unlock(door);
    }
    _close_echo();
    _discard_stash();
    go_to(to.first);
}

void World::_close_echo() {
    if (Level* kept = _echo_level; kept && kept != level)
        kept->free_now();
    _echo_level = nullptr;
}

std::shared_ptr<Material> World::_echo_wash() {
    static const Material::Code CODE = {.name = "echo_wash", .source = R"(
        void fragment(inout vec4 color) {
            float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
            color.rgb = clamp(mix(color.rgb, vec3(grey), 0.5) * vec3(0.86, 0.93, 1.1), 0.0, 1.0);
        })"};
    return Material::make(CODE);
}
