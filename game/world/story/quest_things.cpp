#include "game/world/story/quest_things.h"

#include "game/actors/monsters/boss.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/quests/quests.h"
#include "game/world/lands/coast/cabins.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/cold/ice_cave.h"
#include "game/world/level.h"
#include "game/world/map/rings.h"
#include "game/world/people/population.h"
#include "game/world/story/quest_spots.h"
#include "game/world/things/in_sight.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"

namespace {

constexpr int GUARD_LEVEL_BONUS = 2;
constexpr double SIGIL_GUARD_GAP = 14;  // minimum distance between two sigil guards, in cells

const std::vector<std::vector<Id>> SIGIL_GUARDS = {{"leech", "cold"}, {"swift", "fire"}, {"tough", "lightning"}};

// Monsters that guard the sluices or dampers of a region.
struct SluiceGuard {
    Id region, guard, follower;
    int followers;
};
// clang-format off
const std::vector<SluiceGuard> SLUICE_GUARDS = {
    {"canal_ward",   "drowned_sergeant", "bone_crossbow", 3},
    {"royal_drains", "sunken_colossus",  "bloat_toad",    2},
    {"foundry_hall", "lava_giant",       "slag_golem",    2},
};
// clang-format on

bool has(Id item) { return Quests::item_count(item) > 0; }
bool has_or_done(Id item, Id quest = {}) { return has(item) || Quests::done(quest ? quest : item); }

// Where on a map a quest object stands. `Thing::off` is added to this place, in px, except for APART and CELL.
enum Spot : uint8_t {
    FAR,     // near the chest that is farthest from the start of the map
    GREAT,   // near the great chest
    ARENA,   // in the boss's arena; FAR if there is no boss
    APART,   // three objects, far from each other
    FORK,    // in the first dead end
    MIDDLE,  // in the middle block of the route
    LAST,    // in the last block of the route
    CELL,    // in the cell whose coordinates are `off`; for maps drawn by hand
};

std::vector<Vec2> spots_of(const Level* where, Spot spot, Vec2 off) {
    const MapGrid& g = *where->grid;
    auto block = [&](const std::vector<Cell>& blocks, size_t i) {
        return i < blocks.size() ? std::vector{QuestSpots::middle_of_block(g, blocks[i]) + off} : std::vector<Vec2>();
    };
    Vec2 arena = where->boss ? where->boss->arena_center : QuestSpots::near_farthest_chest(g);
    switch (spot) {
    // clang-format off
    case FAR:    return {QuestSpots::near_farthest_chest(g, off)};
    case GREAT:  return {QuestSpots::near_great_chest(g, off)};
    case ARENA:  return {g.nearest_walkable(arena + off)};
    case APART:  return QuestSpots::far_apart(g, 3);
    case FORK:   return block(g.forks, 0);
    case MIDDLE: return block(g.route, g.route.size() / 2);
    case LAST:   return block(g.route, g.route.size() - 1);
    case CELL:   return {g.nearest_walkable(MapGrid::center({int(off.x), int(off.y)}))};
        // clang-format on
    }
    return {};
}

// A quest object: its region, its place there, and for which heroes it is there.
struct Thing {
    Id region, kind;
    Spot spot;
    Vec2 off = {};
    bool (*is_absent)() = nullptr;  // returns true if the object is left out
    bool (*is_used)() = nullptr;    // returns true if the object is there, but can't be used again
    // If the objects of this kind are numbered: the number of the first one in this region. Whether sluice 1 has been
    // used, for example, is told by the flag "sluice_1".
    int n = 0;
};
bool flag(Id what) { return Quests::flag(what); }
// clang-format off
const std::vector<Thing> THINGS = {
    {"tusk_den",      "corpse_villager",  ARENA,  {-70, 50},  [] { return has_or_done("ring", "tusk"); }},
    {"imp_burrow",    "cage",             GREAT,  {-56, 0},   [] { return flag("apprentice"); }},
    {"robber_tunnel", "corpse_robber",    GREAT,  {-56, 8},   [] { return has_or_done("ledger"); }},
    {"old_tomb_1",    "remains_captain",  FAR,    {40, 0},    [] { return has_or_done("oath_sword", "oath"); }},
    {"old_tomb_2",    "sealed_coffin",    GREAT,  {64, 0},    [] { return !has_or_done("ledger") || Quests::has_page(1); }},
    {"sunken_chapel", "corpse_nun",       GREAT,  {-56, 8},   [] { return flag("nun") && Quests::has_page(0); }},
    {"bell_tower_3",  "bell",             GREAT,  {0, -56},   nullptr, [] { return flag("bell"); }},
    {"old_sluice",    "sluice",           ARENA,  {160, -96}, nullptr, nullptr, 1},
    {"canal_ward",    "sluice",           FAR,    {40, 0},    nullptr, nullptr, 2},
    {"royal_drains",  "sluice",           FAR,    {40, 0},    nullptr, nullptr, 3},
    {"inner_city",    "archive_chest",    FAR,    {40, 0},    nullptr, [] { return has("royal_writ"); }},
    {"wreck_yard",    "sunk_crate",       GREAT,  {-56, 8},   nullptr, [] { return has("family_box"); }},
    {"ice_cellar",    "ice_block",        GREAT,  {-56, 0},   nullptr, [] { return flag("biao"); }},
    {"royal_library", "annals_stand",     GREAT,  {64, 0},    nullptr, [] { return has("annals"); }},
    {"xuantie",       "tuck_clothes",     CELL,   {27, 25},   [] { return !Quests::state("lot_day") || Quests::done("furnace_lord"); }, [] { return true; }},
    {"old_mine",      "tag_wall",         FAR,    {40, 0},    nullptr, [] { return has("copper_tag"); }},
    {"foundry_hall",  "damper",           APART,  {},         nullptr, nullptr, 1},
    {"tag_vault",     "brother_remains",  GREAT,  {-56, 8},   nullptr, [] { return has("brother_lamp"); }},
    {"obsidian_cave", "singing_obsidian", GREAT,  {64, 0},    nullptr, [] { return flag("obsidian_song"); }},
    {"slag_sea",      "old_dog",          FAR,    {40, 0},    nullptr, [] { return flag("dog"); }},
    {"whisper_hall",  "stele",            APART,  {},         nullptr, nullptr, 1},
    {"gate_front",    "gate_wheel",       FAR,    {40, 0},    nullptr, [] { return flag("gate_wheel"); }},
    {"watcher_tomb",  "roster_stand",     GREAT,  {64, 0},    nullptr, [] { return has("roster"); }},
    {"pier_docks",    "notice_board",     FAR,    {40, 0},    nullptr, [] { return has("lot_list"); }},
    {"fish_market",   "ledger_desk",      FAR,    {40, 0},    nullptr, [] { return has("tide_roll"); }},
    {"causeway",      "stake_strip",      FORK,   {30, 0},    nullptr, [] { return has_or_done("cloth_strip"); }},
    {"causeway",      "stake_empty",      LAST,   {30, 0},    nullptr, [] { return flag("causeway_end"); }},
    {"seabed_city",   "name_stele",       MIDDLE, {},         nullptr, [] { return flag("old_stele"); }},
    {"kiln_slope",    "empty_kiln",       FAR,    {40, 0},    nullptr, [] { return flag("kiln_empty") || has_or_done("kiln_fire", "embers"); }},
    {"manor_3",       "hidden_nook",      LAST,   {128, -48}, nullptr, [] { return has_or_done("shuttle", "older_city"); }},
};
// clang-format on

// Returns `at` if a quest object would be visible there. Otherwise returns a place near `at` where no chest, tree or
// other object covers it, or `at` if there is no such place.
Vec2 seen_at(const Level& level, Vec2 at) {
    constexpr int REACH = 5;  // cells
    if (!InSight::covered(at, level.actors))
        return at;
    auto wet = [&](Vec2 spot) { return Tide::current && Tide::current->has_cell(MapGrid::cell_of(spot)); };
    Cell cell = first_around(MapGrid::cell_of(at), REACH, [&](Cell c) {
        Vec2 spot = MapGrid::center(c);
        return wet(spot) == wet(at) && level.grid->line_clear(at, spot, true) && !InSight::covered(spot, level.actors);
    });
    return cell.x < 0 ? at : MapGrid::center(cell);
}

}  // namespace

