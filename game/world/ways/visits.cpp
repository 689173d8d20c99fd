#include "game/world/ways/visits.h"

#include "game/actors/player/player.h"
#include "game/core/land.h"
#include "game/defs/region_defs.h"
#include "game/trade/facilities.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/virtual_button.h"
#include "game/world/land_images.h"
#include "game/world/lands/towns/town_furniture.h"
#include "game/world/level.h"
#include "game/world/map/map_props.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/sealed_chest.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/gates.h"

#include <algorithm>

namespace {

constexpr double AHEAD = 400;                       // px to a door from which the images of its region are loaded
constexpr double DOOR_TAP = 30, WAYPOINT_TAP = 28;  // px from the target within which a tap counts
constexpr double STASH_NEAR = 30;                   // px from the stash or a sealed chest at which the hero stops
constexpr double TAP_MARGIN = 4;                    // px around a person or thing within which a tap counts, too
constexpr double MOVED_ON = 16;                     // px that a person may move before the hero's path is corrected
// px: half the width of the road through the gate, and distance behind the gate at which the hero has left the town
constexpr Vec2 BEYOND{64, 40};

}  // namespace

// --- doors

std::vector<Visits::Door> Visits::_doors() const {
    const Level* level = _scene.level;
    const MapGrid& grid = *level->grid;
    std::vector<Door> doors;
    if (level->town && grid.exit_pos.finite())
        doors.push_back({"town_exit"_id, grid.exit_pos});
    if (level->clear_portal)
        doors.push_back({"clear"_id, level->clear_portal->position()});
    if (level->side_area())
        doors.push_back({"side"_id, grid.side_pos});
    if (grid.back_pos.finite())
        doors.push_back({"back"_id, grid.back_pos});
    if (_scene.portal_level && level->portal)
        doors.push_back({"town_portal"_id, level->portal->position()});
    return doors;
}

Visits::Door Visits::_nearest_door() const {
    Door nearest{{}, NOWHERE};
    for (const Door& door : _doors())
        if (!nearest.id ||
            door.pos.distance_to(_scene.player->position()) < nearest.pos.distance_to(_scene.player->position()))
            nearest = door;
    return nearest;
}

Id Visits::_region_behind(Id door) const {
    Id here = _scene.level->region;
    if (door == "clear"_id)
        return Gates::next_floor(here) ? Gates::next_floor(here) : RegionDefs::town_of(here);
    if (door == "town_exit"_id)
        return Gates::next_map(here);
    return door == "side"_id ? _scene.level->side_area() : Id();
}

void Visits::preload_next_region() const {
    if (Door door = _nearest_door(); door.pos.distance_to(_scene.player->position()) < AHEAD)
        land_images::preload(_region_behind(door.id));
}

void Visits::_use_door(Id door) {
    if (!_scene.level || _popups.busy())
        return;
    if (door == "town_exit"_id && _scene.in_intro_fight)
        return _scene.hud->show_toast("先把村口的小鬼打退");
    // Changing levels must wait until the end of the frame. The hero may die before then.
    defer([this, door, from = _scene.level] {
        if (from && from == _scene.level && !_popups.busy())
            door_used.emit(door);
    });
}

// Assumes that the road through the town's gate leads north.
void Visits::check_town_gate() {
    const Level* level = _scene.level;
    Vec2 way = _scene.player->position() - level->grid->exit_pos;
    bool beyond = level->town && way.finite() && way.y < -BEYOND.y && std::abs(way.x) < BEYOND.x;
    if (beyond && !_was_beyond_gate)
        _use_door("town_exit");
    _was_beyond_gate = beyond;
}

// --- what a tap means

