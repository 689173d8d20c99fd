#include "game/items/orange_reforge.h"

#include "game/defs/class_defs.h"

#include <algorithm>

namespace {

// The sets for which the item doesn't count yet, but could.
std::vector<Id> missing_sets(const Item& item) {
    std::vector<Id> pool = Items::orange_set_pool(), has = Items::sets_of(item);
    std::erase_if(pool, [&](Id set) { return std::find(has.begin(), has.end(), set) != has.end(); });
    return pool;
}

// Counts the reroll, for OrangeReforge::cost().
void count_reroll(Item& item) {
    item.reforge_n++;
    Items::refresh(item);
}

}  // namespace

int OrangeReforge::cost(const Item& item) { return std::min(COST_BASE << std::clamp(item.reforge_n, 0, 10), COST_CAP); }

bool OrangeReforge::can_stats(const Item& item) {
    std::vector<Mod> mods = Items::mods(Items::unique(item.unique_id));
    return is_orange(item) && std::any_of(mods.begin(), mods.end(), [](const Mod& mod) { return !mod.curve; });
}

bool OrangeReforge::can_set(const Item& item) { return is_orange(item) && !missing_sets(item).empty(); }

void OrangeReforge::reroll_stats(Item& item, Random& rng) {
    item.special_rolls.clear();
    item.later.erase("special_rolls"_id);
    for (const Mod& mod : Items::mods(Items::unique(item.unique_id)))
        item.special_rolls.push_back(mod.curve ? 0 : rng.whole(int(mod.min), int(mod.max)));
    count_reroll(item);
}

void OrangeReforge::reroll_set(Item& item, Id replaced, Random& rng) {
    std::vector<Id> pool = missing_sets(item), sets = Items::sets_of(item);
    if (pool.empty())
        return;
    Id drawn = rng.pick(pool);
    std::vector<SetEnergy> energy;
    auto at = std::find(sets.begin(), sets.end(), replaced);
    if (at != sets.end()) {
        *at = drawn;
    } else {
        sets.push_back(drawn);
        item.later.erase("orange_sets"_id);  // drops a set that only a later version of the game knows
    }
    for (Id set : sets)
        energy.push_back({set, set == drawn ? rng.whole(Items::ENERGY_ORANGE.low, Items::ENERGY_ORANGE.high)
                                            : Items::energy_in(item, set)});
    item.orange_sets = sets;
    item.set_energy = energy;
    count_reroll(item);
}

std::vector<OrangeReforge::SetLine> OrangeReforge::set_lines(const Item& item) {
    std::vector<SetLine> lines;
    for (Id set : Items::sets_of(item))
        lines.push_back({Items::set(set).text("name"_id, set.text()), Items::energy_in(item, set),
                         Items::set_ok(set, ClassDefs::id_of())});
    return lines;
}