QuestThings::QuestThings(Level* level, Population& people)
    : _level(level),
      _population(people),
      _range(RegionDefs::level_range(level->region, SaveManager::get().tier())) {}

void QuestThings::place(Random& random) {
    if (!SaveManager::get().playing())
        return;
    const Dict& record = RegionDefs::get_def(_level->region);
    if (record.id("quest") == "notes"_id && !has_or_done("notes"))
        for (const MapMarker& marker : _level->grid->markers)
            if (marker.type == "Quest"_id) {
                put_item(_level, "notes", MapGrid::center(marker.cell));
                break;
            }
    if (record.whole("sigil_guards") > 0 && !Quests::done("sigil"))
        _place_sigil_guards(random);
    _place_objects();
    _place_finds();
    for (Node* node : _level->actors->children_copy())
        if (auto* object = dynamic_cast<QuestObject*>(node);
            object && !object->used && (object->kind == "sluice"_id || object->kind == "damper"_id))
            _place_sluice_guard(random, object->position());
}

// The guards of all regions are numbered in the order of the regions, and a guard's number decides its affixes. If the
// hero already has some sigil pieces of this region, its first guards are left out.
void QuestThings::_place_sigil_guards(Random& random) {
    int share = RegionDefs::get_def(_level->region).whole("sigil_guards");
    int need = share - Quests::items().dict("sigil_got").whole(_level->region);
    int before = 0;
    for (Id region : RegionDefs::order()) {
        if (region == _level->region)
            break;
        before += RegionDefs::get_def(region).whole("sigil_guards");
    }
    std::vector<Cell> lairs, chosen;
    for (const MapMarker& marker : _level->grid->markers)
        if (marker.type == "Spawn"_id || marker.type == "Elite"_id)
            lairs.push_back(marker.cell);
    auto gap = [](Cell a, Cell b) { return Vec2(a.x - b.x, a.y - b.y).length(); };
    Cell start = MapGrid::cell_of(_level->grid->start);
    std::ranges::stable_sort(lairs, std::greater(), [&](Cell cell) { return gap(cell, start); });
    for (Cell lair : lairs)
        if (int(chosen.size()) < need &&
            std::ranges::all_of(chosen, [&](Cell other) { return gap(lair, other) >= SIGIL_GUARD_GAP; }))
            chosen.push_back(lair);
    for (size_t i = 0; i < chosen.size(); i++) {
        Vec2 at = MapGrid::center(chosen[i]);
        Monster* guard =
            _population.place(_level, "nun_matron", at, _range.empty() ? 0 : _range.max + GUARD_LEVEL_BONUS);
        if (!guard)
            return;
        guard->affixes = SIGIL_GUARDS[size_t(before + share - need + int(i)) % SIGIL_GUARDS.size()];
        MonsterAffixes::apply(guard);
        MonsterAffixes::ensure_ring(guard);
        guard->set_mark("sigil", _level->region);
        guard->add_to_group("quest_targets");
        for (int k = 0; k < 2; k++) {
            Vec2 beside = at + Vec2::from_angle(random.range(0, TAU)) * 24;
            _population.place(_level, "zealot", beside, _range.empty() ? 0 : random.whole(_range.min, _range.max));
        }
    }
}

