#pragma once
#include "engine/canvas/material.h"

// Material of a burning body: flames rise from it, and the glow in its cracks flickers. Each sprite sets these inputs
// (`CanvasItem::set_input`):
//     heat     0 cold coal, 1 burning
//     rage     normally 0; 1 for longer and faster flames
// The flames need a margin of 36 px around the sprite (`BodyAnimator::aura`).
Material::Shared fire_body();
