#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/items/item_tables.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double SELL_UNITS[] = {0.5, 1, 2, 4, 5};  // price by quality, in units (`Progression::price`)
// The price of an enchantment is multiplied by ENCHANT_GROW for each earlier one (`Item::enchant_count`), but in all by
// at most ENCHANT_CAP.
constexpr double ENCHANT_GROW = 1.5, ENCHANT_CAP = 4;

}  // namespace

// --- sockets

int Items::max_sockets(const Item& item) { return base(item.base_id).whole("max_sockets"_id); }

bool Items::socket(Item& item, Id material) {
    auto free = std::find(item.socket_ids.begin(), item.socket_ids.end(), Id());
    if (free == item.socket_ids.end() || material_count(material) <= 0)
        return false;
    *free = material;
    add_material(material, -1);
    refresh(item);
    return true;
}

int Items::drill(Item& item, Random& rng) {
    int count = rng.whole(1, std::max(max_sockets(item), 1));
    item.socket_ids.assign(size_t(count), Id());
    refresh(item);
    return count;
}

// --- rerolling affixes

std::pair<std::vector<std::string>, std::vector<std::string>> Items::reforge(Item& item, Random& rng) {
    std::vector<std::string> before = item.affixes;
    item.rolls.clear();
    item.later.erase("rolls"_id);
    item.enchant_affix = -1;
    item.enchant_count = 0;
    roll_affixes(item, item.q, rng);
    item.name_seed = rng.whole(0, 99999);
    refresh(item);
    return {before, item.affixes};
}

std::vector<const Affix*> Items::enchant_pool(const Item& item, int index) {
    std::vector<const Affix*> pool = _affixes_on(item, {});
    if (index >= 0) {
        if (index >= int(item.rolls.size()))
            return {};
        bool prefix = affix(item.rolls[size_t(index)].id).prefix;
        std::vector<Id> groups;  // the groups of the item's other affixes
        for (size_t i = 0; i < item.rolls.size(); i++)
            if (int(i) != index)
                groups.push_back(affix(item.rolls[i].id).group);
        std::erase_if(pool, [&](const Affix* a) {
            return a->prefix != prefix || std::find(groups.begin(), groups.end(), a->group) != groups.end();
        });
        return pool;
    }
    std::vector<Id> taken;
    for (const Mod& mod : mods(special_of(item)))
        taken.push_back(mod.stat);
    for (const AffixRoll& roll : item.sub_rolls)
        for (const Mod& mod : affix(roll.id).mods)
            taken.push_back(mod.stat);
    std::erase_if(pool, [&](const Affix* a) {
        return a->mods.empty() || std::find(taken.begin(), taken.end(), a->mods[0].stat) != taken.end();
    });
    return pool;
}

bool Items::can_enchant(const Item& item, int index) { return !enchant_pool(item, index).empty(); }

BeforeAfter Items::enchant(Item& item, int index, Random& rng) {
    std::vector<const Affix*> pool = enchant_pool(item, index);
    if (index < 0 || index >= int(item.rolls.size()))
        return {};
    AffixRoll& roll = item.rolls[size_t(index)];
    std::string before = roll_text(roll);
    if (pool.empty())
        return {before, before};
    const Affix* affix = _pick_affix(pool, rng);
    roll = {affix->id, roll_values(*affix, item.ilvl, rng)};
    item.enchant_affix = index;
    item.enchant_count++;
    refresh(item);
    return {before, roll_text(roll)};
}

BeforeAfter Items::enchant_slot(Item& item, Random& rng) {
    std::string before = item.rolls.empty() ? "（空的附魔位）" : roll_text(item.rolls[0]);
    std::vector<const Affix*> pool = enchant_pool(item, -1);
    if (pool.empty())
        return {before, before};
    const Affix* affix = _pick_affix(pool, rng);
    item.rolls = {{affix->id, roll_values(*affix, item.ilvl, rng)}};
    item.later.erase("rolls"_id);
    item.enchant_count++;
    refresh(item);
    return {before, roll_text(item.rolls[0])};
}

std::vector<EnchantChance> Items::enchant_preview(const Item& item, int index) {
    struct Group {
        Id group;
        std::vector<Mod> gives;  // `min` and `max` are the lowest and the highest value that its affixes can give
        int weight;
    };
    std::vector<Group> groups;
    int total = 0;
    for (const Affix* affix : enchant_pool(item, index)) {
        std::vector<Mod> gives = affix->mods;
        for (Mod& mod : gives)
            mod.min = fixed_value(mod.unit, mod.min, item.ilvl), mod.max = fixed_value(mod.unit, mod.max, item.ilvl);
        total += affix->weight;
        auto same =
            std::find_if(groups.begin(), groups.end(), [&](const Group& other) { return other.group == affix->group; });
        if (same == groups.end()) {
            groups.push_back({affix->group, gives, affix->weight});
            continue;
        }
        same->weight += affix->weight;
        for (size_t i = 0; i < std::min(gives.size(), same->gives.size()); i++) {
            same->gives[i].min = std::min(same->gives[i].min, gives[i].min);
            same->gives[i].max = std::max(same->gives[i].max, gives[i].max);
        }
    }
    std::vector<EnchantChance> chances;
    for (const Group& group : groups) {
        std::vector<std::string> lines;
        for (const Mod& mod : group.gives)
            lines.push_back(mod.min == mod.max ? stat_text(mod.stat, mod.min)
                                               : text::format(text::replace(stat_info(mod.stat).format, "%d", "%d～%d"),
                                                              {mod.min, mod.max}));
        chances.push_back({text::join(lines, "，"), double(group.weight) / std::max(total, 1)});
    }
    std::stable_sort(chances.begin(), chances.end(),
                     [](const EnchantChance& a, const EnchantChance& b) { return a.chance > b.chance; });
    return chances;
}

int Items::enchant_cost(const Item& item, int base_cost) {
    return int(std::round(base_cost * std::min(std::pow(ENCHANT_GROW, item.enchant_count), ENCHANT_CAP)));
}

// --- upgrading materials

RuneRecipe Items::rune_recipe(Id rune) {
    List runes = table("runes"_id).list();
    for (int i = runes.size() - 2; i >= 0; i--)
        if (runes.get(i).dict().id("id"_id) == rune) {
            int target = i + 1;
            RuneRecipe recipe{.target = runes.get(target).dict().id("id"_id)};
            if (target >= 4)
                recipe.gem_grade = 1;
            if (target >= 7) {
                recipe.gem_grade = 3;
                recipe.legend = true;
            }
            return recipe;
        }
    return {};
}

Id Items::gem_next(Id gem) {
    std::string id = gem.text();
    if (id.empty() || id.back() < '1' || id.back() >= '3')
        return {};
    id.back()++;
    return id;
}

// --- salvaging and selling

void Items::salvage(const ItemList& items, int times) {
    for (const ItemRef& item : items) {
        bag_erase(item);
        add_material(salvage_result(*item), times);
    }
}

Id Items::salvage_result(const Item& item) {
    if (item.q <= 1)
        return "ess_magic"_id;
    return item.q == 2 ? "ess_rare"_id : "ess_legend"_id;
}

int Items::sell_price(const Item& item) { return Progression::price(SELL_UNITS[std::clamp(item.q, 0, 4)], item.ilvl); }
