#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/items/ground_loot.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/loot_labels.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/screens/merchant_screen.h"
#include "game/world/intro.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/lighting.h"
#include "game/world/map/map_spawner.h"
#include "game/world/things/shrine.h"
#include "game/world/tips.h"
#include "game/world/world.h"

namespace {

constexpr double PORTAL_CAST = 3;                          // s
constexpr double SLEEP_EVERY = 0.2, HINT_CHECK = 0.5;      // s
constexpr Vec2 WAKE_BOX{480, 300}, SLEEP_BOX{560, 360}, SPAWN_BOX{640, 420};      // px to each side of the hero
constexpr int SPAWN_AT_ONCE = 2;                           // groups a check
constexpr int ELITE_LEVEL_BONUS = 2, BOSS_LEVEL_BONUS = 1;
constexpr double ARENA_RADIUS = 240, SANCTUM_RADIUS = 272; // px
constexpr double UNIQUE_EXIT_GAP = 320;                    // px
constexpr Color BOSS_RED{1.35, 0.7, 0.65};

bool within(Vec2 way, Vec2 box) { return std::abs(way.x) < box.x && std::abs(way.y) < box.y; }

// Which music a tile set has; any other set has one of its own name.
const std::unordered_map<Id, Id>& music_of_tiles() {
    static const std::unordered_map<Id, Id> MUSIC = [] {
        std::unordered_map<Id, Id> all;
        for (auto& [music, sets] : std::vector<std::pair<const char*, std::vector<const char*>>>{
                 {"wilds", {"bone_hills", "snowline", "kilnslope", "frozenriver", "frozenlake", "wolfroad", "windgap", "icefall", "snowhollow", "icecave"}},
                 {"graveyard", {"fog_marsh", "cloister"}},
                 {"sunken_city", {"mud_flats", "canal", "fishmarket", "lowcanal", "belltower", "seabed"}},
                 {"waterway", {"reef", "harbor", "saltpans", "wreckshore", "causeway"}},
                 {"abyss", {"abyss_cliff", "void_hall"}},
                 {"duanqiao", {"roofs", "nighttavern"}},
                 {"palace", {"manor"}},
                 {"town", {"hearth"}}})
            for (const char* set : sets)
                all[set] = music;
        return all;
    }();
    return MUSIC;
}

}  // namespace

// Stands still in pause, without a level and while the hero lies dead.
void World::_tick(double delta) {
    if (!level || !player || player->dead)
        return;
    session_time += delta;
    Vec2 hero = player->position();
    _tick_sleep(delta, hero);
    _tick_waves(delta, hero);
    _tick_arena();
    StatusLine status;
    for (const Ref<LandPart>& part : level->parts) {
        part->live(delta, player);
        if (player->dead)
            return;
        if (status.text.empty())
            status = part->line();
    }
    if (status.text.empty() && level->boss)
        status = level->boss->tide_text();
    hud->set_tide(status.text, status.color);

    _hint_t -= delta;
    if (_hint_t <= 0) {
        _hint_t = HINT_CHECK;
        _check_new_monsters();
        _tick_clear();
        _tick_town_npcs();
        hud->minimap->goal = _goal_spot();
    }
    tips->tick(delta);
    _tick_barks(delta);
    _tick_shrines(delta);

    if (SaveManager& saves = SaveManager::get(); saves.playing()) {
        hud->skills_btn()->notify = saves.current.whole("skill_points"_id);
        saves.current["potions"_id] = player->potions;
    }
    _check_potion_offer();
    _set_pick_range();
    _auto_pickup();
    _auto_pickup_items();
    _pickup_quest_items();
    _check_quest_objects();

    bool loot = !_nearby_items().empty();
    hud->pickup_btn->set_visible(loot);
    Id talk = loot ? Id() : _talk_target();
    hud->talk_btn->set_visible(bool(talk));
    if (talk)
        hud->talk_btn->label = talk == "door"_id ? "进入" : talk == "stash"_id || talk == "sealed"_id ? "打开" : "交谈";

    if (_cast >= 0) {
        _cast += delta;
        hud->cast_progress = _cast / PORTAL_CAST;
        if (_cast >= PORTAL_CAST)
            _finish_cast();
    }
}

