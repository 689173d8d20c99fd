#pragma once
#include "game/ground/ground.h"
#include "game/world/lands/land_part.h"

// A land part that changes what bodies and blows feel of the ground. It overrides those questions of Ground that it
// has an answer to.
using GroundPart = GroundNode<LandPart>;
