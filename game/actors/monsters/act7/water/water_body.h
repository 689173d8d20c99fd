#pragma once
#include "engine/canvas/material.h"

// A body of running water. `flow` tells where it runs (see the art of act 7); two kinds with pictures
// of their own need a material each. On the sprite:
//     speed        px/s; 26 as a rule, 70 while he calls the flood
//     solidity     0 nothing but a wet spot, 1 a whole body; between them it pours together or apart
Material::Shared water_body(const Texture& flow);
