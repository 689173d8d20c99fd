#pragma once
#include "game/world/lands/land_part.h"

// The room on the mountain in which frozen travellers wait for the dawn.
class ShelterRoom : public SolePart<ShelterRoom> {
public:
    void settle(Level& level, Random& affixes) override;
    void thaw();  // lights the fires, frees the travellers, ends the storm
};
