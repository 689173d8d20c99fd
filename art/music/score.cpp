#include "art/music/score.h"

#include <algorithm>
#include <cmath>

bool Chord::has(int midi) const { return std::find(tones.begin(), tones.end(), midi % 12) != tones.end(); }

double Score::seconds(double beat) const {
    double loops = std::floor(beat / beats());
    beat -= loops * beats();
    size_t whole = std::min(size_t(beat), beat_seconds.size() - 2);
    return loops * beat_seconds.back() + beat_seconds[whole] +
           (beat_seconds[whole + 1] - beat_seconds[whole]) * (beat - double(whole));
}

const Chord& Score::chord_at(double beat) const {
    for (size_t i = chords.size(); i-- > 1;)
        if (chords[i].beat <= beat + 1e-6)
            return chords[i];
    return chords[0];
}

int Score::find_part(const std::string& part) const {
    for (size_t i = 0; i < parts.size(); i++)
        if (parts[i].name == part)
            return int(i);
    return -1;
}
