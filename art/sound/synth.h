#pragma once
#include "art/sound/patch.h"

constexpr double SYNTH_RATE = 48000;

// Perceived loudness in dB: K-weighted, of the loudest 125 ms.
double loudness(const Wave& wave);

// One variant of a sound, mono. All layers are first brought to the same loudness and then mixed
// with their gains, so a gain is the difference you hear.
struct Rendered {
    Wave wave;
    double squeezed_db = 0;  // dB by which the highest peak had to be reduced
};
Rendered render(const Patch& patch, int variant);
