#pragma once
#include "game/items/items.h"

// Rerolls a unique: either its values, or one of the sets for which it counts. Each reroll of the same item costs twice
// as much as the one before, up to a limit. ("Orange" is the colour in which names of uniques are shown.)
class OrangeReforge {
public:
    static constexpr int COST_BASE = 5000;
    static constexpr int COST_CAP = 160000;

    struct SetLine {
        std::string name;
        int energy = 0;
        bool works = true;  // false if the hero's class can't use the set
    };

    static bool is_orange(const Item& item) { return item.q == 3 && item.unique_id; }
    static int times(const Item& item) { return item.reforge_n; }
    static int cost(const Item& item);
    // Whether reroll_stats() and reroll_set() are possible for the item.
    static bool can_stats(const Item& item);
    static bool can_set(const Item& item);
    static void reroll_stats(Item& item, Random& rng);
    // Replaces this set with another. If `replaced` is empty, adds a set instead.
    static void reroll_set(Item& item, Id replaced, Random& rng);
    static std::vector<SetLine> set_lines(const Item& item);
};
