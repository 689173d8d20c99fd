#pragma once
#include "game/world/lands/land_part.h"

// Somebody from the town who came along to an act's last fight, and stands by until it is won.
class Onlooker : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    Id who() const { return _figure ? _who : Id(); }       // none: it is won

private:
    Ref<Node2D> _figure;
    Id _who;
};
