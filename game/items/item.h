#pragma once
#include "engine/values/value.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

// An affix of one item, with the values that were rolled: one for each of the affix's `mods`, in their order.
struct AffixRoll {
    Id id;
    std::vector<int> values;
};

// A bonus that an item gives to its wearer: a stat and its final value.
struct StatMod {
    Id stat;
    double value = 0;
};

// The energy that an item gives to a set while it is worn. Each bonus of a set needs a certain amount of energy from
// all worn items together.
struct SetEnergy {
    Id set;
    int energy = 0;
};

// One item of gear. Two `ItemRef`s mean the same item only if they point to the same object; two equal objects are two
// items. The fields in the first half are saved (Items::to_save()). Items::refresh() computes those in the second half
// from them; call it when you have changed a field on which they depend.
struct Item {
    std::string uid;
    Id base_id;
    int q = 0;                     // 0 plain, 1 magic, 2 rare, 3 unique, 4 set piece
    int ilvl = 1;                  // item level; higher levels allow stronger affixes
    int name_seed = 0;             // chooses the name of a rare item
    std::vector<AffixRoll> rolls;  // its affixes; a unique or set piece has at most one here, its enchantment
    int armor_roll = 0;            // armour, without the item's percent bonuses
    std::vector<Id> socket_ids;    // one for each socket; an empty id is an empty socket
    Id unique_id;
    Id set_piece;
    // Only for magic and rare items: index in `rolls` of the affix that was enchanted. The player can't enchant
    // another. -1: none yet.
    int enchant_affix = -1;
    int enchant_count = 0;             // how often it was enchanted since its affixes were last reforged
    bool locked = false;               // true: it can't be sold, salvaged or fed to the artifact
    bool fresh = true;                 // the player hasn't looked at it yet
    int scale_lvl = 0;                 // level to which the alchemist upgraded it; 0: never upgraded
    std::vector<AffixRoll> sub_rolls;  // random affixes that a set piece has besides its fixed bonuses
    Id style_set;                      // second set for which a set piece counts; may be empty
    std::vector<SetEnergy> set_energy;
    std::vector<Id> orange_sets;  // the sets for which a unique counts
    int reforge_n = 0;            // how often `OrangeReforge` rerolled it
    bool artifact = false;        // the demon hunter's bound weapon, see `Artifact`
    // Rolled values of the fixed bonuses of a unique or set piece, in their order. 0 if the bonus isn't rolled, but
    // follows from the item level (`Mod::curve`).
    std::vector<int> special_rolls;
    // Parts of the saved item that this version of the game can't use, for example affixes from a later version.
    // Items::to_save() adds them again.
    Dict later;

    // Computed by Items::refresh().
    Id slot;           // slot of its base; "ring" stands for both "ring1" and "ring2"
    std::string base;  // name of the base item
    bool two_hand = false;
    Id icon;
    std::vector<StatMod> mods;
    std::vector<std::string> base_stats;  // lines of text about damage, speed, armour and so on
    std::vector<std::string> affixes;     // lines of text: one for each of `mods`, then the special effects
    int req = 1;                          // required hero level
    int sockets = 0;
    std::vector<std::string> socketed;  // names of the runes and gems in the sockets
    std::string name;
};
using ItemRef = std::shared_ptr<Item>;
using ItemList = std::vector<ItemRef>;

// The items that a hero or his mercenary wears, by slot. Empty slots aren't listed.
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
    auto begin() const { return _worn.begin(); }  // the elements are pairs of slot and item
    auto end() const { return _worn.end(); }

private:
    std::vector<std::pair<Id, ItemRef>> _worn;
};

// A stack of runes, gems, essences or keys.
struct MaterialStack {
    Id kind;  // "key", "rune", "gem" or "essence"
    Id id;
    std::string name;
    int count = 0;
};
using MaterialList = std::vector<MaterialStack>;
