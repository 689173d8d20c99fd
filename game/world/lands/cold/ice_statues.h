#pragma once
#include "game/world/lands/land_part.h"

class Campfire;

// Monsters that are frozen around the fires. When a fire is lit they wake, and fire takers come for the
// flame.
class IceStatues : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    std::string goal() const override;

private:
    void _place(Campfire* fire, const std::vector<Id>& kinds, Random& affixes);
    void _wake(Campfire* fire);
    void _send_taker(Campfire* fire);
    Ref<Level> _level;
    bool _tells = false;  // the player must still be told about fire takers
};