// --- who is awake. Only what is near the hero thinks; groups farther on aren't even made yet.

void World::_tick_sleep(double delta, Vec2 hero) {
    _sleep_t -= delta;
    if (_sleep_t > 0)
        return;
    _sleep_t = SLEEP_EVERY;
    for (Node* node : tree().group("enemies"_id)) {
        auto* monster = dynamic_cast<Monster*>(node);
        if (!monster || monster->statue)
            continue;
        Vec2 way = monster->position() - hero;
        auto* boss = dynamic_cast<Boss*>(monster);
        bool fighting = monster->has_mark("stage_boss"_id) || (boss && (boss->aware || boss->player_in_arena()));
        if (monster->mode() == DISABLED) {
            if (fighting || within(way, WAKE_BOX))
                monster->set_mode(INHERIT);
        } else if (!fighting) {
            Vec2 box = SLEEP_BOX * (monster->aware ? 1.5 : 1.0);
            if (std::abs(way.x) > box.x || std::abs(way.y) > box.y) {
                monster->interrupt();           // no blow waits in a sleeper for the hero's return
                monster->set_mode(DISABLED);
            }
        }
    }

    std::vector<std::shared_ptr<PendingGroup>> near;
    for (auto& group : level->grid->pending)
        if (!group->spawned && within(group->at - hero, SPAWN_BOX))
            near.push_back(group);
    std::ranges::stable_sort(near, {}, [hero](auto& group) { return group->at.distance_squared_to(hero); });
    for (size_t i = 0; i < near.size() && i < SPAWN_AT_ONCE; i++)
        _spawn_pending(near[i]);
}

void World::_spawn_pending(const std::shared_ptr<PendingGroup>& group) {
    if (group->spawned)
        return;
    group->spawned = true;
    defer([this, group, where = Ref<Level>(level)] { _build_pending(group, where); });
}

void World::_build_pending(const std::shared_ptr<PendingGroup>& group, Level* where) {
    if (!where || where != level) {
        group->spawned = false;                            // it comes once the hero is back
        return;
    }
    int tier = SaveManager::get().tier();
    int eff = Tiers::eff(tier, where->region);
    LevelRange range = RegionDefs::level_range(where->region, tier);
    Random affixes(hash_of({group->seed, "affix"}));
    for (Monster* monster : MapSpawner::spawn_pending(*group, *where->grid, where->actors)) {
        _setup_mob(where, monster, range, eff, affixes);
        Vec2 way = monster->position() - player->position();
        if (std::abs(way.x) > WAKE_BOX.x || std::abs(way.y) > WAKE_BOX.y)
            monster->set_mode(DISABLED);
    }
    if (!where->grid->route.empty() && group->block == where->grid->route.back()) {
        _update_mob_dots();
        refresh_goal();
    }
}

bool World::_spawn_block_pending(Cell block) {
    bool any = false;
    for (auto& group : level->grid->pending)
        if (group->block == block && !group->spawned) {
            _spawn_pending(group);
            any = true;
        }
    return any;
}

int World::zone_level(LevelRange range, int zone) {
    return zone == 0 ? range.min : zone == 2 ? range.max + 1 : int(std::round((range.min + range.max) * 0.5));
}

void World::_setup_mob(Level* where, Monster* monster, LevelRange range, int tier, Random& random) {
    monster->died.connect(this, &World::on_monster_died);
    bool deep = monster->mark("deep").flag();
    if (!range.empty())
        monster->set_level(zone_level(range, monster->mark("zone").whole(1)) +
                           (monster->elite ? ELITE_LEVEL_BONUS + deep : 0));
    if (monster->elite || monster->champion)
        MonsterAffixes::roll(monster, monster->elite ? "elite" : "champion", tier, random, monster->elite && deep);
    Cell block = MapSpawner::block_of(monster);
    where->block_mobs[block].add(monster);
    if (!where->grid->route.empty() && block == where->grid->route.back() && !monster->flag("no_reward"))
        where->mobs.add(monster);
}

// --- those with a name

