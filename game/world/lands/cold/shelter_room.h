#pragma once
#include "game/world/lands/land_part.h"

// Builds the room on the mountain in which frozen travellers sit until the end of the sixth act.
class ShelterRoom : public SolePart<ShelterRoom> {
public:
    void settle(Level& level, Random& affixes) override;
    void thaw();  // lights the hearth, lets the frozen travellers vanish, ends the storms, and lets it rain
};