void Visits::tapped(Vec2 at) {
    const Level* level = _scene.level;
    if (!level || _popups.shown())
        return;
    if (TownNpc* person = TownNpc::foremost([at](const TownNpc& npc) { return npc.rect().grow(TAP_MARGIN).has(at); }))
        return _interact_npc(person);
    if (level->echo_gate && level->echo_gate->rect().grow(TAP_MARGIN).has(at))
        return _scene.hud->walk_to(level->echo_gate->stand(), [this] { facility_opened.emit("echo_gate"); });
    if (level->altar && level->altar->rect().grow(TAP_MARGIN).has(at))
        return _scene.hud->walk_to(level->altar->stand(), [this] { facility_opened.emit("altar"); });
    // Returns true if the tap is nearer to a door than to `thing`: the exit portal may have opened beside the chest.
    auto beside_door = [&](Vec2 thing) {
        return std::ranges::any_of(_doors(), [&](const Door& door) {
            return door.pos.distance_to(at) < std::min<double>(DOOR_TAP, thing.distance_to(at));
        });
    };
    if (level->sealed && level->sealed->rect().grow(TAP_MARGIN).has(at) && !beside_door(level->sealed->rect().center()))
        return _scene.hud->walk_to(
            level->sealed->stand(), [this] { facility_opened.emit("sealed"); }, STASH_NEAR);

    if (!_scene.player->locked_target) {
        for (const Door& door : _doors()) {
            if (at.distance_to(door.pos) >= DOOR_TAP && at.distance_to(door.pos - Vec2(0, 16)) >= DOOR_TAP)
                continue;
            if (_scene.player->position().distance_to(door.pos) > TALK_RANGE)
                return _scene.hud->walk_to(door.pos, [this, id = door.id] { _use_door(id); });
            _scene.hud->stop_auto_walk();
            return _use_door(door.id);
        }
        if (Vec2 waypoint = level->grid->waypoint_pos; waypoint.finite() && at.distance_to(waypoint) < WAYPOINT_TAP)
            return _scene.hud->walk_to(waypoint, [this] { _reach_facility("waypoint"); });
    }
    if (level->town)
        for (const Facility& place : Facilities::all())
            if (_facility_rect(place.id).has(at))
                return _on_town_button(place.id);
}

TownNpc* Visits::_nearby_npc() const {
    TownNpc* nearest = nullptr;
    double best = TALK_RANGE;
    for (auto& [id, npc] : _scene.level->npcs)
        if (npc && npc->visible())
            if (double d = npc->position().distance_to(_scene.player->position()); d < best) {
                best = d;
                nearest = npc;
            }
    return nearest;
}

// Returns what the talk button would use now: the nearest person or object within `TALK_RANGE`. Empty if there is
// none, or while a popup is shown.
Id Visits::_talk_target() const {
    const Level* level = _scene.level;
    if (_popups.shown())
        return {};
    Vec2 hero = _scene.player->position();
    Id target;
    double best = TALK_RANGE;
    auto offer = [&](Id id, Vec2 at) {
        if (at.finite() && at.distance_to(hero) < best) {
            best = at.distance_to(hero);
            target = id;
        }
    };
    if (TownNpc* npc = _nearby_npc())
        offer("npc"_id, npc->position());
    offer("waypoint"_id, level->grid->waypoint_pos);
    if (level->echo_gate)
        offer("echo_gate"_id, level->echo_gate->stand());
    if (level->altar)
        offer("altar"_id, level->altar->stand());
    offer("door"_id, _nearest_door().pos);
    if (Land::here().town)
        if (const MapMarker* stash = TownFurniture::workplace(*level->grid, "stash"_id))
            offer("stash"_id, MapGrid::center(stash->cell));
    if (level->sealed)
        offer("sealed"_id, level->sealed->stand());
    return target;
}

void Visits::update_talk_button(bool free) {
    Id talk = free ? _talk_target() : Id();
    VirtualButton* button = _scene.hud->talk_btn;
    button->set_visible(bool(talk));
    if (talk == "door"_id)
        button->label = "进入";
    else if (talk)
        button->label = talk == "stash"_id || talk == "sealed"_id ? "打开" : "交谈";
}

void Visits::talk_pressed() {
    Id target = _scene.level ? _talk_target() : Id();
    if (!target)
        return;
    _scene.hud->stop_auto_walk();
    if (target == "npc")
        _interact_npc(_nearby_npc());
    else if (target == "door")
        _use_door(_nearest_door().id);
    else
        facility_opened.emit(target);
}

// --- the workplaces of a town

Id Visits::_facility_of(Id npc) const {
    for (const Facility& place : Facilities::all())
        if (Id keeper = Facilities::facility(place.id, _scene.level->region).npc; keeper && keeper == npc)
            return place.id;
    return {};
}

Vec2 Visits::_npc_stand(const TownNpc* npc) const {
    return _scene.level->grid->nearest_walkable(npc->position() + Vec2(0, 20));
}

Vec2 Visits::_facility_pos(Id id) const {
    const Level* level = _scene.level;
    Facility place = Facilities::facility(id, level->region);
    if (TownNpc* keeper = place.npc ? level->npc(place.npc) : nullptr)
        return _npc_stand(keeper);
    const MapMarker* marker = TownFurniture::workplace(*level->grid, id);
    return marker ? level->grid->nearest_walkable((Vec2(marker->cell.x, marker->cell.y) + place.stand) * MapGrid::TILE)
                  : NOWHERE;
}

