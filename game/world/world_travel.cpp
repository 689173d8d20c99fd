#include "engine/app/device.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_material.h"
#include "game/core/crash_trail.h"
#include "game/core/follow_camera.h"
#include "game/core/game_feel.h"
#include "game/core/leaderboard.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/quest_defs.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/quests/quests.h"
#include "game/trade/blackjack.h"
#include "game/trade/facilities.h"
#include "game/trade/shop.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/npc_labels.h"
#include "game/ui/world/aim_preview.h"
#include "game/world/boss_fight.h"
#include "game/world/land_music.h"
#include "game/world/lands/land_part.h"
#include "game/world/lands/towns/town_furniture.h"
#include "game/world/level.h"
#include "game/world/level_maker.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/map/map_painter.h"
#include "game/world/people/companions.h"
#include "game/world/people/population.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/revival.h"
#include "game/world/story/endings.h"
#include "game/world/story/intro.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/town_portal.h"
#include "game/world/ways/descent.h"
#include "game/world/world.h"

static constexpr const char* ABYSS_RESTART_TEXT =
    "这个版本的深渊之力从第 1 层重新算，你的深渊已经调到第 1 层。\n\n"
    "打倒第四幕起的 Boss（永夜魔君、潮主奥德温、向导瓦西里、第七幕的 "
    "Boss），就给它的力、开下一层，下次自动往下一层。层数所有 Boss 一起算，一层一层往上打。\n\n"
    "打不过的那一层，自动退回一层，在比它浅 1～5 层的地方打倒 Boss 还能拿力（5 次）。\n\n"
    "以前拿到的力都还在，记录员那里的最深记录也不变。";

std::string World::region_title() const { return level ? RegionDefs::title(level->region) : ""; }

bool World::go_to(Id region, bool close_portal) {
    SaveManager& saves = SaveManager::get();
    bool town = RegionDefs::is_town(region);
    std::string who = saves.playing()
                          ? text::format("（%s %d 级）", {ClassDefs::display_name(), saves.current.whole("level", 1)})
                          : "";
    CrashTrail::note("进图 " + region.text() + who);
    bool enters_side = _is_side_of_this(region);
    if (!enters_side)
        descent->level_left(level);
    Level* made = _make_level(region, _given_up(region, close_portal));
    if (!made)
        return false;
    if (enters_side)
        _parent_stash = level;

    if (level)
        Sfx::play("travel", -4, 0);
    _switch(made, made->grid->start);
    if (made->boss)
        made->boss->appear();
    if (town && portal_level)
        _place_town_portal();
    Music::play(land_music(region));

    bool fresh = RegionDefs::in_list(region) && saves.playing() && saves.activate_waypoint(region);
    const Dict& record = RegionDefs::get_def(region);
    if (int floor = record.whole("floor"); floor && saves.playing() && saves.tier() == 0)
        saves.progress()["manor_floor"] = std::max(saves.progress().whole("manor_floor", 1), floor);

    _announce_region(region, fresh);
    if (std::string note = descent->take_message(); !note.empty())
        hud->show_news(note, 4);
    if (saves.current.erase("abyss_restart_note")) {
        saves.save_current();
        UiKit::notice(popups, "深渊之力从第 1 层重新开始", ABYSS_RESTART_TEXT);
    }

    if (town) {
        _sync_unlocks();
        refresh_goal();
    } else if (!SaveManager::get().on_trial && made->mobs.empty() && !made->cleared && !population->more_to_come() &&
               !RegionDefs::is_curse(region)) {
        _open_clear_portal(nullptr);
    }
    if (RegionDefs::is_curse(region))
        descent->warn(region);
    saves.save_current();
    endings->show_due();
    return true;
}

Level* World::_make_level(Id region, const std::vector<Ref<Level>*>& given_up) {
    // Giving up a level may lose a fight in the abyss. That changes the abyss layer of the next level, so it comes
    // first.
    for (Ref<Level>* parked : given_up)
        descent->level_left(*parked);
    descent->apply_lost_fight();
    Level* made = LevelMaker(*this, *townsfolk, *spoils).make(region);
    if (!made) {
        hud->show_toast("地图生成失败：" + region.text());
        return nullptr;
    }
    for (Ref<Level>* parked : given_up)
        if (Level* old = std::exchange(*parked, nullptr); old && old != level)
            old->free_now();
    return made;
}

void World::_go_later(Id region) {
    defer([this, region] { go_to(region); });
}

// The story can take the hero away before he has picked up the boss's loot, so the loot is dropped again at his new
// place.
void World::_travel_with_loot(Id region) {
    defer([this, region] {
        Drops left = spoils->remove_loot();
        go_to(region);
        spoils->drop_loot(left, player->position());
    });
}

