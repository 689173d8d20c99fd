#include "game/items/loot.h"

#include "engine/values/lists.h"
#include "game/core/land.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/items/items.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_map>

namespace {

// Weights for the item level that Loot::drop_ilvl() chooses, from 5 below the given level to 5 above it.
constexpr double SPREAD[] = {10, 10, 10, 10, 10, 10, 6, 4, 2.5, 1.2, 0.5};
constexpr int RECENT = 20;  // maximum length of the list "boss_recent", see note_recent()

struct Quality {
    int quality;
    Id name;
    // Magic find raises the chance of this quality by at most this many percent. A hero with so many points of magic
    // find gets half of that. 0: magic find has no effect.
    double find_half;
};
const std::vector<Quality>& qualities() {
    static const std::vector<Quality> ALL = {{3, "unique", 250}, {4, "set", 500}, {2, "rare", 600}, {1, "magic", 0}};
    return ALL;
}

// Uniques and set pieces that Loot::make_item() avoids. Only set while Loot::roll() rolls the drops of a boss.
std::vector<Id> avoided_specials;

Dict data() { return Items::table("loot"_id).dict(); }
Dict rules() { return data().dict("rules"_id); }

// The qualities are tried in the order of qualities(). Returns the chance of one of them if those before it have
// failed.
double chance_of(const Quality& row, int ilvl, Id quality_table, double magic_find, Id slot, bool drop) {
    double chance = data().dict("quality"_id).dict(quality_table).num(row.name);
    if (drop)
        chance *= std::max(1 + rules().dict("tier_step"_id).num(row.name) * Land::here().loot_step, 0.0);
    if (row.quality >= 3)
        chance *= Loot::pool_factor(row.quality, ilvl, slot);
    if (row.find_half > 0 && magic_find > 0)
        chance *= 1 + magic_find * row.find_half / (magic_find + row.find_half) / 100;
    return chance;
}

// Chooses an id from a list of [id, weight] at random.
Id weighted(const List& entries, Random& rng) {
    auto drawn = pick_weighted(entries, rng, [](const Value& entry) { return entry.list().get(1).whole(); });
    return entries.empty() ? "none"_id : (*drawn).list().get(0).id();
}

Id special_id(const Item& item) { return item.unique_id ? item.unique_id : item.set_piece; }

DropEntry item_drop(ItemRef item) { return {DropEntry::ITEM, 0, std::move(item), {}}; }
DropEntry material_drop(Id id) { return {DropEntry::MATERIAL, 0, nullptr, id}; }

// Decides at random whether an item that was rolled doesn't drop after all. This can happen only to plain items
// without sockets.
bool is_left_out(const Item& item, Random& rng) {
    if (item.q != 0 || item.sockets > 0)
        return false;
    List keep = rules().list("plain_white"_id);
    return rng.real() >= keep.get(Land::here().loot_step > 0 ? 1 : 0).num(1);
}

Id material_of(Id kind, int level, Random& rng) {
    auto rune = [&](std::initializer_list<std::pair<const char*, int>> grades) {
        List fitting;
        for (const Value& value : Items::table("runes"_id).list())
            for (auto& [grade, weight] : grades)
                if (value.dict().text("grade"_id) == grade && value.dict().whole("drop_level"_id) <= level)
                    fitting.add(List{value.dict()["id"_id], weight});
        return fitting.empty() ? Id() : weighted(fitting, rng);
    };
    if (kind == "rune_high"_id)
        if (Id high = rune({{"中", 3}, {"高", 1}}))
            return high;
    if (kind == "rune_low"_id || kind == "rune_high"_id)
        return rune({{"低", 1}});
    if (kind == "gem_chipped"_id) {
        List chipped;
        for (const Value& value : Items::table("gems"_id).list())
            if (value.dict().whole("grade"_id) == 1)
                chipped.add(List{value.dict()["id"_id], 1});
        return chipped.empty() ? Id() : weighted(chipped, rng);
    }
    return kind == "essence"_id ? weighted(data().list("essence"_id), rng) : Id();
}

ItemRef make_special(const SpecialPick& pick, int level, Random& rng) {
    int quality = pick.unique_id ? 3 : 4;
    return Items::make(pick.base, quality, Loot::drop_ilvl(level, rng), rng,
                       {.unique_id = pick.unique_id, .set_piece = pick.set_piece});
}

// A unique or set piece that a loot table can give in addition to its other loot.
struct DropCandidate {
    Id id;
    SpecialPick pick;
    double chance;
};

std::vector<DropCandidate> candidates_of(const Dict& table, int level) {
    std::vector<DropCandidate> result;
    Dict defaults = rules().dict("boss"_id);
    auto add = [&](const Dict& entry, Id id, double chance) {
        if (!entry.empty() && entry.whole("req_level"_id, 1) <= level + 3)
            result.push_back({id, {entry.id("base"_id), id, {}}, chance});
    };
    for (auto [list, chance_of] :
         {std::pair("exclusive"_id, "exclusive_chance"_id), {"favored"_id, "favored_chance"_id}}) {
        double chance = table.num(chance_of, defaults.num(list, 0.15));
        for (const Value& id : table.list(list))
            add(Items::unique(id.id()), id.id(), chance);
    }
    return result;
}

void add_set_drops(std::vector<DropCandidate>& candidates, const Dict& table, int level) {
    for (const Value& value : table.list("set_drops"_id)) {
        Id id = value.list().get(0).id();
        const Dict& piece = Items::set_piece(id);
        if (!piece.empty() && piece.whole("req_level"_id, 1) <= level + 3)
            candidates.push_back({id, {piece.id("base"_id), {}, id}, value.list().get(1).num()});
    }
}

// Chooses up to `count` of the uniques and set pieces in `all`, the ones that this boss can drop in addition to its
// other loot. Each is chosen once before one is chosen again, and none twice in a row if there are others. Those
// already chosen are stored in `save`, the hero's record. `drawn` is the boss's other loot, which counts, too.
std::vector<DropCandidate> choose_boss_items(Id table, const std::vector<DropCandidate>& all, int count,
                                             const Drops& drawn, Dict save, Random& rng) {
    Dict bags = save.open_dict("boss_bag"_id);
    Id last_key = table.text() + ":last";
    std::vector<Id> bag = ids_of(bags.list(table));
    Id last = bags.id(last_key);
    auto known = [&](Id id) {
        return std::any_of(all.begin(), all.end(), [&](const DropCandidate& c) { return c.id == id; });
    };
    auto restart_when_complete = [&] {
        if (std::all_of(all.begin(), all.end(), [&](const DropCandidate& c) { return contains(bag, c.id); }))
            bag.clear();
    };
    auto give = [&](Id id) {
        if (!contains(bag, id))
            bag.push_back(id);
        last = id;
    };
    std::erase_if(bag, [&](Id id) { return !known(id); });
    for (const DropEntry& drop : drawn)
        if (drop.item && known(special_id(*drop.item)))
            give(special_id(*drop.item));
    restart_when_complete();

    std::vector<DropCandidate> chosen;
    auto open = [&] {
        std::vector<DropCandidate> result;
        for (const DropCandidate& c : all)
            if (!contains(bag, c.id) && std::none_of(chosen.begin(), chosen.end(),
                                                     [&](const DropCandidate& other) { return other.id == c.id; }))
                result.push_back(c);
        return result;
    };
    while (count-- > 0) {
        std::vector<DropCandidate> choices = open();
        if (choices.empty()) {
            bag.clear();
            choices = open();
        }
        if (choices.size() > 1)
            std::erase_if(choices, [&](const DropCandidate& c) { return c.id == last; });
        if (choices.empty())
            break;
        DropCandidate one = choices[size_t(rng.whole(0, int(choices.size()) - 1))];
        chosen.push_back(one);
        give(one.id);
        restart_when_complete();
    }
    bags.set(table, list_of(bag));
    bags.set(last_key, last);
    return chosen;
}

// Adds uniques and set pieces to the list "boss_recent" in the hero's record: the latest that bosses dropped.
void note_recent(Dict save, const Drops& drops) {
    std::vector<Id> recent = ids_of(save.list("boss_recent"_id));
    for (const DropEntry& drop : drops)
        if (Id id = drop.item ? special_id(*drop.item) : Id()) {
            std::erase(recent, id);
            recent.push_back(id);
        }
    if (int(recent.size()) > RECENT)
        recent.erase(recent.begin(), recent.end() - RECENT);
    save.set("boss_recent"_id, list_of(recent));
}

Drops roll_table(Id name, const Dict& table, int level, double magic_find, Random& rng, const Dict& save) {
    Drops drops;
    Id quality = table.id("quality"_id, "monster"_id);
    auto item = [&](int ilvl, int least) { return Loot::make_item(ilvl, quality, magic_find, rng, least, {}, true); };
    auto best = [&] {
        int best = -1;
        for (const DropEntry& drop : drops)
            if (drop.item)
                best = std::max(best, drop.item->q);
        return best;
    };

    for (int pick = table.whole("picks"_id); pick > 0; pick--) {
        Id kind = weighted(table.list("entries"_id), rng);
        if (kind == "gold"_id) {
            Dict gold = data().dict("gold"_id);
            double amount = rng.whole(gold.whole("min"_id), gold.whole("max"_id)) *
                            std::pow(gold.num("per_level"_id, 1), std::max(level, 1) - 1);
            drops.push_back({DropEntry::GOLD, int(std::round(amount)), nullptr, {}});
        } else if (kind == "potion"_id) {
            drops.push_back({DropEntry::POTION, 0, nullptr, {}});
        } else if (kind == "item"_id) {
            ItemRef made = item(Loot::drop_ilvl(level, rng), 0);
            if (made && !is_left_out(*made, rng))
                drops.push_back(item_drop(made));
        } else if (kind == "mats"_id) {
            List kinds = rules().list("act_mats"_id).get(Land::here().act).list();
            if (kinds.empty())
                kinds = data().dict("tables"_id).dict("mats"_id).list("entries"_id);
            if (Id id = material_of(weighted(kinds, rng), level, rng))
                drops.push_back(material_drop(id));
        }
    }

    Id guarantee = table.id("guarantee"_id);
    if (guarantee == "item"_id && best() < 0) {
        int ilvl = Loot::drop_ilvl(level, rng);
        ItemRef made = item(ilvl, 0);
        if (!made || is_left_out(*made, rng))
            made = item(ilvl, 1);
        if (made)
            drops.push_back(item_drop(made));
    } else if (guarantee == "rare_item"_id && best() < 2) {
        if (ItemRef made = item(Loot::drop_ilvl(level, rng), 2))
            drops.push_back(item_drop(made));
    }

    std::vector<DropCandidate> candidates = candidates_of(table, level);
    auto add_materials = [&](Id list) {
        for (const Value& value : table.list(list))
            if (rng.chance(value.list().get(1).num()))
                drops.push_back(material_drop(value.list().get(0).id()));
    };
    if (Land::here().loot_step >= Tiers::KEY_MIN_TIER)
        add_materials("tier_mats"_id);
    add_set_drops(candidates, table, level);
    std::vector<DropCandidate> chosen;
    for (const DropCandidate& candidate : candidates)
        if (rng.chance(candidate.chance))
            chosen.push_back(candidate);
    if (!save.empty() && !candidates.empty())
        chosen = choose_boss_items(name, candidates, int(chosen.size()), drops, save, rng);
    for (const DropCandidate& one : chosen)
        drops.push_back(item_drop(make_special(one.pick, level, rng)));
    add_materials("mat_drops"_id);
    return drops;
}

// Counts a boss that dropped no item of this quality, which is 3 (unique) or 4 (set piece), unless none can drop at
// this level. If the count is high enough, adds such an item to `drops` and sets the count to 0.
void count_boss_without(Dict pity, const char* kind, int quality, int level, Random& rng, Dict save, Drops& drops) {
    if (Items::special_pool(quality, level).empty())
        return;
    int dry = pity.whole(kind) + 1;
    if (dry >= rules().dict("boss_pity"_id).whole(kind, 999)) {
        SpecialPick pick = Items::pick_special(quality, level, rng, {}, ids_of(save.list("boss_recent"_id)));
        if (pick.base) {
            Drops given{item_drop(make_special(pick, level, rng))};
            note_recent(save, given);
            drops.push_back(given[0]);
            dry = 0;
        }
    }
    pity.set(kind, dry);
}

}  // namespace

