#pragma once
#include <functional>

class Actor;
class StatBlock;

// The gear effect "echo_strike" of the hero or his mercenary: every few seconds, a hit is repeated a moment
// later with less damage. Each of them has an object of this class.
class EchoStrike {
public:
    using Deal = std::function<void(Actor* target, double amount)>;
    void tick(double delta);
    // Call it after each hit; `deal` is called to deal the repeated damage.
    void on_hit(Actor* wearer, const StatBlock& gear, Actor* target, double amount, Deal deal);
    void reset() { _wait = 0; }

private:
    double _wait = 0;  // s until a hit can be repeated again
};
