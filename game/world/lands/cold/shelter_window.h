#pragma once
#include "game/world/lands/land_part.h"

// Places a house with a lit window at the end of the route.
class ShelterWindow : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