void QuestThings::_place_sluice_guard(Random& random, Vec2 at) {
    for (const SluiceGuard& watch : SLUICE_GUARDS) {
        if (watch.region != _level->region)
            continue;
        if (Monster* guard = _population.place(_level, watch.guard, at + Vec2(-32, 32),
                                               _range.empty() ? 0 : _range.max + GUARD_LEVEL_BONUS)) {
            guard->affixes = {"tough"};
            MonsterAffixes::apply(guard);
            MonsterAffixes::ensure_ring(guard);
            guard->add_to_group("quest_targets");
        }
        for (int i = 0; i < watch.followers; i++) {
            Vec2 beside = at + Vec2::from_angle(random.range(0, TAU)) * 40;
            _population.place(_level, watch.follower, beside,
                              _range.empty() ? 0 : random.whole(_range.min, _range.max));
        }
    }
}

QuestItem* QuestThings::put_item(Level* where, Id kind, Vec2 at, Node2D* finder) {
    auto* item = new QuestItem(kind);
    item->set_position(finder ? at : seen_at(*where, at));
    item->fly_to = finder;
    return where->loot->add_child(item);
}

void QuestThings::put_page(Level* where, int page, Vec2 at, Node2D* finder) {
    put_item(where, "diary", where->grid->nearest_walkable(at), finder)->set_mark("page", page);
}

