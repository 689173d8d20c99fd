#pragma once
#include "game/items/loot.h"

// The gambler, who sells gear unseen: the player chooses only the slot, and the item is random.
class Gamble {
public:
    // A kind of gear that the player can choose.
    struct Part {
        Id slot;
        std::string name;
        double units = 0;  // price in units, see Purse::price()
    };
    static const std::vector<Part> PARTS;
    static constexpr int LEVEL_SPREAD = 2;  // the item level is up to this much above or below the hero's level

    // `part` is an index in PARTS.
    static int part_price(int part);
    static Loot::Odds odds(int part);  // the chance of each quality

    static bool free();       // whether the next item costs nothing
    static void give_free();  // makes one more item free

    struct Won {
        ItemRef item;         // already in the hero's bag; null if he got nothing
        std::string refused;  // tells the player why the hero got nothing; in that case he paid nothing
    };
    static Won play(int part);
};