Drops Loot::roll(Id table_name, int level, double magic_find, Random& rng, const Dict& boss_save) {
    level = std::min(level, Progression::MAX_LEVEL);
    Dict table = data().dict("tables"_id).dict(table_name);
    if (table.empty())
        return {};
    if (!boss_save.empty()) {
        avoided_specials = ids_of(boss_save.list("boss_recent"_id));
        for (Id list : {"exclusive"_id, "favored"_id})
            for (const Value& id : table.list(list))
                avoided_specials.push_back(id.id());
        for (const Value& piece : table.list("set_drops"_id))
            avoided_specials.push_back(piece.list().get(0).id());
    }
    Drops drops = roll_table(table_name, table, level, magic_find, rng, boss_save);
    avoided_specials.clear();
    if (!boss_save.empty())
        note_recent(boss_save, drops);
    return drops;
}

int Loot::drop_ilvl(int level, Random& rng) {
    double total = 0;
    for (double weight : SPREAD)
        total += weight;
    double left = rng.real() * total;
    int offset = 0;
    for (; offset < 10 && left >= SPREAD[offset]; offset++)
        left -= SPREAD[offset];
    return std::clamp(std::clamp(level, 1, Progression::MAX_LEVEL) + offset - 5, 1, ILVL_MAX);
}