void World::_spawn_boss(Level* where, LevelRange range) {
    const Dict& record = RegionDefs::get_def(where->region);
    Id kind = record.id("boss");
    Vec2 spot = where->grid->boss_pos;
    if (!kind || !spot.finite() || !MonsterDefs::has(kind))
        return;
    Monster* made = MonsterDefs::create(kind);
    made->set_position(spot);
    auto* boss = dynamic_cast<Boss*>(made);
    if (boss) {
        boss->echo = record.flag("echo");
        bool fixed = record.id("kind") == "fixed"_id;
        boss->arena_center = fixed ? spot : MapGrid::center(MapGrid::block_of(MapGrid::cell_of(spot)) * MapGrid::BLOCK) +
                                                Vec2(1, 1) * ((MapGrid::BLOCK - 1) * MapGrid::TILE / 2);
        boss->arena_radius = fixed ? SANCTUM_RADIUS : ARENA_RADIUS;
    }
    where->actors->add_child(made);
    if (!range.empty())
        made->set_level(range.max + BOSS_LEVEL_BONUS);
    _tier_boss(made, where->region, boss && boss->echo);
    made->died.connect(this, &World::on_monster_died);
    made->died.connect(this, &World::_on_boss_died);
    made->damaged.once(this, [this, level = Ref<Level>(where)](double) { _on_boss_hurt(level); });
    where->boss = boss;
    if (boss)
        boss->setup_arena(where->grid.get());
}

void World::_spawn_unique(Level* where, LevelRange range, Random& random) {
    Dict unique = RegionDefs::get_def(where->region).dict("unique");
    Id kind = unique.id("kind");
    if (!MonsterDefs::has(kind))
        return;
    const MapGrid& grid = *where->grid;
    Vec2 at = NOWHERE;
    std::vector<Vec2> spots;
    for (const MapMarker& marker : grid.markers) {
        Vec2 spot = MapGrid::center(marker.cell);
        if (marker.type == "GreatChest"_id)
            at = grid.nearest_walkable(spot + Vec2(0, 2.5 * MapGrid::TILE));
        else if (marker.type == "Spawn"_id && grid.zone_at(spot) == 2 &&
                 !(grid.exit_pos.finite() && spot.distance_to(grid.exit_pos) < UNIQUE_EXIT_GAP) &&
                 !(grid.boss_pos.finite() && spot.distance_to(grid.boss_pos) < UNIQUE_EXIT_GAP))
            spots.push_back(spot);
    }
    if (!at.finite()) {
        if (spots.empty())
            return;
        at = random.pick(spots);
    }

    Monster* monster = MonsterDefs::create(kind);
    Dict def = monster->def.deep_copy();
    double scale = unique.num("scale", 1);
    def["name"] = unique["name"];
    def["elite"] = true;
    def["life"] = def.num("life", 1) * unique.num("life", 1);
    def["radius"] = def.num("radius", 6) * scale;
    def["knock_resist"] = std::max(def.num("knock_resist"), 0.6);
    if (unique.has("tint"))
        def["tint"] = unique["tint"];
    def.merge(unique.dict("def"));
    monster->def = def;
    monster->set_position(at);
    where->actors->add_child(monster);
    monster->bob->set_scale(monster->bob->scale() * scale);
    if (!range.empty())
        monster->set_level(range.max + ELITE_LEVEL_BONUS);
    for (const Value& affix : unique.list("affixes"))
        monster->affixes.push_back(affix.id());
    MonsterAffixes::apply(monster);
    MonsterAffixes::ensure_ring(monster);
    monster->set_mark("unique", unique["name"]);
    if (unique.flag("flee_light"))
        monster->set_mark("flee_light");
    monster->died.connect(this, &World::on_monster_died);

    for (const Value& entry : unique.list("minions")) {
        List group = entry.list();
        for (int n = random.whole(group[1].whole(1), group[2].whole(1)); n > 0; n--)
            _place_mob(where, group[0].id(), at + Vec2::from_angle(random.range(0, TAU)) * random.range(20, 40), range.max);
    }
}

void World::_on_summoned(Monster* monster) { monster->died.connect(this, &World::on_monster_died); }

// --- boss fights as one sees and hears them

