#pragma once
#include "engine/canvas/made_ahead.h"
#include "engine/canvas/picture.h"

// Packed pictures by their path, read before they are drawn.
MadeAhead<std::string, Picture>& read_ahead();
