#pragma once
#include "engine/canvas/material.h"

// Material of `AncientBerserker`: cold flames surround his body and run through it. The sprite sets
//     strength     0 normal body, 1 all spirit
// The flames need a margin of 20 px around his sprite (`BodyAnimator::aura`).
Material::Shared spirit_body();
