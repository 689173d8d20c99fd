#pragma once
#include "art/music/score.h"

// The words of a score: notes, degrees, chords, lengths and strengths. A word that means nothing ends the bake.

using Words = std::vector<std::string>;

// The line that is being read or written, for the message of a fault.
struct ScorePlace {
    static inline std::string file;
    static inline int line = 0;
};

constexpr double HAIR = 1e-6;                          // beats

double number(const std::string& text);
const std::vector<int>* find_mode(const std::string& name);                // semitones of its seven degrees; none: there is no such mode
float dynamic(const std::string& word);                // "MP"; less than 0: it is none
int pitch_class(const std::string& text, size_t& at);  // "c#": a letter and its signs, from there on
int midi_of(const std::string& text);                  // "c#5"
int lowest(int pitch, int from);                       // such a note, not below that one
Chord read_chord(const std::string& text, int shift);  // "Am/c"
std::string take_beats(std::string word, double& beats);       // splits "word:beats"; the length stays valid until it is changed
Step read_step(std::string word, double& beats);       // "+4'": a degree of the key
