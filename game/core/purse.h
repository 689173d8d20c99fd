#pragma once
#include <string>

// The gold of the hero being played, in whole coins. Every change of it goes through this class. Except for
// spend(), callers mark the save as changed themselves.
class Purse {
public:
    // Most gold a hero can have. Up to this number, a double is exact to a single coin.
    static constexpr double MAX_GOLD = 1e15;

    static double gold();
    static bool can_pay(double price) { return gold() >= price; }
    static bool pay(double price);  // false: too little gold, and none was taken
    static void earn(double coins);
    // Converts a price from units into coins. A unit is worth more coins at higher hero levels.
    static int price(double units);
    static std::string text(double coins);  // 1,234,567

    // For shops: "" if the gold is enough, otherwise a text that says how much is missing.
    static std::string why_cannot_pay(double price);
    static std::string spend(double price);  // pays, or returns why_cannot_pay() if the gold isn't enough
};
