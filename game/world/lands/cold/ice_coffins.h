#pragma once
#include "game/world/lands/land_part.h"

// Places monsters of the kind "ice_coffin" beside some of the fires. Their ice protects them until the warmth of a fire
// has melted it.
class IceCoffins : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
