#pragma once
#include "engine/values/value.h"
#include "game/items/items.h"

// The demon hunter's bound weapon. It never leaves its slot and grows by eating what the hero has
// no use for; its affixes open with its level. The record keeps only level and experience.
class Artifact {
public:
    static constexpr const char* NAME = "晨耀之星";
    static constexpr const char* FORM_NAME = "七恶罪";
    static constexpr const char* ICON = "artifact_morning_star";

    struct Fed {
        int count = 0;
        int exp = 0;
        int levels = 0;
    };
    struct Unlock {
        int level = 0;         // 0: there is no further one
        Id stat;
    };

    // Without a record: the current hero's.
    static Dict data();
    static Dict data(Dict record);
    static int level(Dict record);
    static int level();
    static int cur_exp();
    static int need(int level) { return 20 + 10 * level; }
    static int cap(Dict record);                               // the hero's own level
    static int cap();
    static int add_exp(int amount, Dict record);               // levels gained

    static int feed_value(const Item& item);                   // 0: it won't eat it
    static int appetite();                                     // experience that it can take now; it leaves what would be lost
    struct Meal {
        ItemList items;
        int exp = 0;
        int left = 0;                                          // that it would eat another time
    };
    static Meal meal(const ItemList& items);                   // what of them it would eat now
    static Fed feed(const ItemList& items);
    static ItemRef make_item(Dict record);
    static std::vector<AffixRoll> rolls_for(int ilvl);
    static Unlock next_unlock(int level);
    static void equip(InventoryState& state, Dict record);
    static bool is_artifact(const Item& item) { return item.artifact; }
};