// Returns true if the hero goes from a main map into its side area `next`.
bool World::_is_side_of_this(Id next) const {
    return RegionDefs::is_side(next) && level && !level->town && !RegionDefs::is_side(level->region);
}

std::vector<Ref<Level>*> World::_given_up(Id next, bool close_portal) {
    std::vector<Ref<Level>*> given_up;
    bool town = RegionDefs::is_town(next);
    if (!town)
        given_up.push_back(&_echo_level);
    if (!town || close_portal || (portal_level && portal_level->act != RegionDefs::act_of(next)))
        given_up.push_back(&portal_level);
    if (_is_side_of_this(next) || (!town && !RegionDefs::is_side(next)))
        given_up.push_back(&_parent_stash);
    return given_up;
}

void World::_announce_region(Id region, bool fresh) {
    SaveManager& saves = SaveManager::get();
    std::string title = RegionDefs::title(region);
    bool town = RegionDefs::is_town(region);
    if (fresh && town)
        hud->show_toast(title + " · 传送点已激活", 2.2, UiKit::GOLD);
    else if (saves.is_bonus(region))
        hud->show_toast(title + " · ★ 加成区域：经验、寻宝、金币 +50%", 2.6);
    else if (RegionDefs::is_side(region))
        hud->show_toast("支线 · " + title, 2, UiKit::GOLD);
    else if (!town && Tiers::is_abyss(level->tier) && Tiers::is_abyss(Tiers::eff(level->tier, region)))
        hud->show_toast(text::format("%s · 深渊第 %d 层", {title, Tiers::layer(Tiers::eff(level->tier, region))}), 2.2);
    else
        hud->show_toast(title, 2, UiKit::GOLD);
}

// Makes `to` the level being played. The old level is parked if the hero can come back to it; otherwise it is freed.
// `keep_old`: the old level becomes `portal_level`.
void World::_switch(Level* to, Vec2 at, bool keep_old) {
    hud->close_replay();
    popups->close_question();
    hud->minimap->quest_npc = nullptr;
    hud->minimap->goal = NOWHERE;  // both this goal and the number of monsters left belong to the old level
    Quests::set_clear_left(-1);
    Level* old = level;
    Drops unseen;
    if (old) {
        unseen = spoils->remove_loot(true);  // loot that is still in the air, such as a boss's, comes along
        old->seen = hud->minimap->seen_state();
        old->exit_found = hud->minimap->exit_found;
    }
    _bring_party(to, at);
    if (keep_old)
        portal_level = old;
    if (old)
        view->remove_child(old);  // not `queue_free`, or both levels would be drawn in this frame
    if (old && !keep_old && old != _parent_stash && old != _echo_level)
        old->queue_free();
    _show_level();

    if (to->town)
        Quests::reached(to->region);
    Quests::auto_accept();
    if (SaveManager& saves = SaveManager::get(); saves.playing())
        saves.current["act"] = to->act + 1;

    if (player->stats->res_penalty != Tiers::res_penalty(Tiers::now()))
        blessings->refresh_stats();
    Leaderboard::sync();
    if (to->town)
        _arrive_in_town();
    spoils->drop_loot(unseen, at);
    _place_labels();
    _cancel_portal_cast();
    population->enter_level(to);
    _update_minimap();
    _update_side_spot();
    refresh_goal();
}

void World::_return_to(Level* to, Vec2 at, const std::string& news) {
    _switch(to, at);
    Music::play(land_music(to->region));
    hud->show_toast(region_title() + news, 2);
    SaveManager::get().save_current();
}

// Moves the hero to the new level, with his companions and the quest items that are flying to him.
void World::_bring_party(Level* to, Vec2 at) {
    std::vector<Minion*> minions = companions->minions();
    std::vector<Node*> loot = level ? level->loot->children_copy() : std::vector<Node*>();
    if (to->parent() != view)
        view->add_child(to, 0);
    if (player->riding)
        player->unboard(at);
    player->stop_acting();
    player->locked_target = nullptr;
    player->caged = false;
    player->set_position(at);
    player->velocity = {};
    player->move_to(to->actors);
    level = to;
    companions->place_beside_hero(at, minions);
    companions->move_to_level(minions);
    for (Node* node : loot)
        if (auto* item = dynamic_cast<QuestItem*>(node); item && item->fly_to && !item->is_freeing()) {
            item->set_position(at);
            item->move_to(to->loot);
        }
}

