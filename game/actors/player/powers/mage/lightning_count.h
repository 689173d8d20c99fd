#pragma once
#include "game/actors/player/skills/spell.h"

// Counts lightning spells, for gear effects that trigger at every n-th of them.
class LightningCount {
public:
    int casts = 0;  // since the effect last triggered

    bool due(const Spell* spell, double every) {  // call it for each spell
        if (spell->elem != "light"_id || ++casts < every)
            return false;
        casts = 0;
        return true;
    }
};
