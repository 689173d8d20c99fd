// The part of `Items` that converts the hero's belongings between their saved form and `InventoryState`.
#include "engine/app/log.h"
#include "engine/values/lists.h"
#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/items/artifact.h"
#include "game/items/item_tables.h"
#include "game/items/loot.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <set>

namespace {

std::unique_ptr<InventoryState> owned;
std::string owner;  // id of the hero to whom `owned` belongs
std::optional<Random> crafting_random;
const char* const BAG_KEYS[Items::BAG_COUNT] = {"backpack", "backpack2", "backpack3"};

// The keys that this version of the game knows, in the records of the inventory, of the chest and of an item. Other
// keys come from a later version. They are saved again unchanged.
const std::vector<Id> INVENTORY = {"equipped", "backpack", "backpack2", "backpack3", "materials"};
const std::vector<Id> STASH = {"pages", "items", "materials"};
const std::vector<Id> ITEM = {"uid",           "base_id",       "q",          "ilvl",        "name_seed",
                              "rolls",         "armor_roll",    "socket_ids", "unique_id",   "set_piece",
                              "enchant_affix", "enchant_count", "locked",     "new",         "scale_lvl",
                              "sub_rolls",     "style_set",     "set_energy", "orange_sets", "reforge_n",
                              "artifact",      "special_rolls"};

const Dict& hero() { return SaveManager::get().current; }

// Returns the entries of `saved` whose keys aren't in `known`.
Dict unknown_entries(const std::vector<Id>& known, const Dict& saved) {
    Dict rest;
    for (auto& [key, value] : saved)
        if (std::find(known.begin(), known.end(), key) == known.end())
            rest.set(key, value);
    return rest;
}

// --- converting items to values and back

List save_rolls(const std::vector<AffixRoll>& rolls) {
    List list;
    for (const AffixRoll& roll : rolls) {
        List values;
        for (int value : roll.values)
            values.add(value);
        list.add(Dict{{"id", roll.id}, {"values", values}});
    }
    return list;
}

List save_items(const ItemList& items, const List& later) {
    List list;
    for (const ItemRef& item : items)
        list.add(Items::to_save(*item));
    for (const Value& item : later)
        list.add(item);
    return list;
}

// `later` has the worn items that this version doesn't know. If another item is now worn in the same slot, the unknown
// item is saved in `bag`.
Dict save_worn(const Equipment& worn, const Dict& later, List& bag) {
    Dict saved;
    for (auto& [slot, item] : worn)
        saved.set(slot, Items::to_save(*item));
    for (auto& [slot, item] : later)
        saved.has(slot) ? bag.add(item) : saved.set(slot, item);
    return saved;
}

Dict save_materials(const MaterialList& materials, const Dict& later) {
    Dict saved;
    for (const MaterialStack& stack : materials)
        if (stack.count > 0)
            saved.set(stack.id, stack.count);
    saved.merge(later);
    return saved;
}

// Reads affixes. Values from old or edited saves are limited to twice the highest value that can be rolled. Affixes
// that this version doesn't know are put into `later`, so the indices of the others can change. If `chosen` points to
// an index, that index is corrected; it becomes -1 if its affix is unknown.
std::vector<AffixRoll> load_rolls(const Value& saved, int ilvl, List& later, int* chosen = nullptr) {
    std::vector<AffixRoll> rolls;
    int place = chosen ? std::exchange(*chosen, -1) : -1, at = 0;
    for (const Value& value : saved.list()) {
        Dict entry = value.dict();
        const Affix& affix = Items::affix(entry.id("id"_id));
        bool is_chosen = at++ == place;
        if (!affix.id) {
            if (entry.id("id"_id))
                later.add(value);
            continue;
        }
        if (is_chosen)
            *chosen = int(rolls.size());
        AffixRoll roll{affix.id, {}};
        List values = entry.list("values"_id);
        for (size_t i = 0; i < affix.mods.size(); i++) {
            const Mod& mod = affix.mods[i];
            double unit = mod.unit ? Progression::unit(mod.unit, ilvl) : 1;
            // Rolled values are at least 1. `least` is what a 1 from level 1 becomes when the item is upgraded.
            double least = mod.unit ? unit / Progression::unit(mod.unit, 1) : 1;
            roll.values.push_back(
                std::clamp(values.get(int(i)).whole(), 0, int(std::ceil(std::max(mod.max * unit, least) * 2))));
        }
        rolls.push_back(std::move(roll));
    }
    return rolls;
}

std::vector<Id> load_ids(const Value& saved, size_t most) {
    std::vector<Id> ids;
    for (const Value& value : saved.list())
        if (ids.size() < most)
            ids.push_back(value.id());
    return ids;
}

std::vector<Id> load_sets(const Value& saved, List& later) {
    std::vector<Id> sets = load_ids(saved, 8);
    std::erase_if(sets, [&later](Id id) {
        bool unknown = Items::set(id).empty();
        if (unknown && id)
            later.add(id);
        return unknown;
    });
    return sets;
}

// Gives the item another base, with average armour and without sockets.
void rebase(Item& item, Id base_id) {
    item.base_id = base_id;
    item.armor_roll = int(std::round(Items::armor_value(Items::base(base_id), item.ilvl)));
    item.socket_ids.clear();
}

ItemList load_items(const Value& saved, List& later) {
    ItemList items;
    for (const Value& value : saved.list()) {
        if (ItemRef item = Items::from_save(value.dict()))
            items.push_back(item);
        else if (value.dict().id("base_id"_id))
            later.add(value);
    }
    return items;
}

MaterialList load_materials(const Value& saved, Dict& later) {
    MaterialList materials;
    for (auto& [id, count] : saved.dict()) {
        if (count.whole() <= 0)
            continue;
        if (Items::material_def(id).empty())
            later.set(id, count);
        else
            Items::add_material(id, count.whole(), materials);
    }
    return materials;
}

// Whether a hero of that class may wear the item in that slot.
bool can_wear_in(const Item& item, Id slot, Id cls) {
    if (!cls)
        return Items::fits(item, slot);
    if (!Items::usable_by(item, cls))
        return false;
    Id own = Items::equip_slot(item, cls);
    return own == slot || (Items::fits(item, slot) && own == item.slot);
}

void load(InventoryState& state) {
    Dict record = hero();
    Dict inventory = record.dict("inventory"_id);
    if (inventory.empty() && !record.empty())
        inventory = Items::starter_inventory();
    Id cls = record.empty() ? Id() : ClassDefs::id_of();
    InventoryState::Later& later = state.later;
    auto read = [](const Value& saved, Id slot, Dict& later) {
        ItemRef item = Items::from_save(saved.dict());
        if (!item && saved.dict().id("base_id"_id))
            later.set(slot, saved);
        return item;
    };
    for (auto& [slot, saved] : inventory.dict("equipped"_id)) {
        ItemRef item = read(saved, slot, later.worn);
        if (!item || item->artifact)
            continue;  // the artifact is created below
        if (can_wear_in(*item, slot, cls))
            state.equipped.set(slot, item);
        else
            state.bags[0].push_back(item);
    }
    for (auto& [slot, saved] : record.dict("merc"_id).dict("equipped"_id))
        if (ItemRef item = read(saved, slot, later.merc)) {
            if (Items::fits(*item, slot))
                state.merc.set(slot, item);
            else
                state.bags[0].push_back(item);
        }
    for (int i = 0; i < Items::BAG_COUNT; i++)
        for (ItemRef& item : load_items(inventory[BAG_KEYS[i]], later.bags[size_t(i)]))
            state.bags[size_t(i)].push_back(std::move(item));
    state.materials = load_materials(inventory["materials"_id], later.materials);
    later.inventory = unknown_entries(INVENTORY, inventory);

    Dict stash = SaveManager::get().profile.dict("stash"_id);
    for (const Value& page : stash.list("pages"_id))
        state.stash.push_back(load_items(page, later.stash.emplace_back()));
    state.stash.resize(std::max(state.stash.size(), size_t(Items::STASH_START_PAGES)));
    state.stash_mats = load_materials(stash["materials"_id], later.stash_mats);
    later.chest = unknown_entries(STASH, stash);
    if (cls == "demon"_id)
        Artifact::equip(state, record);
}

}  // namespace

