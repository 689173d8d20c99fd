#pragma once
#include "art/sound/dsp.h"

// What can be said of a sound without ears.
struct Measured {
    double seconds = 0;
    double loudness = -99;         // dB, as synth.h has it
    double peak_db = -99;
    double onset_ms = 0;           // until it first reaches half its peak
    double centre_hz = 0;          // of its energy
    double bands[5] = {};          // share of energy below 200, 800, 3000, 8000 Hz and above
    double tonal = 0;              // 0 noise, 1 pure tones
    double phone_db = 0;           // what a phone's speaker takes from its loudness
};

Measured measure(const Wave& wave);

// Energy over time and pitch, for pictures: rows of SPECTRUM_ROWS values in dB, from low to high.
constexpr int SPECTRUM_ROWS = 96;
std::vector<std::vector<float>> spectrogram(const Wave& wave, double rate, int columns, double seconds);
