#pragma once
#include "engine/canvas/canvas.h"

// Draws an iron chain between two points. If `hook` is true, a hook hangs at the end `to`.
void draw_chain(Canvas& canvas, Vec2 from, Vec2 to, bool hook = false);