Loot::Odds Loot::odds(int ilvl, Id quality_table, double magic_find, Id slot, bool drop) {
    Odds odds{};
    double left = 1;
    for (const Quality& row : qualities()) {
        odds[size_t(row.quality)] =
            left * std::clamp(chance_of(row, ilvl, quality_table, magic_find, slot, drop), 0.0, 1.0);
        left -= odds[size_t(row.quality)];
    }
    odds[0] = left;
    return odds;
}

int Loot::roll_quality(int ilvl, Id quality_table, double magic_find, Random& rng, Id slot, bool drop) {
    for (const Quality& row : qualities())
        if (rng.chance(chance_of(row, ilvl, quality_table, magic_find, slot, drop)))
            return row.quality;
    return 0;
}

ItemRef Loot::unique(Id id, Random& rng) {
    const Dict& unique = Items::unique(id);
    int ilvl = std::max(unique.whole("req_level"_id), SaveManager::get().current.whole("level"_id, 1));
    return unique.empty() ? nullptr : Items::make(unique.id("base"_id), 3, ilvl, rng, {.unique_id = id});
}

ItemRef Loot::make_item(int ilvl, Id quality_table, double magic_find, Random& rng, int min_quality, Id slot,
                        bool drop) {
    ilvl = std::clamp(ilvl, 1, ILVL_MAX);
    int quality = std::max(roll_quality(ilvl, quality_table, magic_find, rng, slot, drop), min_quality);
    if (quality >= 3) {
        SpecialPick pick = Items::pick_special(quality, ilvl, rng, slot, avoided_specials);
        if (pick.base)
            return Items::make(pick.base, quality, ilvl, rng,
                               {.unique_id = pick.unique_id, .set_piece = pick.set_piece});
        quality = 2;
    }
    Id base = Items::pick_base(ilvl, rng, slot, quality == 0);
    return base ? Items::make(base, quality, ilvl, rng) : nullptr;
}

