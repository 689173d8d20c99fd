#pragma once
#include "game/actors/player/powers/cast_worth.h"
#include "game/actors/player/powers/power.h"

#include <map>

// The powers of the gear that the hero wears. His formulas ask them all about one moment, and what
// happens to him is told to them all:
//
//     gear *= powers->product(&Power::power);
//     powers->tell(&Power::on_kill, monster);
//
// They answer in the order of their table (power_makers.cpp).
class Powers {
public:
    explicit Powers(Player* hero) : _hero(hero) {}
    void dress();                                   // his gear has changed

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
    // Hands an amount from one to the next, until nothing is left of it.
    template <class Moment, class... With>
    double pass(Moment moment, double amount, const With&... with) const {
        _each([&](Power& power) { return amount > 0 && (amount = (power.*moment)(amount, with...), true); });
        return amount;
    }
    // Does one of them say yes? Those behind it aren't asked.
    template <class Moment, class... With>
    bool any(Moment moment, const With&... with) const {
        bool yes = false;
        _each([&](Power& power) { return !(yes = (power.*moment)(with...)); });
        return yes;
    }
    // What the first of them says who says anything.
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
    // Nobody ever leaves the map, and who joins it moves nobody: new gear in the midst of a blow does no harm.
    template <class Act>
    void _each(Act&& act) const {
        for (auto& [place, power] : _powers)
            if ((power->worn || power->lasts()) && !act(*power))
                return;
    }

    Player* _hero;
    std::map<size_t, std::unique_ptr<Power>> _powers;       // by their place in the table
};
