#pragma once
#include "engine/values/value.h"
#include "game/items/items.h"

// The demon hunter's bound weapon. It never leaves its slot. The hero feeds it items that he doesn't need, so
// it gains levels, and with them affixes. When a hero is loaded, it is made anew from its level and experience.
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
        int level = 0;  // 0: nothing left to unlock
        Id stat;
    };

    // Functions without a record use the current hero's.
    static Dict data();
    static Dict data(Dict record);
    static int level(Dict record);
    static int level();
    static int cur_exp();
    static int need(int level) { return 20 + 10 * level; }
    static int cap(Dict record);  // its highest level at present: the hero's own
    static int cap();
    static int add_exp(int amount, Dict record);  // returns the levels gained

    static int feed_value(const Item& item);  // experience that an item gives; 0: it can't be fed
    static int appetite();                    // experience that it can take at present; more is lost
    struct Meal {                             // items that are about to be fed
        ItemList items;
        int exp = 0;
        int left = 0;  // items that it could only take later
    };
    static Meal meal(const ItemList& items);  // those of the items that it can take now
    static Fed feed(const ItemList& items);
    static ItemRef make_item(Dict record);
    static std::vector<AffixRoll> rolls_for(int ilvl);
    static Unlock next_unlock(int level);
    static void equip(InventoryState& state, Dict record);
    static bool is_artifact(const Item& item) { return item.artifact; }
};
