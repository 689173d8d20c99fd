#pragma once
#include "engine/canvas/material.h"

// For ground that still burns: whatever is painted on it in the tones of fire glows up and fades, as
// coals do in the wind. The rest stays as it is.
Material::Shared smoulder_material();
