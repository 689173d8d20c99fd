#pragma once

#include "art/painter/bake.h"

namespace painter {

// Grandmother, seen from behind: layer over layer, a stout stick, and the lamp held up to the east.
// The wind comes from there too; `beat` runs from 0 to 1 and round. Her feet stand on x, y; she is
// 105 px high at scale 1.
void grandmother(Sprite& s, double x, double y, double beat, double scale);
// Her lamp hangs from x, y; its flame is 17 px below.
void lamp(Sprite& s, double x, double y, double scale, double swing = 0);

// What a thing shows by night: little, and that blue.
Colour by_night(Tone t);
// What a lamp so far away adds to it: most where the thing turns towards it.
Colour by_lamp(Tone t, double far, double reach);

// A sprite in other colours than its own: colour(tone, x, y).
template <class F>
Picture coloured(const Sprite& s, F colour) {
    Picture p(s.width(), s.height());
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            p.set(x, y, colour(s.get(x, y), x, y));
    return p;
}

}
