#pragma once
#include "game/items/loot.h"

// The gambler sells gear unseen: one names its kind, pays, and sees what it is. Now and then one is free.
class Gamble {
public:
    struct Part {
        Id slot;
        std::string name;
        double units = 0;                            // of price, at the hero's level
    };
    static const std::vector<Part> PARTS;
    static constexpr int LEVEL_SPREAD = 2;           // how far an item's level lies from the hero's
    static int part_price(int part);

    static Loot::Odds odds(int part);                // of what the next one turns out to be

    static bool free();                              // the next one costs nothing
    static void give_free();

    struct Won {
        ItemRef item;                                // in the bag; none when it couldn't be
        std::string refused;                         // then this is why, and nothing was taken
    };
    static Won play(int part);
};
