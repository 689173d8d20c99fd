#include "game/world/people/population.h"

#include "game/actors/monsters/boss.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/bodies/body_animator.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_lib.h"
#include "game/world/level.h"
#include "game/world/map/approach.h"
#include "game/world/map/map_spawner.h"

#include <algorithm>

namespace {

constexpr int ELITE_LEVEL_BONUS = 2, BOSS_LEVEL_BONUS = 1;
constexpr double ARENA_RADIUS = 240, SANCTUM_RADIUS = 272;  // px: of a boss's arena on a random map; on a fixed map
// px from the exit or the boss within which no random place for a named monster is chosen.
constexpr double UNIQUE_EXIT_GAP = 320;
constexpr double AMBUSH_MIN = 10, AMBUSH_MAX = 22;  // px from the position given to `ambush` to the monster

LevelRange range_of(const Level* where) { return RegionDefs::level_range(where->region, SaveManager::get().tier()); }
int tier_of(const Level* where) { return Tiers::eff(SaveManager::get().tier(), where->region); }

int zone_level(LevelRange range, int zone) {
    if (zone == 0)
        return range.min;
    return zone == 2 ? range.max + 1 : int(std::round((range.min + range.max) * 0.5));
}

}  // namespace

void Population::watch_for_death(Monster* monster) {
    monster->died.connect(this, [this](Actor* dead) { died.emit(dead); });
}

Monster* Population::place(Level* where, Id kind, Vec2 at, int level) {
    Monster* monster = MonsterDefs::create(kind);
    if (!monster)
        return nullptr;
    monster->set_position(where->grid->nearest_walkable(at));
    where->actors->add_child(monster);
    if (level > 0)
        monster->set_level(level);
    watch_for_death(monster);
    return monster;
}

Monster* Population::place_in_block(Level* where, Id kind, Vec2 at, Random& affixes) {
    Monster* monster = MonsterDefs::create(kind);
    if (!monster)
        return nullptr;
    Vec2 spot = where->grid->nearest_walkable(at);
    Cell block = MapGrid::block_of(MapGrid::cell_of(spot));
    monster->set_position(spot);
    monster->set_mark("zone", where->grid->zone_at(spot));
    monster->set_mark("block", List{block.x, block.y});
    where->actors->add_child(monster);
    add_to_block(where, monster, affixes);
    return monster;
}

void Population::add_to_block(Level* where, Monster* monster, Random& affixes) {
    watch_for_death(monster);
    bool deep = monster->mark("deep").flag();
    if (LevelRange range = range_of(where); !range.empty())
        monster->set_level(zone_level(range, monster->mark("zone").whole(1)) +
                           (monster->elite ? ELITE_LEVEL_BONUS + deep : 0));
    if (monster->elite || monster->champion)
        MonsterAffixes::roll(monster, monster->elite ? "elite" : "champion", tier_of(where), affixes,
                             monster->elite && deep);
    Cell block = MapSpawner::block_of(monster);
    where->block_mobs[block].add(monster);
    if (!where->grid->route.empty() && block == where->grid->route.back() && !monster->flag("no_reward"))
        where->mobs.add(monster);
}

Monster* Population::ambush(Level* where, Id kind, Vec2 at, bool rise) {
    LevelRange range = range_of(where);
    Vec2 spot = at + Vec2::from_angle(_random.range(0, TAU)) * _random.range(AMBUSH_MIN, AMBUSH_MAX);
    Monster* monster = place(where, kind, spot, range.empty() ? 0 : _random.whole(range.min, range.max));
    if (!monster)
        return nullptr;
    monster->notice(false);
    if (rise) {
        FxShards::assemble(monster, 0.5);
    } else {
        monster->anim->kick(4, -1);
        FxLib::dust(monster->position(), 8, 8);
    }
    return monster;
}

// --- bosses and named monsters

