#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/quests/quest_defs.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/map/map_painter.h"
#include "game/world/quest_spots.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/tide.h"
#include "game/world/world.h"

// What the story puts on a map: only what this hero still needs, always on the same spots.

namespace {

constexpr int GUARD_LEVEL_BONUS = 2;
constexpr double SIGIL_GUARD_GAP = 14;                     // cells

const std::vector<std::vector<Id>> SIGIL_GUARDS = {{"leech", "cold"}, {"swift", "fire"}, {"tough", "lightning"}};

// Who stands by a sluice or a damper.
struct SluiceGuard {
    Id region, guard, follower;
    int followers;
};
const std::vector<SluiceGuard> SLUICE_GUARDS = {
    {"canal_ward",   "drowned_sergeant", "bone_crossbow", 3},
    {"royal_drains", "sunken_colossus",  "bloat_toad",    2},
    {"foundry_hall", "lava_giant",       "slag_golem",    2},
};

bool has(Id item) { return Quests::item_count(item) > 0; }
bool has_or_done(Id item, Id quest = {}) { return has(item) || Quests::done(quest ? quest : item); }

// Moved out of what the tide floods.
Vec2 dry(const Level* level, Vec2 at) {
    Tide* tide = level->tide;
    Cell home = MapGrid::cell_of(at);
    if (!tide || !tide->has_cell(home))
        return at;
    for (int r = 1; r <= 11; r++)
        for (int y = -r; y <= r; y++)
            for (int x = -r; x <= r; x++)
                if (Cell cell = home + Cell{x, y}; std::max(std::abs(x), std::abs(y)) == r && level->grid->walkable(cell) && !tide->has_cell(cell))
                    return MapGrid::center(cell);
    return at;
}

}  // namespace

void World::_spawn_quest_things(Level* where, LevelRange range, Random& random) {
    if (!SaveManager::get().playing())
        return;
    const Dict& record = RegionDefs::get_def(where->region);
    if (record.id("quest") == "notes"_id && !has_or_done("notes"))
        for (const MapMarker& marker : where->grid->markers)
            if (marker.type == "Quest"_id) {
                _place_item(where, "notes", MapGrid::center(marker.cell));
                break;
            }
    if (record.whole("sigil_guards") > 0 && !Quests::done("sigil"))
        _spawn_sigil_guards(where, range, random);
    _spawn_quest_objects(where);
    _spawn_quest_finds(where);
    for (Node* node : where->actors->children_now())
        if (auto* object = dynamic_cast<QuestObject*>(node); object && !object->used && (object->kind == "sluice"_id || object->kind == "damper"_id))
            _spawn_sluice_guard(where, range, random, object->position());
}

Monster* World::_place_mob(Level* where, Id kind, Vec2 at, int mob_level) {
    Monster* monster = MonsterDefs::create(kind);
    if (!monster)
        return nullptr;
    monster->set_position(where->grid->nearest_walkable(at));
    where->actors->add_child(monster);
    if (mob_level > 0)
        monster->set_level(mob_level);
    monster->died.connect(this, &World::on_monster_died);
    return monster;
}

// All guards of all maps are one row; those of this map that were beaten are the first of its share.
void World::_spawn_sigil_guards(Level* where, LevelRange range, Random& random) {
    int share = RegionDefs::get_def(where->region).whole("sigil_guards");
    int need = share - Quests::items().dict("sigil_got").whole(where->region);
    int before = 0;
    for (Id region : RegionDefs::order()) {
        if (region == where->region)
            break;
        before += RegionDefs::get_def(region).whole("sigil_guards");
    }
    std::vector<Cell> lairs, chosen;
    for (const MapMarker& marker : where->grid->markers)
        if (marker.type == "Spawn"_id || marker.type == "Elite"_id)
            lairs.push_back(marker.cell);
    auto gap = [](Cell a, Cell b) { return Vec2(a.x - b.x, a.y - b.y).length(); };
    Cell start = MapGrid::cell_of(where->grid->start);
    std::ranges::stable_sort(lairs, std::greater(), [&](Cell cell) { return gap(cell, start); });
    for (Cell lair : lairs)
        if (int(chosen.size()) < need && std::ranges::all_of(chosen, [&](Cell other) { return gap(lair, other) >= SIGIL_GUARD_GAP; }))
            chosen.push_back(lair);
    for (size_t i = 0; i < chosen.size(); i++) {
        Vec2 at = MapGrid::center(chosen[i]);
        Monster* guard = _place_mob(where, "nun_matron", at, range.empty() ? 0 : range.max + GUARD_LEVEL_BONUS);
        if (!guard)
            return;
        guard->affixes = SIGIL_GUARDS[size_t(before + share - need + int(i)) % SIGIL_GUARDS.size()];
        MonsterAffixes::apply(guard);
        MonsterAffixes::ensure_ring(guard);
        guard->set_mark("sigil", where->region);
        guard->add_to_group("quest_targets");
        for (int k = 0; k < 2; k++) {
            Vec2 beside = at + Vec2::from_angle(random.range(0, TAU)) * 24;
            _place_mob(where, "zealot", beside, range.empty() ? 0 : random.whole(range.min, range.max));
        }
    }
}

