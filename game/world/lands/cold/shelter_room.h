#pragma once
#include "game/world/lands/land_part.h"

// The one room on the mountain in which they waited for the dawn.
class ShelterRoom : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    void thaw();                                           // somebody has come and told them
};
