#pragma once
#include "engine/values/id.h"

#include <cstdint>
#include <map>
#include <utility>

class Player;
class Skill;

// Damage factors for single casts of a spell. A gear effect gives such a factor to a cast when it begins, for example
// to a spell that is cast with full mana. The factor applies when the spell is released, when its projectiles hit, and
// for 3 seconds to whatever else it has left, such as fire on the ground.
class CastFactors {
public:
    // The spell that is being released at this moment, or whose projectile is hitting, and the factor of that cast.
    // While there is no such spell, they are empty and 1.
    static inline Id current_spell;
    static inline double current_factor = 1;

    // As long as an object of this class lives, `current_spell` and `current_factor` have the values that were passed
    // to it.
    class Scope {
    public:
        Scope(Id spell, double factor)
            : _spell(std::exchange(current_spell, spell)),
              _factor(std::exchange(current_factor, factor)) {}
        ~Scope() { current_spell = _spell, current_factor = _factor; }
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;

    private:
        Id _spell;
        double _factor;
    };

    // Gives a damage factor to the cast that begins now. Factors of different gear effects are multiplied. `by`: id of
    // the gear effect.
    void add(const Skill* spell, double factor, Id by);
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