// --- the state

InventoryState& Items::state() {
    if (!owned || owner != hero().text("id"_id)) {
        owned = std::make_unique<InventoryState>();
        owner = hero().text("id"_id);
        if (tables_ok())
            load(*owned);
        else
            owned->stash.resize(
                STASH_START_PAGES);  // everything is empty for now; write_back() doesn't change the save
    }
    return *owned;
}

Random& Items::rng() { return crafting_random ? *crafting_random : crafting_random.emplace(); }

void Items::reset() {
    owned.reset();
    owner.clear();
    crafting_random.reset();
}

void Items::write_back() {
    Dict record = hero();
    if (!owned || record.empty() || owner != record.text("id"_id))
        return;
    if (!tables_ok())
        return Log::error("item tables are damaged: the hero's items stay as they were saved");
    const InventoryState::Later& later = owned->later;
    List bags[BAG_COUNT];
    for (size_t i = 0; i < BAG_COUNT; i++)
        bags[i] = save_items(owned->bags[i], later.bags[i]);
    Dict inventory{{"equipped", save_worn(owned->equipped, later.worn, bags[0])}};
    if (record.has("merc"_id))
        record.open_dict("merc"_id).set("equipped"_id, save_worn(owned->merc, later.merc, bags[0]));
    for (int i = 0; i < BAG_COUNT; i++)
        inventory.set(BAG_KEYS[i], bags[i]);
    inventory.set("materials"_id, save_materials(owned->materials, later.materials));
    inventory.merge(later.inventory);
    record.set("inventory"_id, inventory);
    List pages;
    for (size_t i = 0; i < owned->stash.size(); i++)
        pages.add(save_items(owned->stash[i], i < later.stash.size() ? later.stash[i] : List()));
    Dict stash{{"pages", pages}, {"materials", save_materials(owned->stash_mats, later.stash_mats)}};
    stash.merge(later.chest);
    SaveManager::get().profile.set("stash"_id, stash);
}

