#pragma once
#include "engine/values/id.h"

#include <cstdint>
#include <map>
#include <utility>

class Player;
class Skill;

// Damage factors for single casts of a spell. A gear effect gives such a factor to a cast when it begins: for example,
// a spell that is cast with full mana deals four times the damage. The factor applies to all damage of this cast: when
// the spell is released, when its projectiles hit, and for 3 seconds to whatever else it has left, such as fire on the
// ground.
class CastWorth {
public:
    // The spell that is being released at this moment, or whose projectile is hitting, and the factor of that cast.
    // Otherwise empty and 1.
    static inline Id spell;
    static inline double mult = 1;

    // As long as an object of this class lives, `spell` and `mult` have the values that were passed to it.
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

    // Gives a damage factor to the cast that begins now. Factors of different gear effects are multiplied. `by`: id of
    // the gear effect.
    void earn(const Skill* spell, double mult, Id by);
    // Call it when the spell is released. Returns the factor of the cast, which began in the tick `begin_tick`.
    double release(const Skill* spell, int64_t begin_tick);
    double of(const Skill* spell) const;  // the factor for damage that this spell deals now

private:
    struct Cast {
        double total = 1;            // product of `parts`
        double until = 0;            // game time until which the factor applies to what the cast has left
        int64_t tick = -1;           // in which the cast began
        std::map<Id, double> parts;  // gear effect -> its factor
    };
    std::map<Id, Cast> _casts;  // the latest cast of each spell
};
