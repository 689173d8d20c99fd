#pragma once
#include "game/actors/player/skills/spell.h"

// Counts casts of lightning, for what answers every so many of them.
class LightningCount {
public:
    int casts = 0;                                  // since the last answer

    bool due(const Spell* spell, double every) {
        if (spell->elem != "light"_id || ++casts < every)
            return false;
        casts = 0;
        return true;
    }
};