Dict Items::starter_inventory(Id cls) {
    Dict equipped;
    for (auto& [slot, base_id] : ClassDefs::starter(cls)) {
        ItemRef item = make(base_id, 0, 1, rng());
        item->fresh = false;
        item->socket_ids.clear();
        equipped.set(slot, to_save(*item));
    }
    return {{"equipped", equipped}, {"backpack", List()}, {"backpack2", List()}, {"materials", Dict()}};
}

Dict Items::to_save(const Item& item) {
    Dict saved{
        {"uid", item.uid},
        {"base_id", item.base_id},
        {"q", item.q},
        {"ilvl", item.ilvl},
        {"name_seed", item.name_seed},
        {"rolls", save_rolls(item.rolls)},
        {"armor_roll", item.armor_roll},
        {"socket_ids", list_of(item.socket_ids)},
        {"unique_id", item.unique_id},
        {"set_piece", item.set_piece},
        {"enchant_affix", item.enchant_affix},
        {"enchant_count", item.enchant_count},
        {"locked", item.locked},
        {"new", item.fresh},
    };
    if (item.scale_lvl)
        saved.set("scale_lvl"_id, item.scale_lvl);
    if (item.set_piece) {
        saved.set("sub_rolls"_id, save_rolls(item.sub_rolls));
        saved.set("style_set"_id, item.style_set);
    }
    if (!item.set_energy.empty()) {
        Dict energy;
        for (const SetEnergy& given : item.set_energy)
            energy.set(given.set, given.energy);
        saved.set("set_energy"_id, energy);
    }
    if (item.unique_id)
        saved.set("orange_sets"_id, list_of(item.orange_sets));
    if (item.reforge_n)
        saved.set("reforge_n"_id, item.reforge_n);
    if (item.artifact)
        saved.set("artifact"_id, true);
    if (!item.special_rolls.empty() && !item.later.has("special_rolls"_id)) {
        List values;
        for (int value : item.special_rolls)
            values.add(value);
        saved.set("special_rolls"_id, values);
    }
    for (auto& [key, value] : item.later) {
        if (value.is_list() && saved.get(key).is_list())
            for (const Value& one : value.list())
                saved.open_list(key).add(one);
        else if (value.is_dict() && saved.get(key).is_dict())
            saved.open_dict(key).merge(value.dict());
        else
            saved.set(key, value);
    }
    return saved;
}