void Population::make_boss(Level* where, Monster* monster, bool final) {
    where->boss = dynamic_cast<Boss*>(monster);
    if (!monster)
        return where->mobs.clear();
    if (!monster->in_tree())
        where->actors->add_child(monster);
    if (LevelRange range = range_of(where); !range.empty())
        monster->set_level(range.max + BOSS_LEVEL_BONUS);
    Tiers::BossMult mult = Tiers::boss_mult(tier_of(where), where->boss && where->boss->echo);
    monster->max_life *= mult.life;
    monster->life = monster->max_life;
    monster->damage_mult *= mult.dmg;

    watch_for_death(monster);
    if (final)
        monster->died.connect(this, [this](Actor* dead) { boss_died.emit(dead); });
    monster->damaged.once(this, [level = Ref<Level>(where)](double) {
        if (level)
            level->set_mark("boss_hit");
    });
    if (final) {
        where->mobs.clear();
        where->mobs.add(monster);
    }
}

void Population::place_boss(Level* where) {
    const Dict& record = RegionDefs::get_def(where->region);
    Id kind = record.id("boss");
    Vec2 spot = where->grid->boss_pos;
    if (!kind || !spot.finite() || !MonsterDefs::has(kind))
        return;
    Monster* monster = MonsterDefs::create(kind);
    monster->set_position(spot);
    if (auto* boss = dynamic_cast<Boss*>(monster)) {
        boss->echo = record.flag("echo");
        bool fixed = record.id("kind") == "fixed"_id;
        boss->arena_center = fixed ? spot
                                   : MapGrid::center(MapGrid::block_of(MapGrid::cell_of(spot)) * MapGrid::BLOCK) +
                                         Vec2(1, 1) * ((MapGrid::BLOCK - 1) * MapGrid::TILE / 2);
        boss->arena_radius = fixed ? SANCTUM_RADIUS : ARENA_RADIUS;
    }
    make_boss(where, monster);
    if (where->boss)
        where->boss->setup_arena(*where);
}

void Population::place_unique(Level* where, Random& random) {
    Dict unique = RegionDefs::get_def(where->region).dict("unique");
    Id kind = unique.id("kind");
    if (!MonsterDefs::has(kind))
        return;
    const MapGrid& grid = *where->grid;
    Vec2 at = NOWHERE;
    std::vector<Vec2> spots;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "GreatChest"_id)
            at = grid.nearest_walkable(MapGrid::center(marker.cell) + Vec2(0, 2.5 * MapGrid::TILE));
    auto aside = [&](Vec2 spot) {
        return spot.distance_to(grid.start) >= Approach::QUIET &&
               !(grid.exit_pos.finite() && spot.distance_to(grid.exit_pos) < UNIQUE_EXIT_GAP) &&
               !(grid.boss_pos.finite() && spot.distance_to(grid.boss_pos) < UNIQUE_EXIT_GAP);
    };
    // Collects places in the last third of the route. If there are none, in the middle third, then in the first one.
    for (int zone = 2; zone >= 0 && spots.empty(); zone--)
        for (const MapMarker& marker : grid.markers)
            if (Vec2 spot = MapGrid::center(marker.cell);
                marker.type == "Spawn"_id && grid.zone_at(spot) == zone && aside(spot))
                spots.push_back(spot);
    if (!at.finite()) {
        if (spots.empty())
            return;
        at = random.pick(spots);
        if (Approach::is_first_region(RegionDefs::get_def(where->region)))
            at = Approach::farthest_from_route(grid, spots);
        at = grid.nearest_walkable(at);  // an object may stand there by now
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
    LevelRange range = range_of(where);
    if (!range.empty())
        monster->set_level(range.max + ELITE_LEVEL_BONUS);
    for (const Value& affix : unique.list("affixes"))
        monster->affixes.push_back(affix.id());
    MonsterAffixes::apply(monster);
    MonsterAffixes::ensure_ring(monster);
    monster->set_mark("unique", unique["name"]);
    if (unique.flag("flee_light"))
        monster->set_mark("flee_light");
    watch_for_death(monster);

    for (const Value& entry : unique.list("minions")) {
        List group = entry.list();
        for (int n = random.whole(group[1].whole(1), group[2].whole(1)); n > 0; n--)
            place(where, group[0].id(), at + Vec2::from_angle(random.range(0, TAU)) * random.range(20, 40), range.max);
    }
}
