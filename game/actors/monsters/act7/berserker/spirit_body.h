#pragma once
#include "engine/canvas/material.h"

// The old warrior's fury: cold flames stand round his body and run through it. On the sprite:
//     strength     0 a man of flesh, 1 all spirit
// The flames need an aura of 20 px round his picture (BodyAnimator::aura).
Material::Shared spirit_body();
