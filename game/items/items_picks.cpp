#include "engine/values/lists.h"
#include "game/defs/class_defs.h"
#include "game/items/item_tables.h"

#include <algorithm>

// The part of `Items` that chooses bases, uniques and set pieces for new items. Items for other classes are usually
// rarer than those for the hero's class, but possible: the player can put them into the shared chest for another hero.
// Set pieces that neither the hero nor the chest has are more likely than others for the same class.

namespace {

// If there are candidates for the hero's class, those for other classes together have at most this chance.
constexpr double OTHER_SHARE = 0.25;
// Chance that a base for the hero's class is a weapon, if pick_base() is called without a slot. Without this constant,
// classes with more kinds of weapons would find more weapons.
constexpr double WEAPON_SHARE = 0.3;
constexpr double MISSING_WEIGHT = 3;  // weight of a set piece that owned_pieces() doesn't contain; others have 1

struct Candidate {
    double weight = 1;
    bool for_others = false;  // true: it is for other classes than the hero's
};

// Chooses a candidate at random and returns its index, or -1 if there are none. If some are for the hero's
// class, those for other classes get at most OTHER_SHARE of the total weight.
int draw(std::vector<Candidate>& candidates, Random& rng) {
    double own = 0, others = 0;
    for (const Candidate& c : candidates)
        (c.for_others ? others : own) += c.weight;
    double max_others = own * OTHER_SHARE / (1 - OTHER_SHARE);
    double others_factor = own > 0 && others > max_others ? max_others / others : 1;
    double left = rng.real() * (own + others * others_factor);
    int last = -1;
    for (size_t i = 0; i < candidates.size(); i++) {
        double weight = candidates[i].weight * (candidates[i].for_others ? others_factor : 1);
        if (weight <= 0)
            continue;
        last = int(i);
        left -= weight;
        if (left < 0)
            break;
    }
    return last;
}

bool in_slot(Id base_slot, Id wanted) {
    return wanted.empty() || base_slot == wanted ||
           (base_slot == "ring"_id && (wanted == "ring1"_id || wanted == "ring2"_id));
}

std::vector<Id> owned_pieces() {
    InventoryState& state = Items::state();
    std::vector<Id> owned;
    auto note = [&](const ItemRef& item) {
        if (item->set_piece)
            owned.push_back(item->set_piece);
    };
    for (const Equipment* worn : {&state.equipped, &state.merc})
        for (auto& [slot, item] : *worn)
            note(item);
    for (const ItemList& bag : state.bags)
        std::for_each(bag.begin(), bag.end(), note);
    for (const ItemList& page : state.stash)
        std::for_each(page.begin(), page.end(), note);
    return owned;
}

}  // namespace

int Items::weapon_group(const Dict& base, Id cls) {
    List tags = base.list("tags"_id);
    if (tags.has("shield"_id))
        return ClassDefs::def(cls).both_hands ? 2 : 0;
    if (!tags.has("weapon"_id) && !tags.has("caster"_id))
        return 0;
    const std::vector<Id>& own = ClassDefs::weapons(cls);
    return std::any_of(own.begin(), own.end(), [&](Id kind) { return tags.has(kind); }) ? 1 : 2;
}

Id Items::pick_base(int ilvl, Random& rng, Id slot, bool white) {
    Id cls = ClassDefs::id_of();
    std::vector<const ItemTables::BaseRow*> rows;
    std::vector<Candidate> candidates;
    rows.reserve(ItemTables::get().bases.size());
    candidates.reserve(rows.capacity());
    for (const ItemTables::BaseRow& row : ItemTables::get().bases)
        if (row.qlvl <= std::max(ilvl, 1) && in_slot(row.slot, slot) && !(white && row.no_white)) {
            rows.push_back(&row);
            candidates.push_back({row.qlvl + 3.0, !contains(row.classes, cls)});
        }
    // No weapon is made for the demon hunter, so all candidates can be for other classes. Then those that the hero can
    // wear count as his.
    if (std::ranges::all_of(candidates, &Candidate::for_others))
        for (size_t i = 0; i < rows.size(); i++) {
            Item one;
            one.base_id = rows[i]->id;
            candidates[i].for_others = !usable_by(one, cls);
        }
    double arms = 0, rest = 0;
    for (size_t i = 0; i < rows.size(); i++)
        if (!candidates[i].for_others)
            (rows[i]->slot == "weapon"_id ? arms : rest) += candidates[i].weight;
    if (arms > 0 && rest > 0)
        for (size_t i = 0; i < rows.size(); i++)
            if (!candidates[i].for_others && rows[i]->slot == "weapon"_id)
                candidates[i].weight *= rest / arms * WEAPON_SHARE / (1 - WEAPON_SHARE);
    int drawn = draw(candidates, rng);
    return drawn < 0 ? Id() : rows[size_t(drawn)]->id;
}

std::vector<SpecialPick> Items::special_pool(int quality, int ilvl, Id slot) {
    std::vector<SpecialPick> pool;
    for (const ItemTables::Special& special : ItemTables::get().specials)
        if (special.quality == quality && special.req_level <= ilvl + 3 && in_slot(special.slot, slot))
            pool.push_back(special.pick);
    return pool;
}

SpecialPick Items::pick_special(int quality, int ilvl, Random& rng, Id slot, const std::vector<Id>& avoid) {
    Id cls = ClassDefs::id_of();
    std::vector<Id> owned;
    if (quality == 4)
        owned = owned_pieces();
    for (bool avoiding : {true, false}) {
        std::vector<const ItemTables::Special*> pool;
        std::vector<Candidate> candidates;
        pool.reserve(ItemTables::get().specials.size());
        candidates.reserve(pool.capacity());
        for (const ItemTables::Special& special : ItemTables::get().specials) {
            if (special.quality != quality || special.req_level > ilvl + 3 || !in_slot(special.slot, slot))
                continue;
            Id id = quality == 3 ? special.pick.unique_id : special.pick.set_piece;
            if (avoiding && contains(avoid, id))
                continue;
            pool.push_back(&special);
            candidates.push_back(
                {quality == 4 && !contains(owned, id) ? MISSING_WEIGHT : 1, !contains(special.classes, cls)});
        }
        if (int drawn = draw(candidates, rng); drawn >= 0)
            return pool[size_t(drawn)]->pick;
    }
    return {};
}
