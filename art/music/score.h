#pragma once
#include <map>
#include <string>
#include <vector>

// A piece of music as text says it, and as notes.

struct Chord {
    std::string name;
    std::vector<int> tones;            // 0 to 11, from C
    int bass = 0;
    double beat = 0, beats = 0;
    bool has(int midi) const;
};

struct Note {
    double beat = 0, beats = 0;
    int midi = 0;
    float strength = 0;                // 0.25 very soft to 0.95 very loud
    int voice = 0;                     // of a held chord
    bool accent = false, cut = false;  // cut: half as long
};

struct Part {
    std::string name, instrument;
    double db = 0, pan = 0, room = 0.3;
    int low = 48, high = 72;
    bool leads = false;                // the others keep out of its way
    std::vector<Note> notes;
};

struct Step {                          // of a motif: a degree of the key
    int degree = 0, sharp = 0;
    double beats = 1;
    bool rest = false;
};

// All notes of a held part within a section, found once the lead is known.
struct Held {
    int part, voices;
    double from, to;                   // beats
    float start, end;                  // strength
    int low, high;
};

struct Line {
    std::string part;
    std::vector<std::string> words;
    int source_line = 0;
};

struct Section {
    std::string name;
    double slowing = 0;                // share by which its last bar slows down
    std::vector<Line> lines;
    Line chords;
    double start = 0, beats = 0;
};

struct Score {
    std::string name;
    double tempo = 60, bar = 4;        // quarters a minute, quarters in a bar
    double hall_seconds = 2.6, hall_amount = 1, hall_hz = 5500;
    double slope = 4.2;                // dB an octave that the whole falls towards the top
    double press = 2, press_from = -20;    // the compressor: ratio, dB
    std::map<std::string, double> land;    // wind, sea: dB against the music
    int seed = 1, tonic = 62;
    int shift = 0;                     // semitones, over everything written
    std::vector<int> mode = {0, 2, 3, 5, 7, 8, 10};
    std::map<std::string, std::vector<Step>> motifs;
    std::vector<Part> parts;
    std::vector<Section> sections;
    std::vector<Chord> chords;
    std::vector<double> beat_seconds;  // when each beat falls; the last is the length of the loop

    double beats() const { return double(beat_seconds.size() - 1); }
    double seconds(double beat) const; // also before the start and after the end
    const Chord& chord_at(double beat) const;
    int find_part(const std::string& name) const;      // -1: none
};

// A fault in a score ends its bake: a message with file and line.
Score read_score(const std::string& path);
[[noreturn]] void give_up(const std::string& reason);
std::string place_in_score();          // "art/music/town.txt:12", where the reader stands

// Chooses the notes of held chords: least movement, no parallels, out of the way of the lead.
void voice_held_chords(Score& score, const std::vector<Held>& held);

// Notes that rub against each other without need, told by bar.
std::vector<std::string> find_clashes(const Score& score);

// Where a tune jumps by more than an octave within a phrase: a note without its octave is the nearest one,
// which wasn't the one that was meant.
std::vector<std::string> find_jumps(const Score& score);