ItemRef Items::from_save(const Dict& saved) {
    ItemRef loaded = std::make_shared<Item>();
    Item& item = *loaded;
    item.later = unknown_entries(ITEM, saved);
    auto keep = [&item](Id key, const Value& later) {
        if (later.is_list() ? !later.list().empty() : !later.dict().empty())
            item.later.set(key, later);
    };
    List later_rolls, later_sub, later_sets;
    item.uid = saved.text("uid"_id);
    item.base_id = saved.id("base_id"_id);
    item.q = std::clamp(saved.whole("q"_id), 0, 4);
    item.ilvl = std::clamp(saved.whole("ilvl"_id, 1), 1, Loot::ILVL_MAX);
    item.name_seed = std::clamp(saved.whole("name_seed"_id), 0, 99999);
    item.enchant_affix = saved.whole("enchant_affix"_id, -1);
    item.rolls = load_rolls(saved["rolls"_id], item.ilvl, later_rolls, &item.enchant_affix);
    keep("rolls"_id, later_rolls);
    item.armor_roll = std::max(saved.whole("armor_roll"_id), 0);
    item.socket_ids = load_ids(saved["socket_ids"_id], 6);
    item.unique_id = saved.id("unique_id"_id);
    item.set_piece = saved.id("set_piece"_id);
    item.enchant_count = std::max(saved.whole("enchant_count"_id), 0);
    item.locked = saved.flag("locked"_id);
    item.fresh = saved.flag("new"_id);
    item.scale_lvl = std::clamp(saved.whole("scale_lvl"_id), 0, Progression::MAX_LEVEL);
    item.reforge_n = std::max(saved.whole("reforge_n"_id), 0);
    item.artifact = saved.flag("artifact"_id);

    // In older saves, the base of some uniques and set pieces is for another slot.
    if (item.set_piece == "s_dance_blade"_id)
        item.set_piece = "s_dance_helm";
    const Dict& special = special_of(item);
    Id special_base = special.id("base"_id);
    if (special_base && base(special_base).id("slot"_id) != base(item.base_id).id("slot"_id)) {
        if (item.set_piece)
            rebase(item, special_base);
        else if (special.flag("grid"_id))
            rebase(item, grid_base(special_base, item.ilvl));
    }
    const Dict& base = Items::base(item.base_id);
    // An item that this version doesn't know isn't loaded: it would look like a plain one, and the player might sell
    // it. The callers keep `saved` for a later version.
    if (base.empty() || ((item.unique_id || item.set_piece) && special.empty()))
        return nullptr;
    item.armor_roll = std::min(item.armor_roll, int(std::ceil(armor_value(base, item.ilvl, 1) * 2)));

    std::vector<Mod> mods = Items::mods(special);
    List rolled = saved.list("special_rolls"_id);
    // If there are more saved values than bonuses, a bonus was removed from the table, or a later version has added
    // one. We can't tell which value belongs to which bonus, so each bonus gets the middle of its range.
    bool counts_differ = rolled.size() > int(mods.size());
    if (counts_differ)
        keep("special_rolls"_id, rolled);
    for (size_t i = 0; i < mods.size() && int(i) < rolled.size(); i++)
        item.special_rolls.push_back(counts_differ ? int(mods[i].min + mods[i].max) / 2
                                                   : std::clamp(rolled.get(int(i)).whole(), 0, int(mods[i].max) * 2));
    if (item.set_piece) {
        item.style_set = saved.has("style_set"_id) ? saved.id("style_set"_id) : special.id("old_style"_id);
        if (set(item.style_set).empty()) {
            if (item.style_set)
                item.later.set("style_set"_id, item.style_set);
            item.style_set = {};
        }
        if (saved.has("sub_rolls"_id)) {
            item.sub_rolls = load_rolls(saved["sub_rolls"_id], item.ilvl, later_sub);
            keep("sub_rolls"_id, later_sub);
        } else if (item.q == 4) {
            Random seeded(hash_text(item.uid + "sub"));
            roll_sub(item, seeded);
        }
    }
    if (item.unique_id) {
        if (saved.has("orange_sets"_id))
            item.orange_sets = load_sets(saved["orange_sets"_id], later_sets);
        else if (Id one = special.id("set"_id))
            item.orange_sets = {one};
        keep("orange_sets"_id, later_sets);
    }

    // If the energy for a set isn't saved, it is rolled with a seed made from `uid`, so it is the same at each loading.
    Dict energy = saved.dict("set_energy"_id);
    Random seeded(hash_text(item.uid + "energy"));
    roll_energy(item, seeded);
    for (SetEnergy& given : item.set_energy)
        if (energy.has(given.set))
            given.energy = std::clamp(energy.whole(given.set), 0, ENERGY_MAX);
    Dict later_energy;
    for (auto& [set, given] : energy)
        if (Items::set(set).empty())
            later_energy.set(set, given);
    keep("set_energy"_id, later_energy);
    refresh(item);
    return loaded;
}

int Items::set_energy(Id set) { return owned ? set_energy_on(set, owned->equipped) : 0; }
int Items::set_count(Id set) { return owned ? set_count_on(set, owned->equipped) : 0; }
