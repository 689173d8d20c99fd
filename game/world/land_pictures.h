#pragma once
#include "engine/values/id.h"

// Loads a region's data and textures into the caches before the hero gets there: tiles, props, map blocks and
// monsters.
namespace land_pictures {
void read_ahead(Id region);  // call it when the hero is likely to travel to this region soon
}
