#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/items/item.h"

#include <array>
#include <vector>

// One thing that drops.
struct DropEntry {
    enum Type { GOLD, POTION, ITEM, MATERIAL };
    Type type = GOLD;
    int amount = 0;        // of gold
    ItemRef item;
    Id id;                 // of the material
    bool gift = false;     // it is his already: the item filter never hides it
};
using Drops = std::vector<DropEntry>;

// Decides what a kill, a chest or a gamble yields, from the tables in data/items/loot.json. A boss
// remembers in the hero's record what it gave, so that it gives all it has before it repeats, and
// a run of bosses without a set piece or unique ends in one.
class Loot {
public:
    static constexpr int ILVL_MAX = 75;

    // The hero's record goes along for bosses only. A table that doesn't exist yields nothing.
    static Drops roll(Id table, int level, double magic_find, Random& rng, const Dict& boss_save = {});
    static int drop_ilvl(int level, Random& rng);
    // From 0, plain, to 4, a set piece; they make 1.
    using Odds = std::array<double, 5>;
    // `drop` lets the difficulty raise the chances.
    static Odds odds(int ilvl, Id quality_table, double magic_find = 0, Id slot = {}, bool drop = false);
    static int roll_quality(int ilvl, Id quality_table, double magic_find, Random& rng, Id slot = {}, bool drop = false);
    // None when no base fits.
    static ItemRef make_item(int ilvl, Id quality_table, double magic_find, Random& rng, int min_quality = 0,
                             Id slot = {}, bool drop = false);

    static ItemRef unique(Id unique, Random& rng);             // for the hero as he is; none when it doesn't exist

    static void boss_pity(Drops& drops, int level, Random& rng, Dict boss_save);   // after a boss's drops are rolled
    static Drops pity_bump(int level, Random& rng, Dict boss_save);                // one step nearer, without a kill

    static double pool_factor(int quality, int ilvl, Id slot = {});
};
