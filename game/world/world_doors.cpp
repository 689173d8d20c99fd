#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/trial/trial.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/alchemy_screen.h"
#include "game/ui/screens/codex_screen.h"
#include "game/ui/screens/gamble_screen.h"
#include "game/ui/screens/intro_narration.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/merchant_screen.h"
#include "game/ui/screens/settings_screen.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/screens/stash_screen.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/gates.h"
#include "game/world/land_music.h"
#include "game/world/land_pictures.h"
#include "game/world/level.h"
#include "game/world/map/map_props.h"
#include "game/world/offers.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/sealed_chest.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "game/world/town_furniture.h"
#include "game/world/world.h"

// Everything the hero reaches by walking up to it or by a tap: the town portal, waypoints, doors,
// the workplaces of a town, and the screens behind them.

namespace {

constexpr double DOOR_TAP = 30, WAYPOINT_TAP = 28;         // px between the tap and the thing
constexpr double STASH_NEAR = 30;                          // px at which a walk to it ends
constexpr double TAP_MARGIN = 4;                           // px round people and things

}  // namespace

Id World::_facility_of(Id npc, Id town) const {
    if (!town)
        town = level ? level->region : Id("town");
    for (const Facility& place : Facilities::all())
        if (Id keeper = facility(place.id, town).npc; keeper && keeper == npc)
            return place.id;
    return {};
}

// --- the town portal

void World::_on_portal_pressed() {
    if (!level || player->dead)
        return;
    if (RegionDefs::is_town(level->region))
        return hud->show_toast("已经在城里了");
    if (Trial::active)
        return hud->show_toast("试炼场里不能回城 · 暂停菜单「回到角色选择」出去");
    if (_cast < 0)
        _cast = hud->cast_progress = 0;
    land_pictures::read_ahead(RegionDefs::town_of(level->region));
}

void World::_on_player_damaged(double) {
    if (_cast < 0)
        return;
    _cancel_cast();
    hud->show_toast("回城被打断");
}

void World::_cancel_cast() { _cast = hud->cast_progress = -1; }

void World::_finish_cast() {
    _cancel_cast();
    if (level->portal)
        level->portal->queue_free();
    auto* portal = new TownPortal;
    portal->set_position(player->position());
    level->portal = level->actors->add_child(portal);
    _discard_stash();
    Level* town = _make_level(RegionDefs::town_of(level->region));
    if (!town)
        return;
    if (hud->boss_bar->visible())
        Music::play(land_music(level->region));                      // the music stays as it is, but the fight's doesn't follow him
    _switch(town, town->grid->start, true);
    _place_town_portal();
    hud->show_toast(region_title());
    SaveManager::get().save_current();
}

void World::_place_town_portal() {
    const MapGrid& grid = *level->grid;
    Vec2 waypoint = grid.waypoint_pos.finite() ? grid.waypoint_pos : grid.start;
    auto* portal = new TownPortal;
    portal->set_position(grid.nearest_walkable(waypoint + TownFurniture::PORTAL_SPOT));
    _town_portal = level->actors->add_child(portal);
}

void World::_return_through_portal() {
    Level* to = _stash;
    if (!to)
        return;
    _stash = nullptr;
    _town_portal = nullptr;
    const MapGrid& grid = *to->grid;
    Vec2 at = grid.start;
    if (TownPortal* portal = to->portal) {
        at = grid.nearest_walkable(portal->position() + Vec2(0, 20));
        portal->free_now();
    } else if (grid.side_pos.finite()) {
        at = grid.nearest_walkable(grid.side_pos + Vec2(0, 1.5 * MapGrid::TILE));
    }
    _switch(to, at);
    hud->show_toast(region_title());
    SaveManager::get().save_current();
}

// --- waypoints

void World::open_waypoints(Id focus, const std::string& focus_note) {
    if (Trial::active)
        return hud->show_toast("试炼场里不能用传送点 · 暂停菜单「回到角色选择」出去");
    _sync_unlocks();
    auto* list = new WaypointList;
    list->current_region = level ? level->region : Id();
    list->focus = focus;
    list->focus_note = focus_note;
    list->travel.connect(this, &World::_on_travel);
    list->closed.connect(this, [this] { close_popup(); });
    open_popup(list);
}

void World::_on_travel(Id region, int tier) {
    close_popup();
    SaveManager& saves = SaveManager::get();
    int before = saves.tier();
    _abyss_leaving(region, true);
    if (tier == before)
        tier = saves.tier();                               // a lost fight in the abyss may have lowered it
    if (saves.playing() && tier != saves.tier())
        saves.current["tier"] = tier;
    if (tier > 0 && saves.current.list("bonus_maps").empty())
        _roll_bonus();
    _discard_stash();

    const Act& act = RegionDefs::acts()[size_t(RegionDefs::act_of(region))];
    Id told = "intro_" + act.town.text();
    if (!act.anthology || act.intro.empty() || !saves.playing() || Quests::flag(told))
        return go_to(region);
    Quests::set_flag(told);
    saves.save_current();
    auto* story = new IntroNarration;
    story->lines = act.intro;
    story->finished.connect(this, [this, region] {
        close_popup();
        go_to(region);
    });
    open_popup(story);
    hud->visible = false;
}

