#pragma once
#include "game/actors/player/powers/cast_worth.h"
#include "game/actors/player/powers/power.h"

#include <map>

// The hero's gear effects. Each function here calls one function of `Power` for all effects that he wears, in the order
// of the table in power_makers.cpp, and combines the results:
//
//     gear *= powers->product(&Power::power);   // multiplies the factors of all effects
//     powers->tell(&Power::on_kill, monster);   // tells all effects that the hero has killed the monster
class Powers {
public:
    explicit Powers(Player* hero) : _hero(hero) {}
    void dress();  // finds out which effects the hero wears; call it after every change of his gear

    CastWorth casts;

    // Returns the product of the factors that the effects return.
    template <class Moment, class... With>
    double product(Moment moment, const With&... with) const {
        double all = 1;
        _each([&](Power& power) { return all *= (power.*moment)(with...), true; });
        return all;
    }
    // Returns the sum of the values that the effects return.
    template <class Sum, class... With>
    Sum sum(Sum (Power::*moment)() const) const {
        Sum all{};
        _each([&](Power& power) { return all += (power.*moment)(), true; });
        return all;
    }
    // Lets one effect after the other change the amount, and returns the result. Each gets what the one before has
    // returned. Stops when nothing is left.
    template <class Moment, class... With>
    double pass(Moment moment, double amount, const With&... with) const {
        _each([&](Power& power) { return amount > 0 && (amount = (power.*moment)(amount, with...), true); });
        return amount;
    }
    // Returns true if one of the effects returns true. The effects after that one aren't called.
    template <class Moment, class... With>
    bool any(Moment moment, const With&... with) const {
        bool yes = false;
        _each([&](Power& power) { return !(yes = (power.*moment)(with...)); });
        return yes;
    }
    // Returns the first text that isn't empty, or an empty text if all are.
    std::string word(std::string (Power::*moment)() const) const {
        std::string said;
        _each([&](Power& power) { return (said = (power.*moment)()).empty(); });
        return said;
    }
    // Calls the function for all effects.
    template <class Moment, class... With>
    void tell(Moment moment, With&&... with) const {
        _each([&](Power& power) { return (power.*moment)(with...), true; });
    }

private:
    // Calls `act` for one effect after the other, until it returns false. Gear may change during the loop, because
    // `dress()` never removes an entry from the map, and inserting one doesn't move the others.
    template <class Act>
    void _each(Act&& act) const {
        for (auto& [place, power] : _powers)
            if ((power->worn || power->lasts()) && !act(*power))
                return;
    }

    Player* _hero;
    std::map<size_t, std::unique_ptr<Power>> _powers;  // position in the table of power_makers.cpp -> effect
};
