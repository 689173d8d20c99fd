#pragma once
#include "engine/values/value.h"
#include "game/items/items.h"

// The artifact, the demon hunter's sword. He always wears it in the weapon slot and can't take it off. He feeds it
// other items, which gives it experience, levels and affixes. Whenever the hero is loaded, the item is created anew
// from its saved level and experience.
class Artifact {
public:
    static constexpr const char* NAME = "晨耀之星";
    static constexpr const char* FORM_NAME = "七恶罪";
    static constexpr const char* ICON = "artifact_morning_star";

    // What feed() did: the number of items eaten, their experience, and the levels gained.
    struct FeedResult {
        int count = 0;
        int exp = 0;
        int levels = 0;
    };
    // A stat of the hero that the artifact improves from `level` on.
    struct Unlock {
        int level = 0;  // 0: there is no such stat
        Id stat;
    };

    // `record` is the record of a hero. The overloads without it use the current hero.
    static Dict data();  // the saved level and experience
    static Dict data(Dict record);
    static int level(Dict record);
    static int level();
    static int cur_exp();                                   // experience not yet used for a level
    static int need(int level) { return 20 + 10 * level; }  // experience from this level to the next
    static int cap(Dict record);                            // the artifact's highest possible level: the hero's level
    static int cap();
    static int add_exp(int amount, Dict record);  // returns the levels gained

    static int feed_value(const Item& item);  // experience that the item gives; 0 if it can't be fed
    static int usable_exp();                  // experience that the artifact can still take at the hero's present level
    // What would happen if certain items were fed.
    struct FeedPlan {
        ItemList items;  // the items that would be eaten
        int exp = 0;
        int refused = 0;  // number of items that would remain, because the artifact can't take more experience now
    };
    static FeedPlan plan_feeding(const ItemList& items);
    static FeedResult feed(const ItemList& items);  // feeds the items that plan_feeding() returns
    static ItemRef make_item(Dict record);
    static std::vector<AffixRoll> rolls_for(int ilvl);  // the artifact's affixes at that level
    static Unlock next_unlock(int level);               // the first unlock above that level
    // Puts a new artifact, made from the record, into the weapon slot. Another weapon that is there goes into the first
    // bag.
    static void equip(InventoryState& state, Dict record);
    static bool is_artifact(const Item& item) { return item.artifact; }
};
