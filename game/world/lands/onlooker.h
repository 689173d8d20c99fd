#pragma once
#include "game/world/lands/land_part.h"

// A person from the town who stands in the arena of an act's last boss and watches the fight. This person is
// missing once the quest that the region's record names ("until") is done.
class Onlooker : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
