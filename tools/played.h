#pragma once

#include "engine/values/geometry.h"

class World;

// The world that is played right now, however the hero came into it; none before that.
World* played_world();

// Where the mountain sends anybody who looks at the screen: behind ice before a storm, to a fire when he
// is cold, and at the end to the one round which the last of a map sit frozen. NOWHERE: on his way.
Vec2 cold_errand(const World* world);
