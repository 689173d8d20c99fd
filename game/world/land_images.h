#pragma once
#include "engine/values/id.h"

// Loads a region's map blocks and its textures (tiles, props and monsters) before the hero gets there.
namespace land_images {
void preload(Id region);  // call it when the hero is likely to travel to this region soon
}