// Updates the view, the camera, the maps on the HUD and the light for the new level.
void World::_show_level() {
    GameFeel::fade_from_black();
    Combat::clear_level();
    clear_effects();
    Texture::change_scene();
    after(0.1, [] { Device::release_free_memory(); });  // by then the new level has loaded its data
    view->clear = level->painter ? level->painter->void_color * level->painter->modulate : BLACK;
    camera->map_rect = {{}, level->grid->size_px()};
    camera->snap_to_target();
    hud->set_map(level->grid.get(), level->seen, level->exit_found);
    hud->big_map->land = level.get();
    _set_ambient(level);
    _view_box->material = level->echo ? _echo_material() : nullptr;
}

void World::_arrive_in_town() {
    spoils->drop_saved_gifts(_parked());
    if (SaveManager::get().tier() > 0 && !portal_level)
        _roll_bonus();
    Shop::refresh_stock();
    _auto_refill_potions();
    if (double stake = Blackjack::unfinished_stake(); stake > 0 && QuestDefs::keeper(level->region, "gamble"_id))
        hud->show_news(text::format("「21点」还有一手没打完，押着 %s 金币 · 找%s接着打",
                                    {UiKit::gold_text(stake), Facilities::keeper_name("gamble")}),
                       4);
    revival->restore_revivals();
    defer([this] { townsfolk->start_due_gathering(); });
}

void World::move_party(Vec2 to) {
    if (!level || !player || player->dead)
        return;
    player->set_position(to);
    player->velocity = {};
    player->clear_path();
    camera->snap_to_target();
    companions->place_beside_hero(to, companions->minions());
}

void World::clear_effects() {
    for (Node2D* layer : {_fx_ground, _fx_air})
        for (Node* effect : layer->children()) {
            if (auto* preview = dynamic_cast<AimPreview*>(effect))
                preview->clear();
            else if (auto* air = dynamic_cast<FxAtmos*>(effect))
                air->clear();
            else if (!effect->in_group("with_hero"_id))
                effect->queue_free();
        }
}

void World::_set_ambient(Level* to) {
    const Dict& record = RegionDefs::get_def(to->region);
    Color ambient = to_color(record["ambient"], CLEAR);  // `CLEAR` means full daylight
    Id night = to->town && !record.flag("dark_night") ? "town" : "wild";
    if (to->quest_done("day_after"_id)) {
        ambient = to_color(record["day_ambient"]);
        night = "day";
    }
    if (record.flag("day"))
        night = "day";
    for (const Ref<LandPart>& part : to->parts)
        ambient = part->sky(ambient);
    hero_light->radius = PLAYER_LIGHT_RADIUS;
    hero_light->energy = PLAYER_LIGHT_ENERGY;
    hero_light->always_drawn = false;
    if (ambient == CLEAR)
        lighting->disable_darkness();
    else
        lighting->set_ambient(ambient, night);
    set_body_ambient(ambient == CLEAR ? WHITE : lighting->dark(ambient));
    boss_fight->enter_level(ambient);
}

// Places the name labels above the objects of a town, such as the altar.
void World::_place_labels() {
    auto& places = hud->npc_labels->places;
    places.clear();
    if (!level->town)
        return;
    if (const MapMarker* stash = TownFurniture::workplace(*level->grid, "stash"))
        places.push_back({"stash", MapGrid::center(stash->cell) + Vec2(0, 8), "共享仓库", "所有角色共用"});
    if (level->altar)
        places.push_back({"altar", level->altar->position(), "广告加成", "", AdAltar::H + 4});
    if (level->echo_gate)
        places.push_back(
            {"echo_gate", level->echo_gate->position(), "断锁之门", "里面是 Boss 的回响", EchoGate::H + 4});
    if (Node2D* dummy = level->actors->find<Node2D>("TrainingDummy"))
        places.push_back({{}, dummy->position(), "木桩", "打它看伤害占比", 34});
}

void World::_update_side_spot() {
    bool side = bool(level->side_area());
    hud->minimap->side_spot = side ? level->grid->side_pos : NOWHERE;
    hud->minimap->side_arrow = side && !SaveManager::get().side_done(level->region);
}

void World::_roll_bonus() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return;
    saves.current["bonus_maps"] = Tiers::roll_bonus(random);
    saves.mark_dirty();
}

void World::start_intro() {
    if (_intro)
        return;
    if (!level || !level->town)
        go_to("town");
    auto* intro = new Intro(*this, *popups, *population, *visits);
    intro->won.connect(this, &World::refresh_goal);
    _intro = add_child(intro);
    intro->start();
}

void World::_send_home() {
    if (level->echo)
        _echo_level = level;  // the hero can go back and fight on there
    if (!go_to(RegionDefs::town_of(level->region), true) && level->echo)
        _echo_level = nullptr;
}
