#include "game/world/world.h"

#include "engine/app/app.h"
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_material.h"
#include "game/combat/combat.h"
#include "game/core/crash_trail.h"
#include "game/core/follow_camera.h"
#include "game/core/saves/save_manager.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/with_hero.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/input/input_actions.h"
#include "game/items/items.h"
#include "game/ui/back_key.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/screens/pause_menu.h"
#include "game/ui/world/aim_preview.h"
#include "game/ui/world/target_marker.h"
#include "game/ui/world/way_arrow.h"
#include "game/world/boss_fight.h"
#include "game/world/lands/land_clock.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/offers.h"
#include "game/world/loot/pickup.h"
#include "game/world/loot/spoils.h"
#include "game/world/people/companions.h"
#include "game/world/people/population.h"
#include "game/world/people/talks.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/revival.h"
#include "game/world/story/endings.h"
#include "game/world/story/quest_finds.h"
#include "game/world/story/tips.h"
#include "game/world/story/tracker.h"
#include "game/world/ways/descent.h"
#include "game/world/ways/visits.h"

void World::_enter() {
    InputActions::ensure_defaults();
    _build_view();
    _build_ui();
    _build_parts();
    blessings->refresh_stats();
    player->life = player->max_life;
    tree().notice.connect(this, [this](Notice notice) {
        if (notice == Notice::APP_RESUMED && level && player && !player->dead)
            open_pause();
    });
    SaveManager::get().save_failed.connect(
        this, [this] { hud->show_news("进度没存上，" + SaveManager::why_save_failed() + " · 过一会儿自动再存", 4); });
}

void World::_build_view() {
    auto* back = add_child(new Layer(-1));
    view = new View;
    _view_box = back->add_child(new ViewBox(view));
    _view_box->fill_parent();

    _fx_ground = view->add_child(new Node2D);
    _fx_ground->name = "FxGround";
    _fx_air = view->add_child(new Node2D);
    _fx_air->name = "FxAir";
    _fx_air->z = Lighting::OVERLAY_Z + 1;
    Combat::fx_ground = _fx_ground;
    Combat::fx_air = _fx_air;
    FxAtmos::setup();

    player = view->add_child(new Player);
    Combat::player = player.get();
    population = add_child(new Population(random));
    population->died.connect(this, &World::_on_monster_died);
    population->boss_died.connect(this, &World::_on_boss_died);
    population->route_progressed.connect(this, [this] {
        _update_minimap();
        refresh_goal();
    });
    Combat::summoned.connect(population, &Population::watch_for_death);
    add_child(new LandClock([this](double delta) { _run_land(delta); }));
    Combat::warned.connect(this, [this](const std::string& text) { hud->show_tip(text, 3); });
    player->died.connect(this, [this](Actor*) {
        _cancel_portal_cast();
        revival->hero_died();
    });
    CrashTrail::where(this, [this] { return _trail_state(); });
    player->damaged.connect(this, &World::_on_player_damaged);

    camera = new FollowCamera;
    camera->view = view;
    camera->target = player.get();
    view->add_child(camera);

    lighting = add_child(new Lighting);
    lighting->setup(view);
    hero_light = LightSource::attach(player, PLAYER_LIGHT, PLAYER_LIGHT_RADIUS, PLAYER_LIGHT_ENERGY, 0, {0, -8});

    _fx_ground->add_child(new AimPreview)->player = player;
    with_hero(_fx_air->add_child(new TargetMarker))->player = player;
}

void World::_build_ui() {
    hud = add_child(new Hud);
    hud->bind(player, view);
    hud->menu_pressed.connect(this, &World::open_pause);
    // The back key opens the menu when nothing else is open.
    BackKey::add_popup(_view_box, [this] { open_pause(); });
    hud->skills_pressed.connect(this, &World::open_skills);
    hud->bag_pressed.connect(this, &World::open_inventory);
    hud->portal_pressed.connect(this, &World::_on_portal_pressed);
    hud->replay_pressed.connect(this, &World::_replay_level);
    auto* way = with_hero(_fx_air->add_child(new WayArrow));  // drawn above the darkness
    way->player = player;
    way->map = hud->minimap;

    popups = add_child(new Popups(*this));
    popups->closed.connect(this, &World::_on_popup_closed);
}

