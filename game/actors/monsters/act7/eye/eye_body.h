#pragma once
#include "engine/canvas/material.h"

// Material of the elder eye. Its iris moves beneath the lids, and the lids can close. Each eye has
// a material of its own, with these parameters:
//     look         position of the iris: px from the middle of the eye, to the right and down
//     lid          0 open, 1 shut
//     red          0 to 1, how red the eye is
//     swell        size of the iris, normally 1
// The white of the eye is the part of the texture that is marked as SOFT (see `body_material`).
Material::Shared eye_body(const Texture& iris);
