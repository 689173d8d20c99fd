#pragma once
#include "game/world/lands/land_part.h"

// Places a house with a lit window near the end of the route, if there is room.
class ShelterWindow : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
