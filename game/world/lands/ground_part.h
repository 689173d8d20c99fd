#pragma once
#include "game/ground/ground.h"
#include "game/world/lands/land_part.h"

// Base class of land parts that change the properties of the ground, such as currents, ice or light. A
// subclass overrides the functions of `Ground` that it affects.
using GroundPart = GroundNode<LandPart>;
