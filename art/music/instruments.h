#pragma once
#include "art/sound/dsp.h"

#include <string>
#include <vector>

constexpr double MUSIC_RATE = 32000;

// Stereo sound in a circle as long as the piece. A note that rings beyond the end continues at the
// start, so the loop has no seam.
struct Ring {
    Wave left, right;

    explicit Ring(size_t length) : left(length), right(length) {}
    size_t length() const { return left.size(); }
    void add(double seconds, const Wave& from_left, const Wave& from_right);
    void add(const Ring& other, double gain);
};

// A note as an instrument plays it, timed in seconds.
struct Tone {
    double at = 0, seconds = 0;
    int midi = 60;
    float strength = 0.6f;
    bool accent = false;
};

enum class Family { UNKNOWN, SUSTAINED, PLUCKED, STRUCK, DRUM };
Family family_of(const std::string& instrument);
bool is_sustained(const std::string& instrument);

// Sustained instruments play a whole phrase as one voice with slides, dips and swells.
void play_phrase(const std::string& instrument, const std::vector<Tone>& phrase, Dice dice, Ring& ring);
void play_tone(const std::string& instrument, const Tone& tone, Dice dice, Ring& ring);

// An equaliser band: 'p'eak, 'l'ow pass, 'h'igh pass, 'H'igh shelf.
struct Shape {
    char kind;
    double hz, q, db;
};
void shape(Ring& ring, const std::vector<Shape>& shapes);
const std::vector<Shape>& body_of(const std::string& instrument);  // resonance of the instrument's body
