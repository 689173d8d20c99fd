#pragma once
#include "engine/canvas/canvas.h"

// The links of a ship's chain.
void draw_chain(Canvas& canvas, Vec2 from, Vec2 to, bool hook = false);
