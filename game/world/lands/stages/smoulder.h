#pragma once
#include "engine/canvas/material.h"

// Returns a material for ground that still burns. Parts of the texture that are painted in the colours of
// fire glow brighter and darker, like coals in the wind. The other parts stay as they are.
Material::Shared smoulder_material();
