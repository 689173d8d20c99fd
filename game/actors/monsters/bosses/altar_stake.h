#pragma once
#include "game/world/things/breakable_prop.h"

// A bound stake on the tide altar. It holds the undertow as long as it stands; a few blows free whom
// it held.
class AltarStake : public BreakableProp {
public:
    explicit AltarStake(int hits);
    bool special() const override { return true; }      // it stays where it is
};