// Creates the parts with references to what they need, and connects their signals.
void World::_build_parts() {
    blessings = add_child(new Blessings(*this));
    companions = add_child(new Companions(*this));
    blessings->refreshed.connect(companions, &Companions::sync_merc);
    hud->revival_pressed.connect(companions, &Companions::revive_merc);
    spoils = add_child(new Spoils(*this, *blessings, *population));
    Combat::searched.connect(spoils, &Spoils::on_corpse_searched);
    offers = add_child(new Offers(*this, *popups, *blessings, *spoils));
    descent = add_child(new Descent(*this, *popups, *blessings));
    descent->power_gained.connect(offers, &Offers::power_gained);
    revival = add_child(new Revival(*this, *descent));
    revival->sent_home.connect(this, &World::_send_home);
    tips = add_child(new Tips(*this));
    boss_fight = add_child(new BossFight(*this, *lighting));
    pickup = add_child(new Pickup(*this, *popups, *tips));
    hud->loot_tapped.connect(pickup, &Pickup::tapped);
    hud->pickup_pressed.connect(pickup, &Pickup::button_pressed);

    townsfolk = add_child(new Townsfolk(*this, *popups));
    townsfolk->story_changed.connect(this, &World::quest_update);
    talks = add_child(new Talks(*this, *popups, *townsfolk));
    talks->talk_finished.connect(this, &World::_after_talk);
    talks->facility_opened.connect(this, &World::open_facility);
    talks->travel_requested.connect(this, &World::_go_later);
    talks->merc_revived.connect(companions, &Companions::sync_merc);
    visits = add_child(new Visits(*this, *popups));
    visits->door_used.connect(this, &World::_go_through);
    visits->facility_opened.connect(this, &World::open_facility);
    visits->talk_started.connect(talks, &Talks::open_npc);
    hud->place_picked.connect(visits, &Visits::place_picked);
    hud->world_tapped.connect(visits, &Visits::tapped);
    hud->talk_pressed.connect(visits, &Visits::talk_pressed);
    hud->big_map->places_source = [this] { return visits->town_places(); };

    quest_finds = add_child(new QuestFinds(*this, *popups, *blessings, *spoils));
    quest_finds->story_changed.connect(this, &World::quest_update);
    tracker = add_child(new Tracker(*this, *popups, *townsfolk));
    tracker->waypoints_wanted.connect(this, &World::open_waypoints);
    hud->quest_tapped.connect(tracker, &Tracker::tapped);
    blessings->refreshed.connect(tracker, &Tracker::refresh_soon);  // a new act may open when the hero levels up
    endings = add_child(new Endings(*this, *popups, *townsfolk));
    endings->travel_requested.connect(this, &World::_travel_with_loot);
}

void World::_exit() {
    Items::reset();
    tree().paused = false;
    set_body_ambient(WHITE);
    for (Level* parked : _parked())
        if (parked != level)
            parked->free_now();
}

void World::_on_popup_closed() {
    offers->apply_settings();
    blessings->refresh_stats();
}

void World::open_pause() {
    if (popups->shown())
        return;
    auto* menu = new PauseMenu;
    menu->region_title = region_title();
    menu->session_time = session_time;
    menu->resumed.connect(this, [this] { popups->close(); });
    menu->settings_requested.connect(this, [this] { open_settings(); });
    menu->to_char_select.connect(this, [this] {
        popups->close();
        SaveManager::get().deselect();
        to_char_select.emit();
    });
    menu->quit_game.connect(this, [this] { quit_game.emit(); });
    popups->open(menu);
}

std::vector<Level*> World::_parked() const {
    std::vector<Level*> parked;
    for (Level* land : {portal_level.get(), _parent_stash.get(), _echo_level.get()})
        if (land)
            parked.push_back(land);
    return parked;
}

// Describes the hero's situation for crash reports.
std::string World::_trail_state() const {
    if (!level)
        return "没在图里";
    std::string where = level->region.text();
    for (const Ref<LandPart>& part : level->parts)
        where += part->trail();
    if (Boss* boss = level->boss)
        where += " Boss " + boss->trail();
    if (player->last_skill)
        where += " 技能 " + player->last_skill.text();
    if (player->dead)
        where += " 死着";
    if (popups->shown())
        where += " 界面 " + popups->shown()->class_name();
    return where + " 怪 " + std::to_string(tree().group("enemies").size());
}
