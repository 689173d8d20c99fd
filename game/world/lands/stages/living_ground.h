#pragma once
#include "game/world/lands/land_part.h"

// Animates the painted ground of a boss stage. The region's record chooses how: with "breathing", waves run
// through the ground from its middle outward; with "smoulder", its burning parts glow.
class LivingGround : public LandPart {
public:
    void build(Level& level) override;
};