Monster* World::_current_boss() const {
    if (Boss* boss = level->boss; boss && !boss->dead)
        return boss;
    Monster* boss = level->stage_boss;
    return boss && !boss->dead ? boss : nullptr;
}

void World::_tick_arena() {
    Monster* boss = _current_boss();
    auto* known = dynamic_cast<Boss*>(boss);
    bool stage = boss && boss == level->stage_boss;
    bool inside = stage || (known && known->player_in_arena());
    Combat::boss_fight = inside;
    if (inside != hud->boss_bar->visible()) {
        hud->show_boss(!inside ? "" : known ? known->title() : boss->def.text("name"_id), inside ? boss : nullptr);
        Id region = level->region;
        bool last = region == "gate_inside"_id || region == "echo_beyond"_id;
        Id fight = RegionDefs::is_curse(region) ? RegionDefs::get_def(region).id("boss_music", "boss") : last ? "final_boss" : "boss";
        Music::play(inside && !RegionDefs::is_stage(region) ? fight : _region_music());
    }

    auto* queen = inside ? dynamic_cast<BloodQueen*>(boss) : nullptr;
    bool red = queen && queen->phase == 2;
    if (red != _boss_red && _region_ambient != CLEAR) {
        _boss_red = red;
        lighting->fade_to(red ? _region_ambient * BOSS_RED : _region_ambient, red ? 1.5 : 2.5);
    }
}

Id World::_region_music() const {
    if (!level)
        return {};
    const Dict& record = RegionDefs::get_def(level->region);
    if (Id own = record.id("music"))
        return own;
    auto found = music_of_tiles().find(record.id("tiles"));
    return found == music_of_tiles().end() ? record.id("tiles") : found->second;
}

// --- blessings

void World::_tick_shrines(double delta) {
    for (Shrine* shrine : level->shrines)
        if (shrine && !shrine->used && shrine->position().distance_to(player->position()) < Shrine::RADIUS) {
            shrine->use();
            const Shrine::Kind& kind = Shrine::roll(_loot_random);
            shrine_buff = {kind.id, Shrine::DURATION};
            refresh_stats();
            hud->show_toast(text::format("%s：%s，持续 2 分钟", {kind.name, kind.desc}), 2.6);
            Sfx::play("shrine");
        }

    std::vector<StatusEntry> buffs;
    if (shrine_buff.left > 0) {
        shrine_buff.left -= delta;
        const Shrine::Kind& kind = Shrine::kind(shrine_buff.kind);
        buffs.push_back({.key = "shrine"_id, .left = shrine_buff.left, .short_ = kind.short_, .color = kind.color});
        if (shrine_buff.left <= 0)
            refresh_stats();
    }
    Dict& hero = SaveManager::get().current;
    auto count_down = [&](Id key, double left, const char* label, Color color) {
        if (left <= 0)
            return;
        left -= delta;
        hero[key] = left;
        buffs.push_back({.key = key, .left = left, .short_ = label, .color = color});
        if (left <= 0)
            refresh_stats();
    };
    count_down("altar_left"_id, _altar_left(), "经", {0.55, 0.08, 0.1});
    count_down("power_left"_id, _power_left(), "全", {0.75, 0.55, 0.15});
    hud->bars->buffs = std::move(buffs);
}

void World::_auto_refill_potions() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing() || Settings::value("auto_potions") != 0)
        return;
    int price = std::max(1, MerchantScreen::potion_price());
    int n = std::min(Player::POTION_MAX - player->potions, saves.current.whole("gold") / price);
    if (n <= 0)
        return;
    saves.current["gold"] = saves.current.whole("gold") - n * price;
    player->potions += n;
    saves.current["potions"] = player->potions;
    hud->show_news(text::format("自动补满药水 ×%d（%s 金币）", {n, UiKit::gold_text(n * price)}), 2);
}

// --- what the tips ask

bool World::in_intro_fight() const { return _intro && _intro->fighting; }

bool World::loot_on_screen() const {
    if (level)
        for (Node* node : level->loot->children())
            if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->auto_pickup() && loot->landed() &&
                                                             LootLabels::shown(loot) && loot->distance_to(player) < 260)
                return true;
    return false;
}
