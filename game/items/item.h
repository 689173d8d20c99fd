#pragma once
#include "engine/values/value.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

// One rolled affix: a value for each of the affix's bonuses, in their order.
struct AffixRoll {
    Id id;
    std::vector<int> values;
};

// A stat bonus with its final value for the wearer.
struct StatMod {
    Id stat;
    double value = 0;
};

// Energy that an item gives to a set. The bonuses of a set depend on the total energy of the worn items.
struct SetEnergy {
    Id set;
    int energy = 0;
};

// One item. Items are shared, and their address is their identity: two that look alike are still two. Only
// the first half of the fields is saved (Items::to_save()). Items::refresh() computes the second half; call
// it after every change.
struct Item {
    std::string uid;
    Id base_id;
    int q = 0;  // 0 plain, 1 magic, 2 rare, 3 unique, 4 set piece
    int ilvl = 1;
    int name_seed = 0;             // picks the name of a rare item
    std::vector<AffixRoll> rolls;  // on a unique or set piece: its one enchantment, if any
    int armor_roll = 0;            // armour, before percent bonuses
    std::vector<Id> socket_ids;    // one for each socket; an empty id is an empty socket
    Id unique_id;
    Id set_piece;
    int enchant_affix = -1;  // index of the only roll that can be enchanted again; -1: not chosen yet
    int enchant_count = 0;
    bool locked = false;
    bool fresh = true;                 // the player hasn't looked at it yet
    int scale_lvl = 0;                 // level to which it was upgraded; 0: never
    std::vector<AffixRoll> sub_rolls;  // a set piece's own extra affixes
    Id style_set;                      // another set for which a set piece counts
    std::vector<SetEnergy> set_energy;
    std::vector<Id> orange_sets;  // the sets for which a unique counts
    int reforge_n = 0;
    bool artifact = false;  // the demon hunter's bound weapon, see `Artifact`
    // Rolled bonuses of a unique or set piece; 0 where the value follows the level.
    std::vector<int> special_rolls;
    Dict later;  // data that only a later version of the game can read, as it was saved

    // Computed by Items::refresh().
    Id slot;           // "ring" for both ring slots
    std::string base;  // name of the base item
    bool two_hand = false;
    Id icon;
    std::vector<StatMod> mods;
    std::vector<std::string> base_stats;  // lines: damage, speed, armour
    std::vector<std::string> affixes;     // lines: one for each entry of `mods`, then the special effects
    int req = 1;                          // required hero level
    int sockets = 0;
    std::vector<std::string> socketed;  // names of the runes and gems in the sockets
    std::string name;
};
using ItemRef = std::shared_ptr<Item>;
using ItemList = std::vector<ItemRef>;

// Worn items by slot. Empty slots aren't listed.
class Equipment {
public:
    ItemRef get(Id slot) const {
        for (auto& [worn_at, item] : _worn)
            if (worn_at == slot)
                return item;
        return nullptr;
    }
    void set(Id slot, ItemRef item) {  // null empties the slot
        for (size_t i = 0; i < _worn.size(); i++)
            if (_worn[i].first == slot) {
                if (item)
                    _worn[i].second = std::move(item);
                else
                    _worn.erase(_worn.begin() + long(i));
                return;
            }
        if (item)
            _worn.emplace_back(slot, std::move(item));
    }
    ItemRef take(Id slot) {
        ItemRef item = get(slot);
        set(slot, nullptr);
        return item;
    }
    bool has(Id slot) const { return get(slot) != nullptr; }
    bool empty() const { return _worn.empty(); }
    void clear() { _worn.clear(); }
    auto begin() const { return _worn.begin(); }  // pairs of slot and item
    auto end() const { return _worn.end(); }

private:
    std::vector<std::pair<Id, ItemRef>> _worn;
};

// A stack of runes, gems, essences or keys.
struct MaterialStack {
    Id kind;  // "key", "rune", "gem" or "essence"; also names the icon if `id` has none
    Id id;
    std::string name;
    int count = 0;
};
using MaterialList = std::vector<MaterialStack>;
