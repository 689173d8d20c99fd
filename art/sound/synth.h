#pragma once
#include "art/sound/patch.h"

constexpr double SYNTH_RATE = 48000;

// Loudness as it is heard: K-weighted, of the loudest 125 ms, in dB.
double loudness(const Wave& wave);

// One variant of a sound, mono. Each layer is first brought to the same loudness and then mixed by
// its gain, so that a gain means what one hears.
struct Rendered {
    Wave wave;
    double squeezed_db = 0;        // how far its highest peak had to be pressed down
};
Rendered render(const Patch& patch, int variant);
