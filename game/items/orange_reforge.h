#pragma once
#include "game/items/items.h"

// Rolls a unique anew: all its numbers, or one of the sets it counts for. Each time costs double.
class OrangeReforge {
public:
    static constexpr int COST_BASE = 5000;
    static constexpr int COST_CAP = 160000;

    struct SetLine {
        std::string name;
        int energy = 0;
        bool works = true;                                     // for the hero: many are of other classes
    };

    static bool is_orange(const Item& item) { return item.q == 3 && item.unique_id; }
    static int times(const Item& item) { return item.reforge_n; }
    static int cost(const Item& item);
    static bool can_stats(const Item& item);
    static bool can_set(const Item& item);                     // ask before taking the price
    static void reroll_stats(Item& item, Random& rng);
    static void reroll_set(Item& item, Id replaced, Random& rng);      // an empty id adds one
    static std::vector<SetLine> set_lines(const Item& item);
};
