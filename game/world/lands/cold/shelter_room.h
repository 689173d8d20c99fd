#pragma once
#include "game/world/lands/land_part.h"

// The one room on the mountain in which they waited for the dawn.
class ShelterRoom : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    void thaw();                                           // somebody has come and told them
    bool somebody_came_along() const { return _waiting; }

private:
    Ref<Node2D> _waiting;                                  // outside, with an armful of wood
};
