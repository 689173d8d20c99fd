#pragma once
#include "engine/canvas/canvas.h"

// Draws a ship's chain, with a hook at its end if `hook` is true.
void draw_chain(Canvas& canvas, Vec2 from, Vec2 to, bool hook = false);
