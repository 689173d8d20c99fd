#pragma once
#include "game/world/lands/land_part.h"

// Ground that doesn't lie still: "breathing" heaves outward from its middle, "smoulder" glows where it burns.
class LivingGround : public LandPart {
public:
    void build(Level& level) override;
};
