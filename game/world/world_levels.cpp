#include "engine/canvas/view.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/tiers.h"
#include "game/fx/soft_glow.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/light_source.h"
#include "game/world/lighting.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/map_spawner.h"
#include "game/world/things/breakable.h"
#include "game/world/things/echo_gate.h"
#include "game/world/things/shrine.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"

// Building a level. The order of the steps is part of the rules: what comes first takes the ground,
// and one generator runs through everything that rolls affixes, so that a map comes back the same.

Level* World::_make_level(Id region) {
    if (RegionDefs::is_stage(region))
        return _make_stage(region);
    if (RegionDefs::is_curse(region))
        return _make_curse(region);

    const Dict& record = RegionDefs::get_def(region);
    bool town = RegionDefs::is_town(region);
    int tier = SaveManager::get().tier();
    int64_t seed = RegionDefs::map_seed(region);
    if (tier > 0 && !town && !RegionDefs::is_anthology(region))
        seed = _loot_random.whole(0, 999'999);
    std::shared_ptr<MapGrid> grid = MapGenerator::generate(region, seed);
    if (!grid)
        return nullptr;

    std::vector<LandPart*> parts = LandPart::of(record);
    for (LandPart* part : parts)
        part->shape(*grid);

    Tiers::set_mob_mults(tier, region);
    Level* made = _new_level(region);
    made->grid = grid;
    auto* painter = made->add_child(new MapPainter);
    made->painter = painter;
    painter->modulate = to_color(record["tint"_id]);
    _add_layers(made);
    if (town)
        _relocate_stash(*grid);
    painter->paint(grid.get(), made->actors, made->glows);
    if (Id flag = record.id("drained_by"); flag && Quests::flag(flag))
        painter->dim_water();

    for (LandPart* part : parts) {
        made->parts.push_back(made->add_child(part));
        part->build(*made);
    }

    Random breakables(hash_of({seed, "breakables"}));
    MapBreakables::place(*grid, made->actors, breakables);
    for (LandPart* part : parts)
        part->furnish(*made);
    _connect_breakables(made->actors);

    for (const MapMarker& marker : grid->markers)
        if (marker.type == "Prop"_id && marker.arg == "shrine") {
            auto* shrine = new Shrine;
            shrine->set_position({(marker.cell.x + 0.5) * MapGrid::TILE, (marker.cell.y + 1) * MapGrid::TILE + 1});
            made->shrines.push_back(made->actors->add_child(shrine));
        }
    _place_npcs(made);
    if (region == "wangmen"_id && EchoGate::shown())
        _place_echo_gate(made);
    if (region == "wangmen"_id || region == "roofs"_id)
        _place_recorder(made);
    if (town) {                                     // in this order: each keeps clear of those before
        _place_reforger(made);
        _place_altar(made);
        _place_dummy(made);
    }

    int eff = Tiers::eff(tier, region);
    LevelRange range = RegionDefs::level_range(region, tier);
    Random affixes(hash_of({seed, "affix"}));
    made->mob_count = Settings::value("monster_count");
    for (Monster* monster : MapSpawner::populate(*grid, record, made->actors, true, made->mob_count))
        _setup_mob(made, monster, range, eff, affixes);
    _spawn_boss(made, range);
    for (LandPart* part : parts)
        part->people(*made, affixes);
    _spawn_quest_things(made, range, affixes);
    _spawn_unique(made, range, affixes);
    _count_mobs(made);
    return made;
}

// The hand-built stages of the night tavern's fights, and the ship: still to come.
Level* World::_make_stage(Id) { return nullptr; }
Level* World::_make_curse(Id) { return nullptr; }

Level* World::_new_level(Id region) {
    auto* made = new Level;
    made->name = "Level_" + region.text();
    made->region = region;
    made->tier = SaveManager::get().tier();
    return view->add_child(made, 0);
}

void World::_add_layers(Level* made) {
    made->loot = made->add_child(new Node2D);
    made->loot->name = "Loot";
    made->actors = new Node2D;
    made->actors->y_sort = true;
    made->actors->z = 1;
    made->add_child(made->actors);
    made->glows = new Node2D;
    made->glows->z = Lighting::OVERLAY_Z + 1;
    made->add_child(made->glows);
}

void World::_connect_breakables(Node* node) {
    for (Node* child : node->children()) {
        if (auto* breakable = dynamic_cast<Breakable*>(child)) {
            if (breakable->kind != "act8_puzzle"_id)
                breakable->opened.connect(this, &World::_on_breakable_opened);
        }
    }
}

void World::_place_npcs(Level* made) {
    for (const MapMarker& marker : made->grid->markers) {
        if (marker.type != "Npc"_id)
            continue;
        Id id = marker.arg;
        NpcHome home = _npc_home(id, made->region, made->grid.get());
        auto* npc = new TownNpc(id, MapGrid::center(home.any ? home.cell : marker.cell), made->grid.get());
        bool soul = LakeSouls::has(id);
        npc->still = (home.any && home.still) || soul || DemonAvatars::has(id);
        NpcInfo info = npc_info(id);
        npc->face_left = info.record.flag("face_left");
        if (Id keeps = _facility_of(id, made->region)) {
            Facility place = facility(keeps, made->region);
            info.who = place.who;
            info.tag = place.tag;
        }
        npc->title = info.who;
        npc->role = info.tag.empty() ? info.role : info.tag;
        npc->set_visible(_npc_shown(id, made->region));
        made->npcs.emplace_back(id, made->actors->add_child(npc));
        if (soul) {
            npc->modulate = Color(0.86, 0.95, 1.0, 0.82);
            auto* glow = new SoftGlow;
            glow->color = {0.6, 0.8, 1.0};
            glow->radius = 22;
            glow->squash = 0.6;
            glow->strength = 0.32;
            glow->flicker = 0.12;
            glow->behind_parent = true;
            glow->set_position({0, -12});
            npc->add_child(glow);
            LightSource::attach(npc, {0.6, 0.78, 1.0}, 70, 0.55, 0.1, {0, -14});
        }
    }
}

// What the tier makes of a boss; at full life after it.
void World::_tier_boss(Monster* boss, Id region, bool echo) {
    Tiers::BossMult mult = Tiers::boss_mult(Tiers::eff(SaveManager::get().tier(), region), echo);
    boss->max_life *= mult.life;
    boss->life = boss->max_life;
    boss->damage_mult *= mult.dmg;
}

void World::curse_boss(Monster* boss, bool final, Level* where) {
    if (!boss) {
        where->stage_boss = nullptr;
        where->mobs.clear();
        return;
    }
    boss->set_mark("stage_boss");
    if (!boss->in_tree())
        where->actors->add_child(boss);
    if (LevelRange range = RegionDefs::level_range(where->region, SaveManager::get().tier()); !range.empty())
        boss->set_level(range.max + 1);
    _tier_boss(boss, where->region, false);
    boss->died.connect(this, &World::on_monster_died);
    if (final) {
        boss->died.connect(this, &World::_on_stage_boss_died);
        where->mobs.clear();
        where->mobs.add(boss);
    }
    boss->damaged.once(this, [this, level = Ref<Level>(where)](double) { _on_boss_hurt(level); });
    where->stage_boss = boss;
    if (auto* known = dynamic_cast<Boss*>(boss))
        known->defer([known] { known->appear(); });
}
