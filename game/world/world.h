#pragma once
#include "engine/values/id.h"

// The scene in which a hero is played. Still to come; so far it knows whom he has beaten.
class World {
public:
    static bool boss_killed(Id boss);                // ever, by the current hero; true without one
};
