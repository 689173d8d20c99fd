#pragma once
#include "engine/values/id.h"

#include <cstdint>
#include <map>
#include <utility>

class Player;
class Skill;

// Damage factors that gear effects give to a single cast of a spell when it begins, for example four times
// the damage for a cast with full mana. The factor applies to all damage of this cast: at its release, when
// its projectiles hit, and for a while to pools and other objects that it leaves.
class CastWorth {
public:
    // The spell that is being released or whose projectile is hitting now, and its factor.
    static inline Id spell;
    static inline double mult = 1;

    // Sets `spell` and `mult` as long as it lives.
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

    // Gives a factor to the cast that begins now; `by`: id of the gear effect.
    void earn(const Skill* spell, double mult, Id by);
    // Call it when the spell is released; returns the factor of the cast that began in `begin_tick`.
    double release(const Skill* spell, int64_t begin_tick);
    double of(const Skill* spell) const;  // factor on damage that the spell deals now

private:
    struct Cast {
        double total = 1;
        double until = 0;  // game time
        int64_t tick = -1;
        std::map<Id, double> parts;
    };
    std::map<Id, Cast> _casts;
};
