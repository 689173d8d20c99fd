#pragma once
#include <map>
#include <string>
#include <vector>

// A piece of music, first as parsed text and then as notes.

struct Chord {
    std::string name;
    std::vector<int> tones;  // 0 (C) to 11 (B)
    int bass = 0;
    double beat = 0, beats = 0;
    bool has(int midi) const;
};

struct Note {
    double beat = 0, beats = 0;
    int midi = 0;
    float strength = 0;                // 0.25 very soft to 0.95 very loud
    int voice = 0;                     // number of the voice, in a held chord
    bool accent = false, cut = false;  // `cut`: half as long
};

struct Part {
    std::string name, instrument;
    double db = 0, pan = 0, room = 0.3;
    int low = 48, high = 72;
    bool leads = false;  // the melody; other parts avoid its notes
    std::vector<Note> notes;
};

struct Step {  // a step of a motif
    int degree = 0, sharp = 0;
    double beats = 1;
    bool rest = false;
};

// The notes of a held chord within a section. They are chosen when the melody is known.
struct Held {
    int part, voices;
    double from, to;   // beats
    float start, end;  // strength at the beginning and at the end
    int low, high;
};

// The words written for one part in a section.
struct Line {
    std::string part;
    std::vector<std::string> words;
    int source_line = 0;
};

struct Section {
    std::string name;
    double slowing = 0;  // share by which the last bar slows down
    std::vector<Line> lines;
    Line chords;
    double start = 0, beats = 0;
};

struct Score {
    std::string name;
    double tempo = 60, bar = 4;  // quarter notes per minute; quarter notes in a bar
    double hall_seconds = 2.6, hall_amount = 1, hall_hz = 5500;
    double slope = 4.2;                  // dB per octave by which the whole mix falls towards high frequencies
    double press = 2, press_from = -20;  // the compressor: ratio, dB
    std::map<std::string, double> land;  // wind, sea, ...: dB relative to the music
    int seed = 1, tonic = 62;
    int shift = 0;  // semitones, applied to all written notes
    std::vector<int> mode = {0, 2, 3, 5, 7, 8, 10};
    std::map<std::string, std::vector<Step>> motifs;
    std::vector<Part> parts;
    std::vector<Section> sections;
    std::vector<Chord> chords;
    std::vector<double> beat_seconds;  // time of each beat; the last value is the length of the loop

    double beats() const { return double(beat_seconds.size() - 1); }
    double seconds(double beat) const;  // also works before the start and after the end
    const Chord& chord_at(double beat) const;
    int find_part(const std::string& name) const;  // -1 if there is none
};

// Reads a score. A fault ends the program with a message that names file and line.
Score read_score(const std::string& path);
[[noreturn]] void give_up(const std::string& reason);
std::string place_in_score();  // "art/music/town.txt:12": the line being read

// Chooses the notes of held chords: little movement, no parallel fifths or octaves, away from the melody.
void voice_held_chords(Score& score, const std::vector<Held>& held);

// Lists needless dissonances, by bar.
std::vector<std::string> find_clashes(const Score& score);

// Lists places where a melody jumps by more than an octave within a phrase. Usually a note without
// an octave was understood as the nearest one, and another was meant.
std::vector<std::string> find_jumps(const Score& score);
