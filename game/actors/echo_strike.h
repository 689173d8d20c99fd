#pragma once
#include <functional>

class Actor;
class StatBlock;

// The gear effect "echo_strike": a hit is repeated half a second later with less damage. The effect has a cooldown,
// which the hero and his mercenary don't share.
class EchoStrike {
public:
    using Deal = std::function<void(Actor* target, double amount)>;
    void tick(double delta);
    // Call it for each hit. `deal` must deal the damage of the repeated hit; it is called half a second later.
    void on_hit(Actor* wearer, const StatBlock& gear, Actor* target, double amount, Deal deal);
    void reset() { _wait = 0; }

private:
    double _wait = 0;  // s until a hit can be repeated again
};