double Loot::pool_factor(int quality, int ilvl, Id slot) {
    bool unique = quality == 3;
    // The size of each pool plus 1; 0 if it hasn't been counted yet.
    static std::unordered_map<Id, std::array<std::array<int, ILVL_MAX + 1>, 2>> sizes;
    int& known = sizes[slot][unique][size_t(std::clamp(ilvl, 0, ILVL_MAX))];
    if (known == 0)
        known = int(Items::special_pool(quality, ilvl, slot).size()) + 1;
    int size = known - 1;
    if (size == 0)
        return 0;
    Dict special = rules().dict("special"_id);
    int least =
        Land::here().loot_step == 0 ? special.dict("story_min_pool"_id).whole(unique ? "unique"_id : "set"_id) : 0;
    return double(std::max(size, least)) / std::max(special.whole(unique ? "unique_ref"_id : "set_ref"_id, size), 1);
}

void Loot::boss_pity(Drops& drops, int level, Random& rng, Dict boss_save) {
    level = std::min(level, Progression::MAX_LEVEL);
    Dict pity = boss_save.open_dict("boss_pity"_id);
    for (auto& [kind, quality] : {std::pair("set", 4), std::pair("unique", 3)}) {
        bool dropped = std::any_of(drops.begin(), drops.end(),
                                   [q = quality](const DropEntry& drop) { return drop.item && drop.item->q == q; });
        if (dropped)
            pity.set(kind, 0);
        else
            count_boss_without(pity, kind, quality, level, rng, boss_save, drops);
    }
}

Drops Loot::pity_bump(int level, Random& rng, Dict boss_save) {
    level = std::min(level, Progression::MAX_LEVEL);
    Drops drops;
    Dict pity = boss_save.open_dict("boss_pity"_id);
    count_boss_without(pity, "set", 4, level, rng, boss_save, drops);
    count_boss_without(pity, "unique", 3, level, rng, boss_save, drops);
    return drops;
}
