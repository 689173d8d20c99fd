#pragma once
#include "game/world/lands/land_part.h"

class Campfire;

// Those who sat down round a fire and froze. When it burns they wake, and others come for the flame.
class IceStatues : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    std::string goal() const override;

private:
    void _place(Campfire* fire, const std::vector<Id>& kinds, Random& affixes);
    void _wake(Campfire* fire);
    void _send_taker(Campfire* fire);
    Ref<Level> _level;
    bool _tells = false;                                   // of those who come
};
