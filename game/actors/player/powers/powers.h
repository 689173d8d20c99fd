#pragma once
#include "game/actors/player/powers/cast_worth.h"
#include "game/actors/player/powers/power.h"

#include <map>

// All gear effects that the hero wears. His formulas combine their factors, and events
// are passed on to all of them:
//
//     gear *= powers->product(&Power::power);
//     powers->tell(&Power::on_kill, monster);
//
// They are called in the order of the table in power_makers.cpp.
class Powers {
public:
    explicit Powers(Player* hero) : _hero(hero) {}
    void dress();  // call after every change of the hero's gear

    CastWorth casts;

    template <class Moment, class... With>
    double product(Moment moment, const With&... with) const {
        double all = 1;
        _each([&](Power& power) { return all *= (power.*moment)(with...), true; });
        return all;
    }
    template <class Sum, class... With>
    Sum sum(Sum (Power::*moment)() const) const {
        Sum all{};
        _each([&](Power& power) { return all += (power.*moment)(), true; });
        return all;
    }
    // Passes an amount through all effects, each changing it in turn, and stops when nothing is left.
    template <class Moment, class... With>
    double pass(Moment moment, double amount, const With&... with) const {
        _each([&](Power& power) { return amount > 0 && (amount = (power.*moment)(amount, with...), true); });
        return amount;
    }
    // True if any effect returns true. The effects after that one aren't called.
    template <class Moment, class... With>
    bool any(Moment moment, const With&... with) const {
        bool yes = false;
        _each([&](Power& power) { return !(yes = (power.*moment)(with...)); });
        return yes;
    }
    // Returns the first text that isn't empty, or an empty one.
    std::string word(std::string (Power::*moment)() const) const {
        std::string said;
        _each([&](Power& power) { return (said = (power.*moment)()).empty(); });
        return said;
    }
    template <class Moment, class... With>
    void tell(Moment moment, With&&... with) const {
        _each([&](Power& power) { return (power.*moment)(with...), true; });
    }

private:
    // Entries are never removed from the map, and inserting one doesn't move the
    // others. The loop therefore stays valid if gear changes while it runs.
    template <class Act>
    void _each(Act&& act) const {
        for (auto& [place, power] : _powers)
            if ((power->worn || power->lasts()) && !act(*power))
                return;
    }

    Player* _hero;
    std::map<size_t, std::unique_ptr<Power>> _powers;  // by their position in the table
};
