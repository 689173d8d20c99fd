#include "engine/tree/clock.h"
#include "engine/values/lists.h"
#include "engine/values/text.h"
#include "game/core/land.h"
#include "game/core/progression.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/item_tables.h"

#include <algorithm>
#include <cmath>

namespace {

bool allows(const std::vector<Id>& classes, Id cls) { return classes.empty() || contains(classes, cls); }

bool tier_open(int tier) { return tier < Items::KEY_TIER || Land::here().echo; }

// The highest tier of a group that an item of that level can roll for that class.
int top_tier(const std::vector<ItemTables::GroupTier>& group, int ilvl, Id cls) {
    int top = 0;
    for (const ItemTables::GroupTier& other : group)
        if (other.alvl <= ilvl && tier_open(other.tier) && allows(*other.classes, cls))
            top = std::max(top, other.tier);
    return top;
}

}  // namespace

// --- affixes

bool Items::affix_rollable(const Affix& affix, int ilvl, Id cls) {
    return affix.alvl <= ilvl && tier_open(affix.tier) &&
           affix.tier >= top_tier(ItemTables::get().groups[affix.group], ilvl, cls ? cls : ClassDefs::id_of()) - 1;
}

bool Items::affix_suits(const Affix& affix, Id cls) {
    cls = cls ? cls : ClassDefs::id_of();
    if (!allows(affix.classes, cls))
        return false;
    return !affix.skill || SkillDefs::owns(affix.skill, cls) || !SkillDefs::exists(affix.skill);
}

bool Items::affix_fits(const Affix& affix, const Dict& base) {
    for (const Value& tag : base.list("tags"_id))
        if (contains(affix.tags_allow, tag.id()))
            return true;
    return false;
}

std::vector<const Affix*> Items::_affixes_on(const Item& item, Id cls) {
    std::vector<const Affix*> result;
    cls = cls ? cls : ClassDefs::id_of();
    auto& fitting = ItemTables::get().affixes_on;
    auto found = fitting.find(item.base_id);
    if (found == fitting.end())
        return result;
    // The affixes of a group are next to each other in the table. So `top`, the highest tier of a group, is computed
    // only when the next group begins.
    const std::vector<ItemTables::GroupTier>* known = nullptr;
    int top = 0;
    for (auto& [affix, group] : found->second) {
        if (affix->alvl > item.ilvl || !tier_open(affix->tier))
            continue;
        if (group != known) {
            known = group;
            top = top_tier(*group, item.ilvl, cls);
        }
        if (affix->tier >= top - 1 && affix_suits(*affix, cls))
            result.push_back(affix);
    }
    return result;
}

// Chooses an affix at random, by weight. The pool must not be empty.
const Affix* Items::_pick_affix(const std::vector<const Affix*>& pool, Random& rng) {
    return *pick_weighted(pool, rng, [](const Affix* affix) { return affix->weight; });
}

std::vector<int> Items::roll_values(const Affix& affix, int ilvl, Random& rng) {
    std::vector<int> values;
    for (const Mod& mod : affix.mods)
        values.push_back(
            mod.unit ? std::max(1, int(std::round(rng.range(mod.min, mod.max) * Progression::unit(mod.unit, ilvl))))
                     : rng.whole(int(mod.min), int(mod.max)));
    return values;
}

void Items::roll_affixes(Item& item, int quality, Random& rng) {
    int want = quality == 1 ? rng.whole(1, 2) : rng.whole(3, 6);
    int most_of_a_kind = quality == 1 ? 1 : 3;
    int count[2] = {0, 0};  // number of suffixes and of prefixes
    std::vector<const Affix*> pool = _affixes_on(item, item_class(base(item.base_id)));
    while (want-- > 0 && !pool.empty()) {
        const Affix* affix = _pick_affix(pool, rng);
        count[affix->prefix]++;
        item.rolls.push_back({affix->id, roll_values(*affix, item.ilvl, rng)});
        std::erase_if(pool, [&](const Affix* other) {
            return other->group == affix->group || count[other->prefix] >= most_of_a_kind;
        });
    }
}

Id Items::item_class(const Dict& base) {
    Id current = ClassDefs::id_of();
    List users = base.list("users"_id);
    if (users.empty()) {
        if (Id art = base.id("weapon_art"_id)) {
            if (contains(ClassDefs::weapons(current), art))
                return current;
            for (Id cls : ClassDefs::ids())
                if (contains(ClassDefs::weapons(cls), art))
                    return cls;
        }
        return current;
    }
    if (users.has(current))
        return current;
    for (const Value& user : users)
        if (ClassDefs::has(user.id()))
            return user.id();
    return current;
}

