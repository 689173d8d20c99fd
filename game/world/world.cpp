#include "game/world/world.h"

#include "engine/app/app.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"
#include "game/actors/allies/merc.h"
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
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/screens/pause_menu.h"
#include "game/ui/world/aim_preview.h"
#include "game/ui/world/target_marker.h"
#include "game/ui/world/way_arrow.h"
#include "game/world/lands/land_clock.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/loot/offers.h"
#include "game/world/loot/pickup.h"
#include "game/world/people/population.h"
#include "game/world/people/townsfolk.h"
#include "game/world/story/endings.h"
#include "game/world/story/intro.h"
#include "game/world/story/quest_finds.h"
#include "game/world/story/tips.h"
#include "game/world/story/tracker.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/descent.h"
#include "game/world/ways/visits.h"

#include <algorithm>

World::World()
    : visits(std::make_unique<Visits>(this)), pickup(std::make_unique<Pickup>(this)), townsfolk(std::make_unique<Townsfolk>(this)),
      finds(std::make_unique<QuestFinds>(this)), tracker(std::make_unique<Tracker>(this)), endings(std::make_unique<Endings>(this)),
      descent(std::make_unique<Descent>(this)), offers(std::make_unique<Offers>(this)), tips(std::make_unique<Tips>(this)) {}
World::~World() = default;

void World::_enter() {
    InputActions::ensure_defaults();
    _build_view();
    _build_ui();
    tree().notice.connect(this, [this](Notice notice) {
        if (notice == Notice::APP_RESUMED && level && player && !player->dead)
            open_pause();
    });
    SaveManager::get().refused.connect(this, [this] { hud->show_news("进度没存上，" + SaveManager::why_refused() + " · 过一会儿再试", 4); });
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
    _population = add_child(new Population(_loot_random));
    _population->died.connect(this, &World::on_monster_died);
    _population->boss_died.connect(this, &World::_on_boss_died);
    _population->moved_on.connect(this, [this] {
        _show_way();
        refresh_goal();
    });
    Combat::on_summon = [this](Monster* monster) { _population->watch(monster); };
    add_child(new LandClock([this](double delta) { _run_land(delta); }));
    Combat::on_search = [this](const CorpseRecord& corpse) { _search_corpse(corpse); };
    Combat::on_big_warning = [this](const std::string& text) { hud->show_tip(text, 3); };
    player->died.connect(this, &World::_on_player_died);
    CrashTrail::where(this, [this] { return _trail_state(); });
    player->damaged.connect(this, &World::_on_player_damaged);

    camera = new FollowCamera;
    camera->view = view;
    camera->target = player.get();
    view->add_child(camera);

    lighting = add_child(new Lighting);
    lighting->setup(view);
    _hero_light = LightSource::attach(player, PLAYER_LIGHT, PLAYER_LIGHT_RADIUS, PLAYER_LIGHT_ENERGY, 0, {0, -8});

    _fx_ground->add_child(new AimPreview)->player = player;
    with_hero(_fx_air->add_child(new TargetMarker))->player = player;
}

void World::_build_ui() {
    hud = add_child(new Hud);
    hud->bind(player, view);
    hud->menu_pressed.connect(this, &World::open_pause);
    hud->skills_pressed.connect(this, &World::open_skills);
    hud->bag_pressed.connect(this, &World::open_inventory);
    hud->portal_pressed.connect(this, &World::_on_portal_pressed);
    hud->place_picked.connect(this, [this](Id place) { visits->place_picked(place); });
    hud->world_tapped.connect(this, [this](Vec2 at) { visits->tapped(at); });
    hud->loot_tapped.connect(this, [this](Node2D* thing) { pickup->tapped(thing); });
    hud->quest_tapped.connect(this, [this](int line) { tracker->tapped(line); });
    hud->pickup_pressed.connect(this, [this] { pickup->button_pressed(); });
    hud->talk_pressed.connect(this, [this] { visits->talk_pressed(); });
    hud->big_map->places_source = [this] { return visits->town_places(); };
    hud->big_map->visibility_changed.connect(this, [this] { tree().paused = _popup || hud->big_map->visible(); });
    auto* way = with_hero(_fx_air->add_child(new WayArrow));       // above the darkness
    way->player = player;
    way->map = hud->minimap;

    ui = new Layer(10);
    ui->set_mode(ALWAYS);
    add_child(ui);

    if (SaveManager& saves = SaveManager::get(); saves.playing())
        player->potions = std::clamp(saves.current.whole("potions", Player::POTION_MAX), 0, Player::POTION_MAX);
    refresh_stats();
    player->life = player->max_life;
}

void World::_exit() {
    Items::reset();
    Combat::reset();
    tree().set_time_scale("boss", 1);
    tree().paused = false;
    light_bodies(WHITE);
    for (Level* parked : {_stash.get(), _parent_stash.get(), _echo_level.get()})
        if (parked && parked != level)
            parked->free_now();
}

void World::open_popup(Control* popup) {
    hud->big_map->hide();
    close_popup();
    CrashTrail::note("打开 " + popup->class_name());
    _popup = popup;
    tree().paused = true;
    hud->set_blocked(true);
    ui->add_child(popup);                                  // last: a talk that he knows by heart closes itself at once
}

// Also without a popup the game goes on, with what may have changed under one.
void World::close_popup() {
    if (Control* closed = _popup) {
        CrashTrail::note("关掉 " + closed->class_name());
        _popup = nullptr;
        closed->queue_free();
    }
    offers->apply_settings();
    tree().paused = false;
    hud->visible = true;
    hud->set_blocked(false);
    if (SaveManager& saves = SaveManager::get(); saves.playing())
        player->potions = std::clamp(saves.current.whole("potions", player->potions), 0, Player::POTION_MAX);
    refresh_stats();
}

// A question over the running game: one at a time, and no finger gets through to what lies under it. Who has
// fallen or gone on meanwhile is no longer asked: a yes does nothing.
void World::_ask(const std::string& text, std::function<void()> on_yes, const std::string& yes, const std::string& no) {
    if (_question)
        return;
    auto if_here = [this, here = level, on_yes = std::move(on_yes)] {
        if (here && here == level && !busy())
            on_yes();
    };
    _question = UiKit::confirm(ui, text, if_here, yes, no);
    std::erase_if(hud->blockers, [](const Ref<Control>& gone) { return !gone; });
    hud->blockers.push_back(_question);
}

bool World::busy() const { return _popup || !player || player->dead; }

void World::wait_then(std::function<void()> what) {
    if (busy())
        return after_real(0.5, [this, what] { wait_then(what); });
    what();
}

void World::open_pause() {
    if (_popup)
        return;
    auto* menu = new PauseMenu;
    menu->region_title = region_title();
    menu->session_time = session_time;
    menu->resumed.connect(this, [this] { close_popup(); });
    menu->settings_requested.connect(this, [this] { open_settings(); });
    menu->to_char_select.connect(this, [this] {
        close_popup();
        SaveManager::get().deselect();
        to_char_select.emit();
    });
    menu->quit_game.connect(this, [this] { quit_game.emit(); });
    open_popup(menu);
}

// Where the hero is, for the crash trail.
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
    if (_popup)
        where += " 界面 " + _popup->class_name();
    return where + " 怪 " + std::to_string(tree().group("enemies").size());
}
