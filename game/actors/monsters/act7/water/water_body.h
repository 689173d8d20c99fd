#pragma once
#include "engine/canvas/material.h"

// Material of a body of running water. `flow` is a texture that defines the direction in which the water runs at each
// point (it is painted with the art of act 7), so each kind of body needs a material of its own. Each sprite sets these
// inputs (`CanvasItem::set_input`):
//     speed        of the water, px/s; normally 26, 70 while the lord floods his basin
//     solidity     0 only a wet spot, 1 a whole body
Material::Shared water_body(const Texture& flow);
