#pragma once
#include "engine/canvas/material.h"

// An eye that looks about: its iris moves beneath the lids, and they can close. Each has a material of its own, with
//     look         px from the middle, to the right and down
//     lid          0 open, 1 shut
//     red          0 to 1, when it is angry
//     swell        of the iris, 1 as a rule
// The picture marks the white of the eye as what has no bones.
Material::Shared eye_body(const Texture& iris);
