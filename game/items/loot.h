#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/items/item.h"

#include <array>
#include <vector>

// One thing that drops: gold, a potion, an item or a material.
struct DropEntry {
    enum Type { GOLD, POTION, ITEM, MATERIAL };
    Type type = GOLD;
    int amount = 0;     // amount of gold
    ItemRef item;       // only for ITEM
    Id id;              // id of the material
    bool gift = false;  // true for a reward: it already belongs to the hero, so the loot filter doesn't hide it
};
using Drops = std::vector<DropEntry>;

// Rolls the loot of enemies, chests and the gambler, from the tables in data/items/loot.json. The uniques and set
// pieces that bosses drop are noted in the hero's record, so that bosses drop the same ones less often. After a number
// of bosses without a unique or without a set piece, boss_pity() adds one.
class Loot {
public:
    static constexpr int ILVL_MAX = 75;

    // Rolls the loot table with this name. `boss_save` is the hero's record; leave it empty except for bosses.
    static Drops roll(Id table, int level, double magic_find, Random& rng, const Dict& boss_save = {});
    static int drop_ilvl(int level, Random& rng);  // a random item level near `level`
    // The chance of each quality (`Item::q`). The sum is 1.
    using Odds = std::array<double, 5>;
    // With `drop`, the chances of the current land's difficulty are used. Gambled items are rolled without it.
    static Odds odds(int ilvl, Id quality_table, double magic_find = 0, Id slot = {}, bool drop = false);
    static int roll_quality(int ilvl, Id quality_table, double magic_find, Random& rng, Id slot = {},
                            bool drop = false);
    // Creates an item of random quality, but at least `min_quality`. If no unique or set piece fits, a rare item takes
    // its place. Returns null if no base fits.
    static ItemRef make_item(int ilvl, Id quality_table, double magic_find, Random& rng, int min_quality = 0,
                             Id slot = {}, bool drop = false);

    // Creates this unique. Its item level is the hero's level, or the unique's "req_level" if that is higher. Returns
    // null if there is no such unique.
    static ItemRef unique(Id unique, Random& rng);

    // Call it with all drops of a killed boss. Counts the bosses in a row that dropped no unique, and those that
    // dropped no set piece. When a count is high enough, adds such an item to `drops` and starts counting again. Bosses
    // of a level at which no such item can drop aren't counted.
    static void boss_pity(Drops& drops, int level, Random& rng, Dict boss_save);
    // Counts one more boss that dropped neither a unique nor a set piece, see boss_pity(). Returns the items that drop
    // because of that, if any.
    static Drops pity_bump(int level, Random& rng, Dict boss_save);

    // Factor on the chance of a unique (quality 3) or set piece (quality 4). It is usually smaller if fewer different
    // ones can drop at this item level.
    static double pool_factor(int quality, int ilvl, Id slot = {});
};