// --- doors

std::vector<World::Door> World::_doors() const {
    const MapGrid& grid = *level->grid;
    std::vector<Door> doors;
    if (RegionDefs::is_town(level->region) && grid.exit_pos.finite())
        doors.push_back({"town_exit"_id, grid.exit_pos});
    if (level->clear_portal)
        doors.push_back({"clear"_id, level->clear_portal->position()});
    if (level->side_area())
        doors.push_back({"side"_id, grid.side_pos});
    if (grid.back_pos.finite())
        doors.push_back({"back"_id, grid.back_pos});
    if (_town_portal)
        doors.push_back({"town_portal"_id, _town_portal->position()});
    return doors;
}

World::Door World::_nearest_door() const {
    Door nearest{{}, NOWHERE};
    for (const Door& door : _doors())
        if (!nearest.id || door.pos.distance_to(player->position()) < nearest.pos.distance_to(player->position()))
            nearest = door;
    return nearest;
}

Id World::_behind(Id door) const {
    Id here = level->region;
    if (door == "clear"_id)
        return Gates::next_floor(here) ? Gates::next_floor(here) : RegionDefs::town_of(here);
    return door == "town_exit"_id ? Gates::next_map(here) : door == "side"_id ? level->side_area() : Id();
}

void World::_use_door(Id door) {
    if (!level || player->dead || _popup)
        return;
    if (door == "town_exit"_id && in_intro_fight())
        return hud->show_toast("先把村口的小鬼打退");
    defer([this, door, from = Ref<Level>(level)] {         // not in the middle of a tick or a touch
        if (!level || level != from)
            return;
        if (door == "town_exit"_id)
            _leave_town();
        else if (door == "clear"_id && level->clear_portal)
            _take_clear_portal();
        else if (door == "side"_id)
            go_to(level->side_area());
        else if (door == "back"_id)
            _leave_side();
        else if (door == "town_portal"_id && _town_portal)
            _return_through_portal();
    });
}

// --- what a tap means

void World::_on_world_tapped(Vec2 at) {
    if (!level || _popup)
        return;
    for (auto& [id, npc] : level->npcs)
        if (npc && npc->visible() && npc->rect().grow(TAP_MARGIN).has(at))
            return _interact_npc(npc);
    if (level->echo_gate && level->echo_gate->rect().grow(TAP_MARGIN).has(at))
        return hud->walk_to(level->echo_gate->stand(), [this] { _open_echo_gate(); });
    if (level->altar && level->altar->rect().grow(TAP_MARGIN).has(at))
        return hud->walk_to(level->altar->stand(), [this] { offers->open_altar(); });
    if (level->sealed && level->sealed->rect().grow(TAP_MARGIN).has(at))
        return hud->walk_to(level->sealed->stand(), [this] { offers->open_sealed(); }, STASH_NEAR);

    if (!player->locked_target) {
        for (const Door& door : _doors()) {
            if (at.distance_to(door.pos) >= DOOR_TAP && at.distance_to(door.pos - Vec2(0, 16)) >= DOOR_TAP)
                continue;
            if (player->position().distance_to(door.pos) > TALK_RANGE)
                return hud->walk_to(door.pos, [this, id = door.id] { _use_door(id); });
            hud->stop_auto_walk();
            return _use_door(door.id);
        }
        if (Vec2 waypoint = level->grid->waypoint_pos; waypoint.finite() && at.distance_to(waypoint) < WAYPOINT_TAP)
            return hud->walk_to(waypoint, [this] { _reach_facility("waypoint"); });
    }
    if (RegionDefs::is_town(level->region))
        for (const Facility& place : Facilities::all())
            if (_facility_rect(place.id).has(at))
                return _on_town_button(place.id);
}

TownNpc* World::_nearby_npc() const {
    TownNpc* nearest = nullptr;
    double best = TALK_RANGE;
    for (auto& [id, npc] : level->npcs)
        if (npc && npc->visible())
            if (double d = npc->position().distance_to(player->position()); d < best) {
                best = d;
                nearest = npc;
            }
    return nearest;
}

// What the talk button would do now; of equal distances the first counts.
Id World::_talk_target() const {
    if (_popup)
        return {};
    Vec2 hero = player->position();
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
        offer("gate"_id, level->echo_gate->stand());
    if (level->altar)
        offer("altar"_id, level->altar->stand());
    offer("door"_id, _nearest_door().pos);
    if (Combat::town)
        if (const MapMarker* stash = TownFurniture::workplace(*level->grid, "stash"_id))
            offer("stash"_id, MapGrid::center(stash->cell));
    if (level->sealed)
        offer("sealed"_id, level->sealed->stand());
    return target;
}