// --- creating an item

ItemRef Items::make(Id base_id, int quality, int ilvl, Random& rng, const MakeOptions& options) {
    const Dict& special = options.unique_id ? unique(options.unique_id) : set_piece(options.set_piece);
    ItemRef made = std::make_shared<Item>();
    Item& item = *made;
    item.base_id = special.flag("grid"_id) ? grid_base(special.id("base"_id), ilvl) : base_id;
    item.uid = std::to_string(Clock::us()) + "_" + std::to_string(rng.raw());
    item.q = quality;
    item.ilvl = ilvl;
    item.name_seed = int(rng.raw() % 100000);
    item.unique_id = options.unique_id;
    item.set_piece = options.set_piece;

    const Dict& base = Items::base(item.base_id);
    if (base.has("armor_min"_id))
        item.armor_roll = int(std::round(armor_value(base, ilvl, rng.real())));
    if (quality == 1 || quality == 2)
        roll_affixes(item, quality, rng);

    if (!special.empty()) {
        for (const Mod& mod : mods(special))
            item.special_rolls.push_back(mod.curve ? 0 : rng.whole(int(mod.min), int(mod.max)));
        if (quality == 4) {
            roll_sub(item, rng);
            if (options.style_set)
                item.style_set = *options.style_set;
            else
                roll_style(item, rng);
        }
        if (quality == 3 && item.unique_id) {
            if (options.orange_sets)
                item.orange_sets = *options.orange_sets;
            else
                roll_orange_sets(item, rng);
        }
        if (options.set_energy)
            item.set_energy = *options.set_energy;
        else
            roll_energy(item, rng);
        if (options.energy_each) {
            item.set_energy.clear();
            for (Id set : sets_of(item))
                item.set_energy.push_back({set, *options.energy_each});
        }
    }

    int most = base.whole("max_sockets"_id);
    if (most > 0 && quality <= 1 && rng.chance(quality == 0 ? 0.35 : 0.15))
        item.socket_ids.resize(size_t(rng.whole(1, most)));
    refresh(item);
    return made;
}

void Items::roll_sub(Item& item, Random& rng) {
    const Dict& piece = set_piece(item.set_piece);
    Id cls = piece.id("cls"_id);
    std::vector<const Affix*> pool = _affixes_on(item, cls ? cls : item_class(base(item.base_id)));
    std::vector<Id> taken;  // stats that the item already improves
    for (const Mod& mod : mods(piece))
        taken.push_back(mod.stat);
    auto drop_taken = [&] {
        std::erase_if(pool,
                      [&](const Affix* affix) { return affix->mods.empty() || contains(taken, affix->mods[0].stat); });
    };
    drop_taken();
    item.sub_rolls.clear();
    for (int want = rng.whole(SUB_MIN, SUB_MAX); want > 0 && !pool.empty(); want--) {
        const Affix* affix = _pick_affix(pool, rng);
        item.sub_rolls.push_back({affix->id, roll_values(*affix, item.ilvl, rng)});
        for (const Mod& mod : affix->mods)
            taken.push_back(mod.stat);
        std::erase_if(pool, [&](const Affix* other) { return other->group == affix->group; });
        drop_taken();
    }
}

// --- sets

void Items::roll_style(Item& item, Random& rng) {
    item.style_set = {};
    if (!rng.chance(STYLE_CHANCE))
        return;
    std::vector<Id> pool = style_sets();
    std::erase(pool, set_piece(item.set_piece).id("set_id"_id));
    if (!pool.empty())
        item.style_set = pool[rng.raw() % pool.size()];
}

void Items::roll_orange_sets(Item& item, Random& rng) {
    std::vector<Id> pool = orange_set_pool();
    double r = rng.real();
    size_t count = 1 + (r >= ORANGE_SET_ODDS[0]) + (r >= ORANGE_SET_ODDS[0] + ORANGE_SET_ODDS[1]);
    rng.shuffle(pool);
    pool.resize(std::min(count, pool.size()));
    item.orange_sets = pool;
}

void Items::roll_energy(Item& item, Random& rng) {
    item.set_energy.clear();
    for (Id set : sets_of(item)) {
        EnergyRange range = energy_range(item, set);
        item.set_energy.push_back({set, rng.whole(range.low, range.high)});
    }
}

std::vector<Id> Items::orange_set_pool() {
    std::vector<Id> pool;
    for (const Value& entry : table("sets"_id).list())
        if (Dict set = entry.dict(); !set.flag("exclusive"_id))
            pool.push_back(set.id("id"_id));
    return pool;
}

