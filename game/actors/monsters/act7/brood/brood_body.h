#pragma once
#include "engine/canvas/material.h"

// Material of the brood mother: a heap of flesh that breathes and drips, and glows more the more
// she has eaten. Each mother has a material of her own, with these parameters:
//     breath       normally 1; up to 2.5 when something moves inside her
//     fed          0 to 5
//     rise         0 under the ground, 1 above it
//     collapse     0 whole, 1 spread over the floor
Material::Shared brood_body();
