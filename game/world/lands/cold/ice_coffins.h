#pragma once
#include "game/world/lands/land_part.h"

// Places monsters of the kind "ice_coffin" beside some of the fires. Attacks hardly hurt them until a fire has melted
// their ice.
class IceCoffins : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
