#pragma once
#include "game/items/loot.h"

// The gambler sells gear unseen: the player chooses the kind, pays, and then sees what it is. Sometimes one is free.
class Gamble {
public:
    struct Part {
        Id slot;
        std::string name;
        double units = 0;  // price in units, see Purse::price()
    };
    static const std::vector<Part> PARTS;
    static constexpr int LEVEL_SPREAD = 2;  // largest difference between the levels of item and hero
    static int part_price(int part);

    static Loot::Odds odds(int part);  // chances of each quality

    static bool free();  // whether the next item is free
    static void give_free();

    struct Won {
        ItemRef item;         // is in the bag already; null if nothing was sold
        std::string refused;  // why nothing was sold; then nothing was paid
    };
    static Won play(int part);
};
