#pragma once
#include <functional>

class Actor;
class StatBlock;

// The gear effect "echo_strike": a hit is repeated half a second later with less damage. The effect has a cooldown. The
// hero and his mercenary have an object of this class each.
class EchoStrike {
public:
    using Deal = std::function<void(Actor* target, double amount)>;
    void tick(double delta);
    // Call it for each hit. If the hit is repeated, `deal` is called half a second later with the damage to deal then.
    void on_hit(Actor* wearer, const StatBlock& gear, Actor* target, double amount, Deal deal);
    void reset() { _wait = 0; }

private:
    double _wait = 0;  // s until a hit can be repeated again
};
