#pragma once
#include "game/world/lands/land_part.h"

// A lit window in the snow, at the end of the way. Somebody is at home.
class ShelterWindow : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