void World::_on_talk_pressed() {
    Id target = level ? _talk_target() : Id();
    if (!target)
        return;
    hud->stop_auto_walk();
    if (target == "gate")
        _open_echo_gate();
    else if (target == "sealed")
        offers->open_sealed();
    else if (target == "altar")
        offers->open_altar();
    else if (target == "npc")
        _interact_npc(_nearby_npc());
    else if (target == "door")
        _use_door(_nearest_door().id);
    else
        open_facility(target);
}

// --- the workplaces of a town

Vec2 World::_npc_stand(const TownNpc* npc) const { return level->grid->nearest_walkable(npc->position() + Vec2(0, 20)); }

Vec2 World::_facility_pos(Id id) const {
    Facility place = facility(id, level->region);
    if (TownNpc* keeper = place.npc ? level->npc(place.npc) : nullptr)
        return _npc_stand(keeper);
    const MapMarker* marker = TownFurniture::workplace(*level->grid, id);
    return marker ? level->grid->nearest_walkable((Vec2(marker->cell.x, marker->cell.y) + place.stand) * MapGrid::TILE) : NOWHERE;
}

// The footprint of its thing, and the two rows over it that its picture covers.
Rect World::_facility_rect(Id id) const {
    const MapMarker* marker = TownFurniture::workplace(*level->grid, id);
    if (!marker)
        return {};
    const PropEntry& prop = MapProps::catalog(level->grid->tiles).find(marker->arg);
    Cell base = prop ? prop.base : Cell{1, 1};
    constexpr double T = MapGrid::TILE;
    return {marker->cell.x * T, (marker->cell.y - base.y - 1) * T, base.x * T, (base.y + 2) * T};
}

void World::_on_town_button(Id id) {
    if (!RegionDefs::is_town(level->region) || _popup)
        return;
    Vec2 target = id == "waypoint" ? level->grid->waypoint_pos : _facility_pos(id);
    if (!target.finite())
        return open_facility(id);
    if (id != "stash")
        return hud->walk_to(target, [this, id] { _reach_facility(id); });
    const MapMarker* stash = TownFurniture::workplace(*level->grid, id);
    if (stash && player->position().distance_to(MapGrid::center(stash->cell)) < TALK_RANGE) {
        hud->stop_auto_walk();
        return open_facility(id);
    }
    hud->walk_to(target, [this, id] { open_facility(id); }, STASH_NEAR);
}

void World::_reach_facility(Id id) {
    Facility place = facility(id, level->region);
    if (!place.npc)
        return open_facility(id);
    if (TownNpc* keeper = level->npc(place.npc))
        keeper->greet(player->position());
    open_npc(place.npc, id);
}

void World::_interact_npc(TownNpc* npc) {
    if (Id keeps = _facility_of(npc->id))
        return _on_town_button(keeps);
    hud->walk_to(_npc_stand(npc), [this, npc = Ref<TownNpc>(npc)] {
        if (npc)
            talk_to(npc);
    });
}

void World::talk_to(TownNpc* npc) {
    npc->greet(player->position());
    open_npc(npc->id);
}

std::vector<MapPlace> World::_town_places() const {
    std::vector<MapPlace> places;
    if (!level || !RegionDefs::is_town(level->region))
        return places;
    for (auto& [id, npc] : level->npcs)
        if (npc && npc->visible())                         // who isn't there yet can't be visited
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

void World::_on_place_picked(Id key) {
    if (!level)
        return;
    TownNpc* npc = level->npc(key);
    if (key == "echo_gate" && level->echo_gate)
        hud->walk_to(level->echo_gate->stand(), [this] { _open_echo_gate(); });
    else if (key == "altar" && level->altar)
        hud->walk_to(level->altar->stand(), [this] { offers->open_altar(); });
    else if (!npc)
        _on_town_button(key);
    else if (npc->visible())
        _interact_npc(npc);
}

// --- screens

void World::_open_screen(UiScreen* screen) {
    screen->closed.connect(this, [this, screen] {
        if (_popup == screen)            // another may have taken its place in the same frame
            close_popup();
    });
    open_popup(screen);
}

void World::open_inventory() {
    auto* screen = new InventoryScreen;
    screen->in_town = level && RegionDefs::is_town(level->region);
    screen->codex_requested.connect(this, [this] { open_codex(); });
    _open_screen(screen);
}

void World::open_codex() {
    auto* screen = new CodexScreen;
    screen->back_requested.connect(this, [this] { open_inventory(); });
    _open_screen(screen);
}

void World::open_skills() { _open_screen(new SkillScreen); }
void World::open_settings() { _open_screen(new SettingsScreen); }

void World::open_facility(Id id) {
    if (id == "merchant") {
        _open_screen(new MerchantScreen);
    } else if (id == "alchemy") {
        auto* screen = new AlchemyScreen;
        screen->guide = SaveManager::get().current.flag("socket_guide");
        _open_screen(screen);
    } else if (id == "stash") {
        _open_screen(new StashScreen);
    } else if (id == "waypoint") {
        open_waypoints();
    } else if (id == "gamble") {
        _open_screen(new GambleScreen);
    }
}
