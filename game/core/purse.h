#pragma once
#include <string>

// The gold of the current hero, in whole coins. spend() also calls SaveManager::mark_dirty(). After pay() and earn(),
// the caller has to request a save.
class Purse {
public:
    // The most gold that a hero can have. A double can count up to this number without losing a coin.
    static constexpr double MAX_GOLD = 1e15;

    static double gold();
    static bool can_pay(double price) { return gold() >= price; }
    static bool pay(double price);  // returns false and takes nothing if the gold isn't enough
    static void earn(double coins);
    // Converts a price from units into coins, at the hero's level; see `Progression`.
    static int price(double units);
    static std::string text(double coins);  // such as "1,234,567"

    // Returns a text that says how much gold is missing; "" if the hero has enough.
    static std::string why_cannot_pay(double price);
    static std::string spend(double price);  // pays; if the gold isn't enough, takes nothing and says why
};