// Returns the area in which a tap counts for a workplace: the cells on which its object stands, and the two rows above
// them, which its image covers.
Rect Visits::_facility_rect(Id id) const {
    const MapMarker* marker = TownFurniture::workplace(*_scene.level->grid, id);
    if (!marker)
        return {};
    const PropEntry& prop = MapProps::catalog(_scene.level->grid->tiles).find(marker->arg);
    Cell base = prop ? prop.base : Cell{1, 1};
    constexpr double T = MapGrid::TILE;
    return {marker->cell.x * T, (marker->cell.y - base.y - 1) * T, base.x * T, (base.y + 2) * T};
}

void Visits::_on_town_button(Id id) {
    const Level* level = _scene.level;
    if (!level->town || _popups.shown())
        return;
    Vec2 target = id == "waypoint" ? level->grid->waypoint_pos : _facility_pos(id);
    if (!target.finite())
        return facility_opened.emit(id);
    if (id != "stash")
        return _scene.hud->walk_to(target, [this, id] { _reach_facility(id); });
    const MapMarker* stash = TownFurniture::workplace(*level->grid, id);
    if (stash && _scene.player->position().distance_to(MapGrid::center(stash->cell)) < TALK_RANGE) {
        _scene.hud->stop_auto_walk();
        return facility_opened.emit(id);
    }
    _scene.hud->walk_to(
        target, [this, id] { facility_opened.emit(id); }, STASH_NEAR);
}

void Visits::_reach_facility(Id id) {
    Facility place = Facilities::facility(id, _scene.level->region);
    if (!place.npc)
        return facility_opened.emit(id);
    if (TownNpc* keeper = _scene.level->npc(place.npc))
        keeper->greet(_scene.player->position());
    talk_started.emit(place.npc, id);
}

void Visits::_interact_npc(TownNpc* npc) {
    _walking_to = npc;
    _walk_target = _npc_stand(npc);
    if (Id keeps = _facility_of(npc->id))
        return _on_town_button(keeps);
    _scene.hud->walk_to(_npc_stand(npc), [this, npc = Ref<TownNpc>(npc)] {
        if (npc)
            talk_to(npc);
    });
}

void Visits::_frame(double) {
    bool walks_there = _scene.hud->minimap->auto_target == _walk_target;
    if (_walking_to && !walks_there)
        _walking_to = nullptr;
    if (_walking_to && !_walking_to->visible()) {  // the person has left the town
        _walking_to = nullptr;
        _scene.hud->stop_auto_walk();
    }
    if (_walking_to && _npc_stand(_walking_to).distance_to(_walk_target) > MOVED_ON)
        _interact_npc(_walking_to);
}

void Visits::talk_to(TownNpc* npc) {
    npc->greet(_scene.player->position());
    talk_started.emit(npc->id, {});
}

std::vector<MapPlace> Visits::town_places() const {
    const Level* level = _scene.level;
    std::vector<MapPlace> places;
    if (!level || !level->town)
        return places;
    for (auto& [id, npc] : level->npcs)
        if (npc && npc->visible())  // hidden people are away from the town
            places.push_back({id, npc->position(), npc->title, npc->role});
    if (const MapMarker* stash = TownFurniture::workplace(*level->grid, "stash"))
        places.push_back({"stash", MapGrid::center(stash->cell), "共享仓库", ""});
    if (level->grid->waypoint_pos.finite())
        places.push_back({"waypoint", level->grid->waypoint_pos, "传送点", ""});
    if (level->echo_gate)
        places.push_back({"echo_gate", level->echo_gate->position(), "断锁之门", ""});
    if (level->altar)
        places.push_back({"altar", level->altar->position(), "广告加成", ""});
    return places;
}

void Visits::place_picked(Id key) {
    const Level* level = _scene.level;
    if (!level)
        return;
    TownNpc* npc = level->npc(key);
    if (key == "echo_gate" && level->echo_gate)
        _scene.hud->walk_to(level->echo_gate->stand(), [this] { facility_opened.emit("echo_gate"); });
    else if (key == "altar" && level->altar)
        _scene.hud->walk_to(level->altar->stand(), [this] { facility_opened.emit("altar"); });
    else if (!npc)
        _on_town_button(key);
    else if (npc->visible())
        _interact_npc(npc);
}
