#include "art/music/instruments.h"
#include "art/music/score.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>

// Two notes a semitone apart (in any octave) are dissonant. That is accepted if the chord contains both,
// if the foreign note is short and moves on by a step, or for less than 0.18 s. All others are reported.
namespace {

struct Heard {
    const Part* part;
    const Note* note;
    double end;
    bool moves_on;  // moves by a step, or stays as a tone of the next chord
};

std::vector<Heard> all_heard(const Score& score) {
    std::vector<Heard> all;
    for (const Part& part : score.parts) {
        Family family = family_of(part.instrument);
        if (family == Family::DRUM || part.instrument == "gong" || part.instrument == "anvil")
            continue;
        for (size_t i = 0; i < part.notes.size(); i++) {
            const Note& note = part.notes[i];
            const Note& next = part.notes[(i + 1) % part.notes.size()];
            double end = note.beat + note.beats * (note.cut ? 0.5 : 1);
            if (family == Family::PLUCKED) {
                const Chord& chord = score.chord_at(note.beat);
                end = std::max(end, chord.beat + chord.beats);
            }
            all.push_back({&part, &note, end, std::abs(next.midi - note.midi) <= 2});
        }
    }
    return all;
}

std::string name_of(int midi) {
    static const char* const NAMES[12] = {"c", "c#", "d", "eb", "e", "f", "f#", "g", "ab", "a", "bb", "b"};
    return NAMES[midi % 12] + std::to_string(midi / 12 - 1);
}

}  // namespace

std::vector<std::string> find_clashes(const Score& score) {
    std::vector<std::string> clashes;
    std::vector<Heard> all = all_heard(score);
    double beat_seconds = 60 / score.tempo;
    for (size_t i = 0; i < all.size(); i++)
        for (size_t k = i + 1; k < all.size(); k++) {
            const Heard &a = all[i], &b = all[k];
            int distance = std::abs(a.note->midi - b.note->midi);
            if (distance % 12 != 1 && distance % 12 != 11)
                continue;
            double from = std::max(a.note->beat, b.note->beat), common = std::min(a.end, b.end) - from;
            if (common * beat_seconds < 0.18 || (a.part == b.part && a.note->voice == b.note->voice &&
                                                 family_of(a.part->instrument) != Family::PLUCKED))
                continue;
            const Chord& chord = score.chord_at(from + 1e-3);
            auto belongs = [&](int midi) { return chord.has(midi) || midi % 12 == chord.bass; };
            bool first = belongs(a.note->midi), second = belongs(b.note->midi);
            if (first && second && distance != 1)
                continue;
            bool brief = common * beat_seconds <= 0.9 || common <= 1.01;
            if (brief && ((!first && a.moves_on) || (!second && b.moves_on)))
                continue;
            char text[160];
            std::snprintf(text, sizeof text, "bar %d: %s %s against %s %s over %s for %.1f s",
                          int(from / score.bar) + 1, a.part->name.c_str(), name_of(a.note->midi).c_str(),
                          b.part->name.c_str(), name_of(b.note->midi).c_str(), chord.name.c_str(),
                          common * beat_seconds);
            clashes.push_back(text);
        }
    return clashes;
}

std::vector<std::string> find_jumps(const Score& score) {
    std::vector<std::string> jumps;
    for (const Part& part : score.parts)
        for (size_t i = 1; part.leads && i < part.notes.size(); i++) {
            const Note &from = part.notes[i - 1], &to = part.notes[i];
            if (std::abs(to.midi - from.midi) <= 12 || to.beat - from.beat - from.beats > 0.1)
                continue;
            char text[120];
            std::snprintf(text, sizeof text, "bar %d: %s jumps from %s to %s, one of them needs its octave",
                          int(to.beat / score.bar) + 1, part.name.c_str(), name_of(from.midi).c_str(),
                          name_of(to.midi).c_str());
            jumps.push_back(text);
        }
    return jumps;
}
