#pragma once
#include "engine/values/id.h"

// Short sounds by name. "hit_light" plays one of the files assets/sfx/hit_light.wav,
// hit_light_1.wav to hit_light_8.wav (or .ogg), a little higher or lower each time. A crowd struck
// by one blow doesn't become a wall of noise: each name has a least gap and a most of copies, and of what
// begins together the later ones are weaker, but for what nobody may miss.
// A name without files is silent.
class Sfx {
public:
    static void play(Id id, double db = 0, double pitch_spread = 0.08);
    static bool has(Id id);                    // is there a file for it?
    static void reset();                       // forgets files and times
};
