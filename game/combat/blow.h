#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

struct Strike;

// A blow on its way into a body, with all that is known about it. Each kind of body makes of its copy
// what its shields and its nature make of it, and hands that on.
//
//     wolf->take_damage({10});
//     wolf->take_damage({.amount = 10, .from = here, .src = "sk:leap"});
struct Blow {
    double amount = 0;
    bool crit = false;
    Vec2 from;
    Id src;                                 // in whose name: "sk:leap", "fx:guide_axe", "dot:fire", "ally:merc"
    Id elem;                                // none: physical
    Id look;                                // how its number and a death by it look: "fire", "magic"; none: plain
    bool pierce = false;                    // passes a monster's own reductions and its shield
    const Strike* strike = nullptr;         // a foe's at the hero: what it was before his defences
};
