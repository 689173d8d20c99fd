#pragma once
#include "engine/values/id.h"

// Short sound effects by name. "hit_light" plays one of the files hit_light.wav and hit_light_1.wav to
// hit_light_8.wav (or .ogg) in assets/sfx, at a slightly random pitch. Many hits at once would become noise. So each
// sound has a minimum time between two starts and a maximum number of copies that play at once, and sounds that start
// together are made quieter, except for important ones. A name without files is silent.
class Sfx {
public:
    static void play(Id id, double db = 0, double pitch_spread = 0.08);
    static bool has(Id id);  // whether there is a file for the name
    static void reset();     // stops all sounds and forgets which files exist
};
