#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/items/item.h"

#include <array>
#include <vector>

// A single drop.
struct DropEntry {
    enum Type { GOLD, POTION, ITEM, MATERIAL };
    Type type = GOLD;
    int amount = 0;  // of gold
    ItemRef item;
    Id id;              // of the material
    bool gift = false;  // already belongs to the hero, so the item filter never hides it
};
using Drops = std::vector<DropEntry>;

// Rolls the loot of kills, chests and gambles, from the tables in data/items/loot.json. The hero's record
// stores what bosses have given. So a boss gives all its uniques and set pieces before one repeats, and after
// some bosses without any, one drops for sure.
class Loot {
public:
    static constexpr int ILVL_MAX = 75;

    // `boss_save` is the hero's record, which is only needed for bosses. An unknown table gives nothing.
    static Drops roll(Id table, int level, double magic_find, Random& rng, const Dict& boss_save = {});
    static int drop_ilvl(int level, Random& rng);
    // Chances by quality, from 0 (plain) to 4 (set piece). Their sum is 1.
    using Odds = std::array<double, 5>;
    // `drop`: the difficulty tier raises the chances.
    static Odds odds(int ilvl, Id quality_table, double magic_find = 0, Id slot = {}, bool drop = false);
    static int roll_quality(int ilvl, Id quality_table, double magic_find, Random& rng, Id slot = {},
                            bool drop = false);
    // Returns null if no base fits.
    static ItemRef make_item(int ilvl, Id quality_table, double magic_find, Random& rng, int min_quality = 0,
                             Id slot = {}, bool drop = false);

    static ItemRef unique(Id unique, Random& rng);  // at the hero's level; null if it doesn't exist

    // Call it after a boss's drops are rolled. Counts the bosses that gave no unique, and those that gave no set piece.
    // When a count is high enough, adds such an item to `drops` and starts again.
    static void boss_pity(Drops& drops, int level, Random& rng, Dict boss_save);
    // Raises the counts of boss_pity() by one without a kill. Returns the items that are due now.
    static Drops pity_bump(int level, Random& rng, Dict boss_save);

    // Factor on the chance of a unique (quality 3) or set piece (4). The fewer of them can drop, the smaller it is.
    static double pool_factor(int quality, int ilvl, Id slot = {});
};
