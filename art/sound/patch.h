#pragma once
#include "art/sound/dsp.h"

#include <map>
#include <string>
#include <vector>

// A value that moves in time, written "200,.05:800,.3:150": 200 at the start, 800 after 0.05 s.
// Between two positive points it runs in even ratios, as pitch and loudness are heard.
struct Curve {
    std::vector<std::pair<double, double>> points;     // s, value

    static bool read(const std::string& text, Curve& curve);
    double at(double seconds) const;
    double end() const { return points.back().first; }
};

// One line of a patch: its kind and its settings, read with a default.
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

    // Longer or shorter, from a larger or smaller throat. Attacks under 5 ms are strikes and stay.
    void stretch(double time, double size);
};

struct Patch {
    std::string name;
    int line = 0;
    double loudness = -16;         // K-weighted, the loudest 125 ms
    char room = '-';
    int variants = 1;
    double pitch_spread = 5;       // % between variants; their length and throat differ with it
    double drive = 0;              // dB into saturation, over all layers
    double tilt = 0;               // dB above 1.2 kHz
    double pitch = 1;              // of a patch made like another one
    bool as_wav = false;
    bool shape = false;            // only there for others to be like
    std::vector<Layer> layers;
};

// All sounds of a family, as they stand in one text file.
struct Family {
    std::string name;
    double loudness = -16;
    bool quick = false;            // answers a touch or a blow: must sound at once
    std::vector<Patch> patches;
    std::vector<std::string> used; // other files it borrows shapes from
    std::vector<std::string> problems;   // "file:line: reason"; their patches are left out
};

Family read_family(const std::string& path);

extern const std::map<std::string, std::vector<double>> MATERIALS;   // partials, as ratios to the lowest
