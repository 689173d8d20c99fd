#pragma once
#include "engine/canvas/made_ahead.h"
#include "engine/canvas/image.h"

// Loads packed images in the background. Their paths are the keys.
MadeAhead<std::string, Image>& read_ahead();
