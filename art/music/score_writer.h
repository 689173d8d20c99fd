#pragma once
#include "art/music/score_words.h"

// Turns the parsed lines of a score into notes: first chords and time, then each part.
class ScoreWriter {
public:
    explicit ScoreWriter(Score& score) : _score(score) {}
    void write();

private:
    // Dynamics of a part along a section: "MP", or "P<F" for a gradual change.
    struct Swell {
        float from = 0.62f, to = 0.62f;
        double start = 0, beats = 1;
        bool moves = false;
        float at(double beat) const { return from + (to - from) * float((beat - start) / beats); }
    };

    void _place_chords();
    void _set_time();
    static bool _read_swell(const std::string& word, Swell& swell);
    void _write(const Section& section, const Line& line);
    void _write_roots(const Section& section, Part& part, int low, const Swell& swell);
    void _write_hits(const Section& section, Part& part, const Words& words, int low, const Swell& swell);
    static int _pattern_tone(char sign, const Chord& chord, int low, int high);
    void _write_pattern(const Section& section, Part& part, const Words& words, int low, int high, const Swell& swell);
    int _degree(int degree, int sharp) const;
    void _write_motif(Part& part, const std::string& word, double& beat, int& last);
    void _write_melody(const Section& section, Part& part, const Words& words, int low, int high, const Swell& swell);
    int _read_note(const std::string& word, int last, double beats);
    void _shape_phrases(Part& part, size_t first);

    Score& _score;
    std::vector<Held> _held;
};
