#pragma once
#include <functional>

class Actor;
class StatBlock;

// What "echo_strike" does for the hero and for his mercenary: now and then a blow comes a second
// time, weaker, a moment later.
class EchoStrike {
public:
    using Deal = std::function<void(Actor* target, double amount)>;
    void tick(double delta);
    void strike(Actor* wearer, const StatBlock& gear, Actor* target, double amount, Deal deal);
    void reset() { _wait = 0; }

private:
    double _wait = 0;                       // s until the next one
};
