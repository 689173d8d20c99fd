// The part of `Items` about bags, materials and the codex.
#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"

#include <algorithm>

// --- bags

ItemList& Items::bag(int index) { return state().bags[size_t(std::clamp(index, 0, BAG_COUNT - 1))]; }

ItemList Items::bag_items() {
    ItemList all;
    for (const ItemList& bag : state().bags)
        all.insert(all.end(), bag.begin(), bag.end());
    return all;
}

int Items::bag_room() {
    int room = 0;
    for (const ItemList& bag : state().bags)
        room += std::max(BACKPACK_SIZE - int(bag.size()), 0);
    return room;
}

bool Items::bag_add(const ItemRef& item, int preferred) {
    for (int i = 0; i < BAG_COUNT; i++)
        if (ItemList& bag = Items::bag((std::max(preferred, 0) + i) % BAG_COUNT); int(bag.size()) < BACKPACK_SIZE) {
            bag.push_back(item);
            return true;
        }
    return false;
}

int Items::bag_of(const ItemRef& item) {
    for (int i = 0; i < BAG_COUNT; i++)
        if (ItemList& bag = Items::bag(i); std::find(bag.begin(), bag.end(), item) != bag.end())
            return i;
    return -1;
}

void Items::bag_erase(const ItemRef& item) {
    if (int at = bag_of(item); at >= 0)
        std::erase(bag(at), item);
}

void Items::sort_items(ItemList& list) {
    auto order = [](const ItemRef& item) {
        auto at = std::find(SLOTS.begin(), SLOTS.end(), item->slot);
        return at == SLOTS.end() ? -1 : int(at - SLOTS.begin());
    };
    std::stable_sort(list.begin(), list.end(), [&](const ItemRef& a, const ItemRef& b) {
        return std::tuple(-a->q, order(a), -a->ilvl) < std::tuple(-b->q, order(b), -b->ilvl);
    });
}

// --- materials

MaterialStack Items::material(Id id, int count) {
    return {material_kind(id), id, material_def(id).text("name"_id, id.text()), count};
}

int Items::material_count(Id id) {
    for (const MaterialStack& stack : state().materials)
        if (stack.id == id)
            return stack.count;
    return 0;
}

void Items::add_material(Id id, int amount) { add_material(id, amount, state().materials); }

void Items::add_material(Id id, int amount, MaterialList& list) {
    auto after =
        std::lower_bound(list.begin(), list.end(), id, [](const MaterialStack& stack, Id id) { return stack.id < id; });
    if (after != list.end() && after->id == id) {
        after->count = Value(double(after->count) + amount).whole();  // whole() keeps the sum in the range of an int
        if (after->count <= 0)
            list.erase(after);
    } else if (amount > 0) {
        list.insert(after, material(id, amount));
    }
}

// --- the codex, and the best copy of each unique, set piece and runeword

std::string Items::copy_key(const Item& item) {
    if (item.unique_id) {
        std::vector<std::string> sets;
        for (Id set : sets_of(item))
            sets.push_back(set.text());
        std::sort(sets.begin(), sets.end());
        return "u:" + item.unique_id.text() + ":" + text::join(sets, ",");
    }
    if (item.set_piece)
        return "s:" + item.set_piece.text() + ":" + item.style_set.text();
    if (const Dict& word = runeword_of(item); !word.empty())
        return "rw:" + word.text("id"_id) + ":" + item.base_id.text();
    return "";
}

void Items::record_found(const Item& item) {
    Id key = item.unique_id;
    if (!key)
        key = item.set_piece;
    if (!key)
        key = runeword_of(item).id("id"_id);
    if (!key)
        return;
    SaveManager& saves = SaveManager::get();
    if (Dict codex = saves.profile.open_dict("codex"_id); !codex.has(key))
        codex[key] = Dict{{"char", saves.current["name"_id]}, {"date", Clock::date()}};
}

int Items::lock_best_copies() {
    ItemList all;
    for (const Equipment* worn : {&state().equipped, &state().merc})
        for (auto& [slot, item] : *worn)
            all.push_back(item);
    for (const ItemList& bag : state().bags)
        all.insert(all.end(), bag.begin(), bag.end());
    for (const ItemList& page : state().stash)
        all.insert(all.end(), page.begin(), page.end());

    struct Best {
        ItemRef item;
        bool is_locked = false;  // it, or a copy with the same item level, was already locked
    };
    std::vector<std::pair<std::string, Best>> kinds;
    for (const ItemRef& item : all) {
        std::string key = copy_key(*item);
        if (key.empty())
            continue;
        auto kind = std::find_if(kinds.begin(), kinds.end(), [&](auto& other) { return other.first == key; });
        if (kind == kinds.end())
            kinds.push_back({key, {item, item->locked}});
        else if (item->ilvl > kind->second.item->ilvl)
            kind->second = {item, item->locked};
        else if (item->ilvl == kind->second.item->ilvl)
            kind->second.is_locked |= item->locked;
    }
    int locked = 0;
    for (auto& [key, best] : kinds)
        if (!best.is_locked) {
            best.item->locked = true;
            locked++;
        }
    return locked;
}
