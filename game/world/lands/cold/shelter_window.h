#pragma once
#include "game/world/lands/land_part.h"

// A house with a lit window, at the end of the snowy route.
class ShelterWindow : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
