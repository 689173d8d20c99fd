#pragma once
#include "engine/canvas/material.h"

// Material of the brood mother: a heap of flesh that breathes and drips. The more children she has absorbed, the
// greener and brighter it glows. Each mother has a material of her own, with these parameters:
//     breath       strength of her breathing: normally 1, for a moment up to 2.5 after an effort
//     fed          number of children that she has absorbed, 0 to 5
//     rise         0 under the ground, 1 on it
//     collapse     0 whole, 1 spread over the floor
Material::Shared brood_body();