std::vector<Id> QuestThings::object_kinds() {
    std::vector<Id> kinds;
    for (const Thing& thing : THINGS)
        kinds.push_back(thing.kind);
    return kinds;
}

void QuestThings::_place_objects() {
    for (const Thing& thing : THINGS) {
        if (thing.region != _level->region || (thing.is_absent && thing.is_absent()))
            continue;
        int n = thing.n;
        for (Vec2 at : spots_of(_level, thing.spot, thing.off)) {
            bool is_used = n ? flag(thing.kind.text() + "_" + std::to_string(n)) : thing.is_used && thing.is_used();
            QuestObject* object =
                QuestObject::stand(_level->actors, thing.kind, seen_at(*_level, _level->dry_spot(at)), is_used);
            if (n)
                object->set_mark("n", n++);
        }
    }
}

// Places the quest items that lie on the ground, such as letters.
void QuestThings::_place_finds() {
    const MapGrid& g = *_level->grid;
    Id region = _level->region;
    for (const auto& [chain, entry] : QuestDefs::PART_CHAINS()) {
        List parts = entry.dict().list("list");
        for (int i = 0; i < parts.size(); i++)
            if (Dict part = parts[i].dict(); part.id("region") == region && !Quests::has_part(chain, i)) {
                QuestItem* item = put_item(_level, entry.dict().id("item"), _part_spot(part.id("spot")));
                item->set_mark("chain", chain);
                item->set_mark("part", i);
            }
    }
    if (region == "bell_tower_3"_id && flag("bell") && !Quests::has_page(2))
        put_page(_level, 2, QuestSpots::near_great_chest(g, {0, -56}) + Vec2(24, 12));
    if (region == "monastery_2"_id && !Quests::has_page(3))
        put_page(_level, 3, QuestSpots::near_farthest_chest(g));
    if (region == "frozen_lake"_id && !has_or_done("guide_bell") && !g.route.empty())
        put_item(_level, "guide_bell",
                 g.nearest_walkable(QuestSpots::middle_of_block(g, g.route[std::min<size_t>(1, g.route.size() - 1)]) +
                                    Vec2(40, 18)));
    if (region == "lighthouse_2"_id && !has_or_done("keeper_log"))
        put_item(_level, "keeper_log", QuestSpots::near_nth_chest(g, 0));
    if (Tide* tide = Tide::current;
        tide && !tide->links.empty() && QuestDefs::BOTTLES().has(region) && !flag("bottle_" + region.text())) {
        const std::vector<Cell>& ford = tide->links[tide->links.size() / 2].cells;
        put_item(_level, "bottle", MapGrid::center(ford[ford.size() / 2]))->set_mark("region", region.text());
    }
    if (IceCave* cave = IceCave::current; cave && !cave->springs().empty() && !has_or_done("snare"))
        put_item(_level, "snare", g.nearest_walkable(cave->springs()[cave->springs().size() / 2] + Vec2(34, 10)));
    List letters = QuestDefs::LETTERS();
    for (int i = 0; i < letters.size(); i++)
        if (letters[i].dict().id("region") == region && !Quests::has_letter(i))
            put_item(_level, "letter", QuestSpots::near_nth_chest(g, 1))->set_mark("letter", i);
}

Vec2 QuestThings::_part_spot(Id spot) const {
    const MapGrid& g = *_level->grid;
    if (spot == "fork"_id && !g.forks.empty())
        return _level->dry_spot(QuestSpots::middle_of_block(g, g.forks[0]) + Vec2(-34, 6));
    if (spot == "cabin"_id)
        if (Cabins* cabins = Cabins::current)
            for (const Cabins::Plan& plan : cabins->plans())
                if (!plan.ambush)
                    return MapGrid::center(plan.inside[0]);
    if (spot == "great"_id)
        return _level->dry_spot(QuestSpots::near_great_chest(g, {48, 0}));
    if (spot == "arena"_id && _level->boss)
        return g.nearest_walkable(_level->boss->arena_center + Vec2(-40, 36));
    return spot == "pillar"_id ? QuestSpots::near_nth_chest(g, 1) : _level->dry_spot(QuestSpots::near_nth_chest(g, 2));
}
