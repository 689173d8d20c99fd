#pragma once
#include "engine/values/id.h"

#include <cstdint>
#include <map>
#include <utility>

class Player;
class Skill;

// What the start of a spell has earned it: cast with all his mana it strikes four times as hard,
// say. The factor goes with its release, with its missiles however late they hit, and for a while
// with what it leaves behind.
class CastWorth {
public:
    // The spell that is being released, or whose missile hits just now, and its factor.
    static inline Id spell;
    static inline double mult = 1;

    // For as long as it lives, that spell is being released, or its missile hits.
    class Now {
    public:
        Now(Id of, double worth) : _spell(std::exchange(spell, of)), _mult(std::exchange(mult, worth)) {}
        ~Now() { spell = _spell, mult = _mult; }
        Now(const Now&) = delete;
        Now& operator=(const Now&) = delete;

    private:
        Id _spell;
        double _mult;
    };

    void earn(const Skill* spell, double mult, Id by);
    double release(const Skill* spell, int64_t begin_tick);       // that was begun in that tick
    double of(const Skill* spell) const;

private:
    struct Cast {
        double total = 1;
        double until = 0;                           // game time
        int64_t tick = -1;
        std::map<Id, double> parts;
    };
    std::map<Id, Cast> _casts;
};
