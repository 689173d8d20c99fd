#pragma once
#include "game/world/lands/land_part.h"

// Some fires have a coffin of ice beside them: the one place where it can be beaten.
class IceCoffins : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
};
