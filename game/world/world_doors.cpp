#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/quests/quests.h"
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
#include "game/world/land_music.h"
#include "game/world/land_images.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/towns/town_furniture.h"
#include "game/world/level.h"
#include "game/world/loot/offers.h"
#include "game/world/popups.h"
#include "game/world/story/endings.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/descent.h"
#include "game/world/ways/gates.h"
#include "game/world/world.h"

// Town portal, waypoints and doors, and the screens that open over the game.

// --- the town portal

void World::_on_portal_pressed() {
    if (!level || player->dead)
        return;
    if (level->town)
        return hud->show_toast("已经在城里了");
    if (SaveManager::get().on_trial)
        return hud->show_toast("试炼场里不能回城 · 暂停菜单「回到角色选择」出去");
    if (_portal_cast < 0)
        _portal_cast = hud->cast_progress = 0;
    land_images::preload(RegionDefs::town_of(level->region));
}

void World::_on_player_damaged(double) {
    if (_portal_cast < 0)
        return;
    _cancel_portal_cast();
    hud->show_toast("回城被打断");
}

void World::_cancel_portal_cast() { _portal_cast = hud->cast_progress = -1; }

void World::_finish_portal_cast() {
    _cancel_portal_cast();
    Level* town = _make_level(RegionDefs::town_of(level->region), {&portal_level});
    if (!town)
        return;
    if (level->portal)
        level->portal->queue_free();
    auto* portal = new TownPortal;
    portal->set_position(player->position());
    level->portal = level->actors->add_child(portal);
    // The music of the level that the hero leaves plays on in town, but its boss music doesn't. A boss stage has
    // no other music, so the town's is played.
    Music::play(land_music(RegionDefs::is_stage(level->region) ? town->region : level->region));
    // In late acts the hero may reach a region before he has been to the act's town.
    bool fresh = SaveManager::get().activate_waypoint(town->region);
    _switch(town, town->grid->start, true);
    _place_town_portal();
    _announce_region(town->region, fresh);
    SaveManager::get().save_current();
    endings->show_due();
}

void World::_place_town_portal() {
    const MapGrid& grid = *level->grid;
    Vec2 waypoint = grid.waypoint_pos.finite() ? grid.waypoint_pos : grid.start;
    auto* portal = new TownPortal;
    portal->set_position(grid.nearest_walkable(waypoint + TownFurniture::PORTAL_SPOT));
    level->portal = level->actors->add_child(portal);
}

void World::_return_through_portal() {
    constexpr double SAFE_TIME = 2;  // s of truce after the hero's return
    Level* to = portal_level;
    if (!to)
        return;
    portal_level = nullptr;
    Vec2 at = to->dry_spot(to->grid->nearest_walkable(to->portal->position() + Vec2(0, 20)));
    to->portal->free_now();
    _return_to(to, at);
    // Attacks that began before the hero left can't kill him at first, because he couldn't see their warnings.
    Combat::start_truce(SAFE_TIME);
}

// --- waypoints

void World::open_waypoints(Id focus, const std::string& focus_note) {
    if (SaveManager::get().on_trial)
        return hud->show_toast("试炼场里不能用传送点 · 暂停菜单「回到角色选择」出去");
    _sync_unlocks();
    auto* list = new WaypointList;
    list->current_region = level ? level->region : Id();
    list->focus = focus;
    list->focus_note = focus_note;
    list->travel.connect(this, &World::_on_travel);
    list->region_shown.connect(this, land_images::preload);
    list->closed.connect(this, [this] { popups->close(); });
    popups->open(list);
}

void World::_on_travel(Id region, int tier) {
    popups->close();
    SaveManager& saves = SaveManager::get();
    int before = saves.tier();
    descent->level_left(portal_level);
    descent->level_left(level);
    if (tier == before)
        tier = saves.tier();  // a lost fight in the abyss may have lowered it
    auto travel = [this, region, old = saves.tier()] {
        if (!go_to(region, true) && SaveManager::get().playing())
            SaveManager::get().current["tier"] = old;
    };
    if (saves.playing() && tier != saves.tier())
        saves.current["tier"] = tier;
    if (tier > 0 && saves.current.list("bonus_maps").empty())
        _roll_bonus();

    const Act& act = RegionDefs::act_at(RegionDefs::act_of(region));
    Id told = "intro_" + act.town.text();
    if (!act.anthology || act.intro.empty() || !saves.playing() || Quests::flag(told))
        return travel();
    auto* story = new IntroNarration;
    story->lines = act.intro;
    story->finished.connect(this, [this, told, travel] {
        Quests::set_flag(told);
        popups->close();
        travel();
    });
    popups->open(story);
    hud->visible = false;
}

void World::_go_through(Id door) {
    if (door == "town_exit"_id)
        _leave_town();
    else if (door == "clear"_id && level->clear_portal)
        _take_clear_portal();
    else if (door == "side"_id)
        go_to(level->side_area());
    else if (door == "back"_id)
        _leave_side();
    else if (door == "town_portal"_id)
        _return_through_portal();
}

// --- screens

void World::open_inventory() {
    auto* screen = new InventoryScreen;
    screen->in_town = level && level->town;
    screen->codex_requested.connect(this, [this] { open_codex(); });
    popups->open_screen(screen, "bag"_id);
}

void World::open_codex() {
    auto* screen = new CodexScreen;
    screen->back_requested.connect(this, [this] { open_inventory(); });
    popups->open_screen(screen);
}

void World::open_skills() { popups->open_screen(new SkillScreen, "skills"_id); }
void World::open_settings() { popups->open_screen(new SettingsScreen); }

void World::open_facility(Id id) {
    if (id == "merchant") {
        popups->open_screen(new MerchantScreen);
    } else if (id == "alchemy") {
        popups->open_screen(new AlchemyScreen);
    } else if (id == "stash") {
        popups->open_screen(new StashScreen);
    } else if (id == "waypoint") {
        open_waypoints();
    } else if (id == "gamble") {
        popups->open_screen(new GambleScreen);
    } else if (id == "echo_gate") {
        open_echo_gate();
    } else if (id == "altar") {
        offers->open_altar();
    } else if (id == "sealed") {
        offers->open_sealed();
    }
}
