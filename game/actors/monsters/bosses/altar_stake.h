#pragma once
#include "game/world/things/breakable_prop.h"

// A stake in the arena of `TideLord`, with a person bound to it. It protects the hero beside it from the
// undertow. A few hits free the person; then it protects nobody any more.
class AltarStake : public BreakableProp {
public:
    explicit AltarStake(int hits);
    bool special() const override { return true; }  // opens in place instead of shattering
};
