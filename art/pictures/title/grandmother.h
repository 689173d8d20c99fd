#pragma once

#include "art/painter/bake.h"

namespace painter {

// The grandmother from behind, in many layers of clothes, with a thick stick, and a lamp held up
// towards the east. The wind also comes from there; `beat` is its phase, from 0 to 1. Her feet are
// at x, y; she is 105 px high at scale 1.
void grandmother(Sprite& s, double x, double y, double beat, double scale);
// Draws her lamp, which hangs from x, y. Its flame is 17 px below.
void lamp(Sprite& s, double x, double y, double scale, double swing = 0);

// The colour of a tone at night: dark and blue.
Colour by_night(Tone t);
// The light that a lamp at that distance adds, most on sides that face it.
Colour by_lamp(Tone t, double far, double reach);

// Colours a sprite with a function: colour(tone, x, y).
template <class F>
Picture coloured(const Sprite& s, F colour) {
    Picture p(s.width(), s.height());
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            p.set(x, y, colour(s.get(x, y), x, y));
    return p;
}

}
