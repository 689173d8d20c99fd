#pragma once
#include "engine/values/value.h"

// The story so far: quest states, flags and conditions, all kept in the current hero's record.
class Quests {
public:
    static Dict perm_mods();                         // stat -> permanent bonus, written for level 15
};
