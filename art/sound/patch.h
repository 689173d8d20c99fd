#pragma once
#include "art/sound/dsp.h"

#include <map>
#include <string>
#include <vector>

// A value that changes over time, written "200,.05:800,.3:150": 200 at the start, 800 after 0.05 s.
// Between two positive points it changes exponentially, because pitch and loudness are perceived that way.
struct Curve {
    std::vector<std::pair<double, double>> points;  // s, value

    static bool read(const std::string& text, Curve& curve);
    double at(double seconds) const;
    double end() const { return points.back().first; }
};

// One line of a sound: its kind and its settings, which are read with a default.
struct Layer {
    enum Kind { NOISE, TONE, STRUCK, VOICE };
    Kind kind = NOISE;
    std::string material;
    std::string colour = "white", pass = "band";
    std::map<std::string, Curve> settings;

    bool has(const std::string& key) const { return settings.count(key); }
    double num(const std::string& key, double fallback) const;
    Curve curve(const std::string& key, double fallback) const;
    std::vector<double> list(const std::string& key, std::vector<double> fallback) const;

    // Changes the length and the size of the throat. Attacks below 5 ms are impacts and keep their length.
    void stretch(double time, double size);
};

// A sound effect, made of layers.
struct Patch {
    std::string name;
    int line = 0;
    double loudness = -16;  // K-weighted, of the loudest 125 ms
    char room = '-';
    int variants = 1;
    double pitch_spread = 5;  // % between variants, which also changes their length and throat size
    double drive = 0;         // dB of saturation, applied to the mix of all layers
    double tilt = 0;          // dB above 1.2 kHz
    double pitch = 1;         // pitch factor, for a sound derived from another one
    bool as_wav = false;
    bool shape = false;  // not written to a file; other sounds are derived from it
    std::vector<Layer> layers;
};

// All sounds of a family, read from one text file.
struct Family {
    std::string name;
    double loudness = -16;
    bool quick = false;  // starts immediately, because it answers a touch or a hit
    std::vector<Patch> patches;
    std::vector<std::string> used;      // other files whose shapes it uses
    std::vector<std::string> problems;  // "file:line: reason"; these sounds are left out
};

Family read_family(const std::string& path);

extern const std::map<std::string, std::vector<double>>
    MATERIALS;  // partials of each material, as ratios to the lowest
