#pragma once
#include "engine/canvas/material.h"

// A body that burns: flames leave its back and head, and the fire in its cracks breathes. On the sprite:
//     heat     0 cold coal, 1 burning
//     rage     0 as a rule, 1 while it rages: longer flames, and faster
// The flames need a margin of 36 px round the picture.
Material::Shared fire_body();