void World::_spawn_sluice_guard(Level* where, LevelRange range, Random& random, Vec2 at) {
    for (const SluiceGuard& watch : SLUICE_GUARDS) {
        if (watch.region != where->region)
            continue;
        if (Monster* guard = _place_mob(where, watch.guard, at + Vec2(-32, 32), range.empty() ? 0 : range.max + GUARD_LEVEL_BONUS)) {
            guard->affixes = {"tough"};
            MonsterAffixes::apply(guard);
            MonsterAffixes::ensure_ring(guard);
            guard->add_to_group("quest_targets");
        }
        for (int i = 0; i < watch.followers; i++) {
            Vec2 beside = at + Vec2::from_angle(random.range(0, TAU)) * 40;
            _place_mob(where, watch.follower, beside, range.empty() ? 0 : random.whole(range.min, range.max));
        }
    }
}

QuestObject* World::_place_object(Level* where, Id kind, Vec2 at, bool used) {
    auto* object = new QuestObject(kind);
    object->set_position(at);
    where->actors->add_child(object);
    if (used)
        object->use();
    return object;
}

QuestItem* World::_place_item(Level* where, Id kind, Vec2 at, bool fly) {
    auto* item = new QuestItem(kind);
    item->set_position(at);
    if (fly)
        item->fly_to = player.get();
    return where->loot->add_child(item);
}

void World::_place_page(Level* where, int page, Vec2 at, bool fly) {
    _place_item(where, "diary", where->grid->nearest_walkable(at), fly)->set_mark("page", page);
}

