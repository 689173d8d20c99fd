#pragma once
#include "game/world/lands/land_part.h"

// Somebody from the town who came along to an act's last fight, and stands by until it is won.
class Onlooker : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    bool here() const { return _figure; }

private:
    Ref<Node2D> _figure;
};
