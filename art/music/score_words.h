#pragma once
#include "art/music/score.h"

// Parses the words of a score: notes, degrees, chords, lengths and dynamics. An unknown word ends
// the program with a message.

using Words = std::vector<std::string>;

// The line that is being read or written, for error messages.
struct ScorePlace {
    static inline std::string file;
    static inline int line = 0;
};

constexpr double HAIR = 1e-6;  // beats; tolerance when positions are compared

double number(const std::string& text);
const std::vector<int>* find_mode(const std::string& name);  // semitones of its seven degrees; null: unknown mode
float dynamic(const std::string& word);                      // "MP"; less than 0 if it isn't a dynamic
int pitch_class(const std::string& text, size_t& at);  // "c#": reads a letter and its accidentals, beginning at `at`
int midi_of(const std::string& text);                  // "c#5"
int lowest(int pitch, int from);                       // the lowest note of that pitch class that isn't below `from`
Chord read_chord(const std::string& text, int shift);  // "Am/c"
// Splits "word:beats"; `beats` keeps its value if no length is given.
std::string take_beats(std::string word, double& beats);
Step read_step(std::string word, double& beats);  // "+4'": a degree of the key
