#pragma once
#include "engine/canvas/material.h"

// Material of `AncientBerserker`: cold flames surround his body and run through it. Each sprite sets this input
// (`CanvasItem::set_input`):
//     strength     0 normal body, 1 all spirit
// The flames need a margin of 20 px around his sprite (`BodyAnimator::aura`).
Material::Shared spirit_body();
