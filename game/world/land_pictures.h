#pragma once
#include "engine/values/id.h"

// What a land will show first: its ground, what stands on it and who lives there. Their descriptions are read
// with them.
namespace land_pictures {
void read_ahead(Id region);                 // while the hero nears the way there, or chooses it from a list
}
