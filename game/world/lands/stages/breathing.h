#pragma once
#include "engine/canvas/material.h"
#include "engine/values/geometry.h"

// For ground that is alive: it heaves, outward from its heart, and a little light goes with the swell.
// The ground must be one picture, its tiles in the same order as on the map.
Material::Shared breathing_material(Vec2 heart, double px = 2, double seconds = 5);
