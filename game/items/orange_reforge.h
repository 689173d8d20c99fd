#pragma once
#include "game/items/items.h"

// Rerolls a unique item, which players call orange: all its values, or one of the sets for which it counts. The price
// doubles each time.
class OrangeReforge {
public:
    static constexpr int COST_BASE = 5000;
    static constexpr int COST_CAP = 160000;

    struct SetLine {
        std::string name;
        int energy = 0;
        bool works = true;  // false: the set is for other classes than the hero's
    };

    static bool is_orange(const Item& item) { return item.q == 3 && item.unique_id; }
    static int times(const Item& item) { return item.reforge_n; }
    static int cost(const Item& item);
    static bool can_stats(const Item& item);
    static bool can_set(const Item& item);  // check this before taking the price
    static void reroll_stats(Item& item, Random& rng);
    static void reroll_set(Item& item, Id replaced, Random& rng);  // an empty id adds a set
    static std::vector<SetLine> set_lines(const Item& item);
};