void World::_spawn_quest_objects(Level* where) {
    const MapGrid& g = *where->grid;
    Id region = where->region;
    auto far = [&](double x, double y = 0) { return QuestSpots::far(g, {x, y}); };
    auto great = [&](double x, double y) { return QuestSpots::great(g, {x, y}); };
    auto arena = [&](double x, double y) { return g.nearest_walkable(where->boss->arena_center + Vec2(x, y)); };
    auto put = [&](Id kind, Vec2 at, bool used = false) { return _place_object(where, kind, at, used); };
    auto numbered = [&](const char* kind, const std::vector<Vec2>& spots, int first = 1) {
        for (size_t i = 0; i < spots.size(); i++) {
            int n = first + int(i);
            put(kind, spots[i], Quests::flag(std::string(kind) + "_" + std::to_string(n)))->set_mark("n", n);
        }
    };

    if (region == "tusk_den"_id) {
        if (!Quests::done("tusk") && !has("ring") && where->boss)
            put("corpse_villager", arena(-70, 50));
    } else if (region == "imp_burrow"_id) {
        if (!Quests::flag("apprentice"))
            put("cage", great(-56, 0));
    } else if (region == "robber_tunnel"_id) {
        if (!has_or_done("ledger"))
            put("corpse_robber", great(-56, 8));
    } else if (region == "old_tomb_1"_id) {
        if (!has_or_done("oath_sword", "oath"))
            put("remains_captain", far(40));
    } else if (region == "old_tomb_2"_id) {
        if (has_or_done("ledger") && !Quests::has_page(1))
            put("sealed_coffin", great(64, 0));
    } else if (region == "sunken_chapel"_id) {
        if (!Quests::flag("nun") || !Quests::has_page(0))
            put("corpse_nun", great(-56, 8));
    } else if (region == "bell_tower_3"_id) {
        Vec2 at = great(0, -56);
        bool rung = Quests::flag("bell");
        put("bell", at, rung);
        if (rung && !Quests::has_page(2))
            _place_page(where, 2, at + Vec2(24, 12));
    } else if (region == "monastery_2"_id) {
        if (!Quests::has_page(3))
            _place_page(where, 3, far(0));
    } else if (region == "old_sluice"_id) {
        numbered("sluice", {where->boss ? arena(160, -96) : g.nearest_walkable(far(0) + Vec2(160, -96))}, 1);
    } else if (region == "canal_ward"_id) {
        numbered("sluice", {far(40)}, 2);
    } else if (region == "royal_drains"_id) {
        numbered("sluice", {far(40)}, 3);
    } else if (region == "inner_city"_id) {
        put("archive_chest", far(40), has("royal_writ"));
    } else if (region == "wreck_yard"_id) {
        put("sunk_crate", great(-56, 8), has("family_box"));
    } else if (region == "ice_cellar"_id) {
        put("ice_block", great(-56, 0), Quests::flag("biao"));
    } else if (region == "royal_library"_id) {
        put("annals_stand", great(64, 0), has("annals"));
    } else if (region == "xuantie"_id) {
        if (Quests::state("lot_day") && !Quests::done("furnace_lord"))
            put("tuck_clothes", g.nearest_walkable(MapGrid::center({27, 25})), true);
    } else if (region == "old_mine"_id) {
        put("tag_wall", far(40), has("copper_tag"));
    } else if (region == "foundry_hall"_id) {
        numbered("damper", QuestSpots::apart(g, 3));
    } else if (region == "tag_vault"_id) {
        put("brother_remains", great(-56, 8), has("brother_lamp"));
    } else if (region == "obsidian_cave"_id) {
        put("singing_obsidian", great(64, 0), Quests::flag("obsidian_song"));
    } else if (region == "slag_sea"_id) {
        put("old_dog", far(40), Quests::flag("dog"));
    } else if (region == "whisper_hall"_id) {
        numbered("stele", QuestSpots::apart(g, 3));
    } else if (region == "gate_front"_id) {
        put("gate_wheel", far(40), Quests::flag("gate_wheel"));
    } else if (region == "watcher_tomb"_id) {
        put("roster_stand", great(64, 0), has("roster"));
    } else if (region == "pier_docks"_id) {
        put("notice_board", dry(where, far(40)), has("lot_list"));
    } else if (region == "fish_market"_id) {
        put("ledger_desk", dry(where, far(40)), has("tide_roll"));
    } else if (region == "causeway"_id) {
        if (!g.forks.empty())
            put("stake_strip", dry(where, QuestSpots::block(g, g.forks[0]) + Vec2(30, 0)), has_or_done("cloth_strip"));
    } else if (region == "seabed_city"_id) {
        if (!g.route.empty())
            put("name_stele", dry(where, QuestSpots::block(g, g.route[g.route.size() / 2])), Quests::flag("old_stele"));
    } else if (region == "frozen_lake"_id) {
        if (!has_or_done("guide_bell") && !g.route.empty())
            _place_item(where, "guide_bell", g.nearest_walkable(QuestSpots::block(g, g.route[std::min<size_t>(1, g.route.size() - 1)]) + Vec2(40, 18)));
    } else if (region == "kiln_slope"_id) {
        put("empty_kiln", far(40), Quests::flag("kiln_empty") || has_or_done("kiln_fire", "embers"));
    } else if (region == "manor_3"_id) {
        if (!g.route.empty())
            put("hidden_nook", dry(where, QuestSpots::block(g, g.route.back())), has_or_done("shuttle", "older_city"));
    }
}

// Parts of a chain, letters and the like: whatever is simply picked up.
void World::_spawn_quest_finds(Level* where) {
    const MapGrid& g = *where->grid;
    Id region = where->region;
    for (const auto& [chain, entry] : QuestDefs::PART_CHAINS()) {
        List parts = entry.dict().list("list");
        for (int i = 0; i < parts.size(); i++)
            if (Dict part = parts[i].dict(); part.id("region") == region && !Quests::has_part(chain, i)) {
                QuestItem* item = _place_item(where, entry.dict().id("item"), _part_spot(where, part.id("spot")));
                item->set_mark("chain", chain);
                item->set_mark("part", i);
            }
    }
    if (region == "lighthouse_2"_id && !has_or_done("keeper_log"))
        _place_item(where, "keeper_log", QuestSpots::nth_far(g, 0));
    List letters = QuestDefs::LETTERS();
    for (int i = 0; i < letters.size(); i++)
        if (letters[i].dict().id("region") == region && !Quests::has_letter(i))
            _place_item(where, "letter", QuestSpots::nth_far(g, 1))->set_mark("letter", i);
}

Vec2 World::_part_spot(Level* where, Id spot) const {
    const MapGrid& g = *where->grid;
    if (spot == "fork"_id && !g.forks.empty())
        return dry(where, QuestSpots::block(g, g.forks[0]) + Vec2(-34, 6));
    if (spot == "great"_id)
        return dry(where, QuestSpots::great(g, {48, 0}));
    if (spot == "arena"_id && where->boss)
        return g.nearest_walkable(where->boss->arena_center + Vec2(-40, 36));
    return spot == "pillar"_id ? QuestSpots::nth_far(g, 1) : dry(where, QuestSpots::nth_far(g, 2));
}
