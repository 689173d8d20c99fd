#pragma once
#include "engine/canvas/material.h"
#include "engine/values/geometry.h"

// Returns a material for ground that seems to breathe: waves run through it from `heart` outward and change its
// brightness a little. They shift the texture by up to `px` and repeat every `seconds`. The ground must be a single
// texture, with its tiles in the same order as on the map.
Material::Shared breathing_material(Vec2 heart, double px = 2, double seconds = 5);
