#pragma once
#include "engine/canvas/material.h"

// A heap of flesh that breathes, drips and glows the more the more it has eaten. Each mother has a
// material of her own, with
//     breath       1 as a rule; up to 2.5 when something moves in her
//     fed          0 to 5
//     rise         0 under the ground, 1 out of it
//     collapse     0 whole, 1 run out over the floor
Material::Shared brood_body();
