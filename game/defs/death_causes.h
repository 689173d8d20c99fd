#pragma once
#include "engine/values/id.h"

#include <string>

// What killed the hero, for the death screen. Plain attacks have no row here: for them the screen names the killer.
struct DeathCause {
    std::string text;  // such as "被洞顶的冰凌砸死" (killed by a falling icicle)
    std::string hint;  // how to avoid this death; empty: the region or the killer decides on the hint
};

// All causes of death, from data/deaths.json.
class DeathCauses {
public:
    static const DeathCause& get(Id cause);  // for an unknown cause, `text` is the id itself
};
