#pragma once
#include "game/world/lands/land_part.h"

// A person from the town who stands in the arena of an act's last boss and watches until the fight is won.
class Onlooker : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    Id who() const { return _figure ? _who : Id(); }       // empty once the fight is won

private:
    Ref<Node2D> _figure;
    Id _who;
};
