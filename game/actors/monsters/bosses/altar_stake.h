#pragma once
#include "game/world/things/breakable_prop.h"

// A stake in the arena of the boss `TideLord`, with a person bound to it. The undertow doesn't drag anybody who stands
// beside the stake. A few hits free the person, but then the stake gives no more protection.
class AltarStake : public BreakableProp {
public:
    explicit AltarStake(int hits);
    bool special() const override { return true; }  // the stake stays when the person is free, see `Breakable`
};
