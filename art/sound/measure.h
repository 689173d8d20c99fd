#pragma once
#include "art/sound/dsp.h"

// Measurements of a sound.
struct Measured {
    double seconds = 0;
    double loudness = -99;  // dB, see loudness() in synth.h
    double peak_db = -99;
    double onset_ms = 0;   // time until it first reaches half its peak
    double centre_hz = 0;  // centre frequency of its energy
    double bands[5] = {};  // shares of the energy: below 200, 800, 3000 and 8000 Hz, and above
    double tonal = 0;      // 0 noise, 1 pure tones
    double phone_db = 0;   // dB of loudness that are lost on a phone's speaker
};

Measured measure(const Wave& wave);

// Energy over time and frequency, for images: columns of SPECTRUM_ROWS values in dB, from low to high.
constexpr int SPECTRUM_ROWS = 96;
std::vector<std::vector<float>> spectrogram(const Wave& wave, double rate, int columns, double seconds);
