#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

class Actor;

// Damage that armour and resistances don't reduce: a share of the actor's maximum life. `cause` is the row of
// data/deaths.json for the death screen.
class TrueDamage {
public:
    static void hit(Actor* body, double share, Id cause, Vec2 from, Id elem = {});
    // Damage by bad air. It isn't a hit, so the body doesn't flash and no gear effect reacts. Only if it takes
    // all the life that is left, it is dealt as a hit().
    static void drain(Actor* body, double share, Id cause, Color color);
};