std::vector<Id> Items::style_sets() {
    std::vector<Id> pool;
    for (const Value& entry : table("sets"_id).list())
        if (Dict set = entry.dict(); set.flag("style"_id))
            pool.push_back(set.id("id"_id));
    return pool;
}

std::vector<Id> Items::sets_of(const Item& item) {
    if (item.unique_id)
        return item.orange_sets;
    std::vector<Id> result;
    for (const Value& set : set_piece(item.set_piece).list("sets"_id))
        result.push_back(set.id());
    if (!result.empty() && item.style_set && !contains(result, item.style_set))
        result.push_back(item.style_set);
    return result;
}

EnergyRange Items::energy_range(const Item& item, Id set) {
    if (item.unique_id)
        return ENERGY_ORANGE;
    return set == item.style_set ? ENERGY_SECOND : ENERGY_OWN;
}

int Items::energy_in(const Item& item, Id set) {
    if (!contains(sets_of(item), set))
        return 0;
    for (const SetEnergy& given : item.set_energy)
        if (given.set == set)
            return given.energy;
    return energy_range(item, set).low;
}

int Items::set_energy_on(Id set, const Equipment& worn) {
    int sum = 0;
    for (auto& [slot, item] : worn)
        sum += energy_in(*item, set);
    return std::min(sum, ENERGY_MAX);
}

int Items::set_tier(Id set, int energy) {
    int tier = 0;
    for (const Value& bonus : Items::set(set).list("bonuses"_id))
        tier += bonus.dict().whole("energy"_id, 999) <= energy;
    return tier;
}

int Items::set_size(Id set) {
    int most = 0;
    for (const Value& bonus : Items::set(set).list("bonuses"_id))
        most = std::max(most, bonus.dict().whole("energy"_id));
    return most > 0 ? most : ENERGY_MAX;
}

int Items::set_count_on(Id set, const Equipment& worn) {
    return int(
        std::count_if(worn.begin(), worn.end(), [&](auto& slot) { return contains(sets_of(*slot.second), set); }));
}

// --- the grades of a base

Id Items::grid_base(Id base_id, int ilvl) {
    const std::string& name = base_id.text();
    size_t first = name.find('_'), last = name.rfind('_');
    if (first == name.npos || last + 1 == name.size() || name.find_first_not_of("0123456789", last + 1) != name.npos)
        return base_id;
    Id best = base_id;
    int best_level = -1;
    for (const char* grade : {"_1", "_2", "_3"}) {
        Id id = name.substr(0, first) + grade;
        const Dict& grown = base(id);
        int level = grown.whole("qlvl"_id);
        if (!grown.empty() && level <= std::max(ilvl, 1) && level > best_level) {
            best = id;
            best_level = level;
        }
    }
    return best;
}

// --- runewords

const Dict& Items::runeword_of(const Item& item) {
    static const Dict none;
    if (item.q != 0 || item.socket_ids.empty() || contains(item.socket_ids, Id()))
        return none;
    List tags = base(item.base_id).list("tags"_id);
    for (const Value& value : table("runewords"_id).list()) {
        Dict word = value.dict();
        List runes = word.list("runes"_id);
        if (word.whole("sockets"_id) != int(item.socket_ids.size()) || runes.size() != int(item.socket_ids.size()))
            continue;
        bool same = true;
        for (int i = 0; i < runes.size(); i++)
            same = same && runes.get(i).id() == item.socket_ids[size_t(i)];
        if (same)
            for (const Value& tag : word.list("tags"_id))
                if (tags.has(tag))
                    return by_id("runewords"_id, word.id("id"_id));
    }
    return none;
}

std::vector<Dict> Items::runewords_for(const Item& item) {
    std::vector<Dict> result;
    if (item.q != 0 || item.socket_ids.size() < 2 || !contains(item.socket_ids, Id()))
        return result;
    List tags = base(item.base_id).list("tags"_id);
    for (const Value& value : table("runewords"_id).list()) {
        Dict word = value.dict();
        List runes = word.list("runes"_id), wanted = word.list("tags"_id);
        if (word.whole("sockets"_id) != int(item.socket_ids.size()))
            continue;
        bool can = std::any_of(wanted.begin(), wanted.end(), [&](const Value& tag) { return tags.has(tag); });
        for (size_t i = 0; i < item.socket_ids.size(); i++)
            can = can && (!item.socket_ids[i] || item.socket_ids[i] == runes.get(int(i)).id());
        if (can)
            result.push_back(word);
    }
    return result;
}
