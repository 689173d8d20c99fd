#pragma once
#include "game/actors/player/skills/spell.h"

// Counts lightning spells for gear effects that trigger after a certain number of them.
class LightningCount {
public:
    int casts = 0;  // lightning spells since the effect last triggered

    // Call it for each spell that the hero casts. Returns true if the effect triggers now: at every `every`-th
    // lightning spell.
    bool due(const Spell* spell, double every) {
        if (spell->elem != "light"_id)
            return false;
        casts++;
        if (casts < every)
            return false;
        casts = 0;
        return true;
    }
};
