#pragma once
#include "engine/values/id.h"

Id land_music(Id region);  // returns the id of the region's music track
