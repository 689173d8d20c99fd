#pragma once
#include <string>

// The gold of the hero being played, in whole coins. All of it is earned, paid and counted here;
// saving is left to whoever trades.
class Purse {
public:
    static constexpr double MOST = 1e15;             // up to here a single coin still counts

    static double gold();
    static bool can_pay(double price) { return gold() >= price; }
    static bool pay(double price);                   // false: too little gold, and none is taken
    static void earn(double coins);
    static int price(double units);                  // in coins, at his level
    static std::string text(double coins);           // 1,234,567

    // Over a counter, where one is told: "" when it is enough, else how much is missing.
    static std::string missing(double price);
    static std::string spend(double price);          // pays if it is, and the coins ring
};
