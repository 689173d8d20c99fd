#pragma once
#include "engine/values/id.h"

Id land_music(Id region);  // returns the id of the music track that plays in the region outside boss fights
