#pragma once
#include "game/world/lands/land_part.h"

class Campfire;

// Places monsters that are frozen around most fires like statues. When the hero lights a fire, its statues wake, and
// fire takers can come to steal the flame (see `Campfire`).
class IceStatues : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    std::string goal() const override;

private:
    void _place(Campfire* fire, const std::vector<Id>& kinds, Random& affixes);
    void _wake(Campfire* fire);
    void _send_taker(Campfire* fire);
    Ref<Level> _level;
    bool _explains_takers = false;  // the player must still be told about fire takers
};
