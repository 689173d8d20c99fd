#pragma once
#include "game/actors/player/powers/cast_factors.h"
#include "game/actors/player/powers/power.h"

#include <map>

// The hero's gear effects. The templates below call one function of `Power` for one effect after the other, in the
// order of the table in power_makers.cpp, and combine the results:
//
//     gear *= powers->product(&Power::damage_factor);   // multiplies the factors of all effects
//     powers->notify(&Power::on_kill, monster);         // tells all effects that the hero has killed the monster
class Powers {
public:
    explicit Powers(Player* hero) : _hero(hero) {}
    void update_worn();  // finds out which effects the hero wears; call it after every change of his gear

    CastFactors cast_factors;  // damage factors for single casts of a spell

    // Returns the product of the factors that the effects return.
    template <class Function, class... Args>
    double product(Function function, const Args&... args) const {
        double result = 1;
        _each([&](Power& power) { return result *= (power.*function)(args...), true; });
        return result;
    }
    // Returns the sum of the values that the effects return.
    template <class Sum>
    Sum sum(Sum (Power::*function)() const) const {
        Sum result{};
        _each([&](Power& power) { return result += (power.*function)(), true; });
        return result;
    }
    // Lets one effect after the other change the amount, and returns the result. Each gets what the one before has
    // returned. Stops when nothing is left.
    template <class Function, class... Args>
    double apply(Function function, double amount, const Args&... args) const {
        _each([&](Power& power) { return amount > 0 && (amount = (power.*function)(amount, args...), true); });
        return amount;
    }
    // Returns true if one of the effects returns true. The effects after that one aren't called.
    template <class Function, class... Args>
    bool any(Function function, const Args&... args) const {
        bool result = false;
        _each([&](Power& power) { return !(result = (power.*function)(args...)); });
        return result;
    }
    // Returns the first text that isn't empty, or an empty text if all are.
    std::string first_text(std::string (Power::*function)() const) const {
        std::string text;
        _each([&](Power& power) { return (text = (power.*function)()).empty(); });
        return text;
    }
    // Calls the function for each effect.
    template <class Function, class... Args>
    void notify(Function function, Args&&... args) const {
        _each([&](Power& power) { return (power.*function)(args...), true; });
    }

private:
    // Calls `act` for one effect after the other, until it returns false. Gear may change during the loop, because
    // `update_worn()` never removes an entry from the map, and inserting one doesn't move the others.
    template <class Act>
    void _each(Act&& act) const {
        for (auto& [position, power] : _powers)
            if ((power->worn || power->outlasts_gear()) && !act(*power))
                return;
    }

    Player* _hero;
    std::map<size_t, std::unique_ptr<Power>> _powers;  // position in the table of power_makers.cpp -> effect
};
