#include "art/music/score_writer.h"

#include <algorithm>
#include <cmath>
#include <sstream>

static constexpr double PI = 3.14159265358979;

void ScoreWriter::write() {
    _place_chords();
    _set_time();
    for (Section& section : _score.sections)
        for (Line& line : section.lines)
            _write(section, line);
    voice_held_chords(_score, _held);
}

void ScoreWriter::_place_chords() {
    double beat = 0;
    for (Section& section : _score.sections) {
        ScorePlace::line = section.chords.source_line;
        section.start = beat;
        std::vector<std::pair<std::string, double>> bar;
        Words words = section.chords.words;
        words.push_back("|");
        for (const std::string& word : words) {
            if (word != "|") {
                double beats = 0;
                std::string name = take_beats(word, beats);
                bar.push_back({name, beats});
                continue;
            }
            double given = 0;
            int open = 0;
            for (auto& [name, beats] : bar) {
                given += beats;
                open += beats == 0;
            }
            if (!bar.empty() && open == 0 && std::fabs(given - _score.bar) > 1e-3)
                give_up("the chords of section " + section.name + " don't fill a bar");
            for (auto& [name, beats] : bar) {
                Chord chord = read_chord(name, _score.shift);
                chord.beat = beat;
                chord.beats = beats > 0 ? beats : (_score.bar - given) / open;
                beat += chord.beats;
                _score.chords.push_back(chord);
            }
            bar.clear();
        }
        section.beats = beat - section.start;
        if (section.beats < 1)
            give_up("section " + section.name + " has no chords");
    }
}

void ScoreWriter::_set_time() {
    _score.beat_seconds = {0};
    for (const Section& section : _score.sections)
        for (int beat = 0; beat < int(section.beats + 0.5); beat++) {
            double left = section.beats - beat;
            double slower = left <= _score.bar ? section.slowing * (1 - (left - 1) / _score.bar) : 0;
            _score.beat_seconds.push_back(_score.beat_seconds.back() + 60 / _score.tempo * (1 + slower));
        }
}

bool ScoreWriter::_read_swell(const std::string& word, Swell& swell) {
    size_t sign = word.find_first_of("<>");
    float from = dynamic(word.substr(0, sign));
    if (from < 0 || sign == 0)
        return false;
    float to = sign == std::string::npos ? from : dynamic(word.substr(sign + 1));
    if (to < 0)
        return false;
    swell.from = from;
    swell.to = to;
    swell.moves = sign != std::string::npos;
    return true;
}

void ScoreWriter::_write(const Section& section, const Line& line) {
    ScorePlace::line = line.source_line;
    Words words = line.words;
    if (words.empty() || words[0] == "off")
        return;
    int index = _score.find_part(line.part);
    Part& part = _score.parts[size_t(index)];
    Swell swell{.start = section.start, .beats = section.beats};
    if (_read_swell(words[0], swell))
        words.erase(words.begin());
    int low = part.low + _score.shift, high = part.high + _score.shift;
    if (!words.empty() && words[0][0] == '@') {
        std::string range = words[0].substr(1);
        size_t dash = range.find('-');
        low = midi_of(range.substr(0, dash)) + _score.shift;
        high = dash == std::string::npos ? low + 24 : midi_of(range.substr(dash + 1)) + _score.shift;
        words.erase(words.begin());
    }
    if (words.empty())
        give_up(part.name + " has nothing to play in section " + section.name);
    std::string kind = words[0];
    if (kind == "hold")
        _held.push_back({index, words.size() > 1 ? int(number(words[1])) : 3, section.start,
                         section.start + section.beats, swell.from, swell.to, low, high});
    else if (kind == "roots")
        _write_roots(section, part, low, swell);
    else if (kind == "hit")
        _write_hits(section, part, words, low, swell);
    else if (kind == "arp")
        _write_pattern(section, part, words, low, high, swell);
    else
        _write_melody(section, part, words, low, high, swell);
}

void ScoreWriter::_write_roots(const Section& section, Part& part, int low, const Swell& swell) {
    for (const Chord& chord : _score.chords)
        if (chord.beat >= section.start - HAIR && chord.beat < section.start + section.beats - HAIR)
            part.notes.push_back({chord.beat, chord.beats, lowest(chord.bass, low), swell.at(chord.beat)});
}

// "hit X..x..o.": the characters divide the bar evenly; several bars alternate.
void ScoreWriter::_write_hits(const Section& section, Part& part, const Words& words, int low, const Swell& swell) {
    std::vector<std::string> bars(1);
    for (size_t i = 1; i < words.size(); i++)
        words[i] == "|" ? bars.push_back("") : (void)(bars.back() += words[i]);
    for (int bar = 0; bar * _score.bar < section.beats - HAIR; bar++) {
        const std::string& signs = bars[size_t(bar) % bars.size()];
        for (size_t i = 0; i < signs.size(); i++) {
            float weight = signs[i] == 'X' ? 1.22f : signs[i] == 'x' ? 1 : signs[i] == 'o' ? 0.62f : 0;
            if (signs[i] != '.' && weight == 0)
                give_up("a hit is X, x, o or a point");
            double beat = section.start + (bar + double(i) / double(signs.size())) * _score.bar;
            if (weight > 0)
                part.notes.push_back({.beat = beat,
                                      .beats = _score.bar / double(signs.size()),
                                      .midi = low,
                                      .strength = std::min(1.0f, swell.at(beat) * weight),
                                      .accent = signs[i] == 'X'});
        }
    }
}

// The note for one character of a pattern over a chord; -1: none.
int ScoreWriter::_pattern_tone(char sign, const Chord& chord, int low, int high) {
    int root = lowest(chord.bass, low);
    if (sign == 'r')
        return root;
    if (sign == 'o')
        return root + 12;
    if (sign == 'f') {  // the fifth, or the chord tone closest to it
        int best = -1;
        for (int tone : chord.tones) {
            int midi = lowest(tone, root + 5);
            if (midi <= root + 9 && (best < 0 || std::abs(midi - root - 7) < std::abs(best - root - 7)))
                best = midi;
        }
        int midi = best < 0 ? root + 12 : best;
        return midi > high ? midi - 12 : midi;
    }
    int count = sign - '0', last = -9;
    for (int midi = low; count > 0 && count <= 9 && midi < low + 48; midi++)
        if (chord.has(midi) && midi - last > 1) {
            last = midi;
            if (--count == 0)
                return midi;
        }
    return -1;
}

void ScoreWriter::_write_pattern(const Section& section, Part& part, const Words& words, int low, int high,
                                 const Swell& swell) {
    double step = words.size() > 1 ? number(words[1]) : 0.5;
    std::vector<Words> bars(1);
    for (size_t i = 2; i < words.size(); i++)
        words[i] == "|" ? bars.push_back({}) : bars.back().push_back(words[i]);
    size_t sounding = 0;  // index of the first note of the last step
    bool any = false;
    for (int bar = 0; bar * _score.bar < section.beats - HAIR; bar++) {
        const Words& signs = bars[size_t(bar) % bars.size()];
        if (double(signs.size()) * step > _score.bar + HAIR)
            give_up("the pattern of " + part.name + " in section " + section.name + " is longer than a bar");
        for (size_t i = 0; i < signs.size(); i++) {
            double beat = section.start + bar * _score.bar + double(i) * step;
            if (signs[i] == ".") {
                any = false;
            } else if (signs[i] == "-") {
                for (size_t k = sounding; any && k < part.notes.size(); k++)
                    part.notes[k].beats += step;
            } else {
                sounding = part.notes.size();
                any = true;
                bool accent = signs[i].find('!') != std::string::npos;
                for (char sign : signs[i]) {
                    int midi = _pattern_tone(sign, _score.chord_at(beat), low, high);
                    if (midi >= 0)
                        part.notes.push_back({.beat = beat,
                                              .beats = step,
                                              .midi = midi,
                                              .strength = swell.at(beat) * (accent ? 1.2f : 1),
                                              .accent = accent,
                                              .cut = signs[i].find('^') != std::string::npos});
                }
            }
        }
    }
}

int ScoreWriter::_degree(int degree, int sharp) const {
    int octave = int(std::floor(degree / 7.0));
    return _score.tonic + 12 * octave + _score.mode[size_t(degree - 7 * octave)] + sharp;
}

// "$night+2~*2": a motif, moved in the scale, inverted, slower.
void ScoreWriter::_write_motif(Part& part, const std::string& word, double& beat, int& last) {
    size_t at = 1;
    while (at < word.size() && std::isalnum(word[at]))
        at++;
    auto motif = _score.motifs.find(word.substr(1, at - 1));
    if (motif == _score.motifs.end())
        give_up("there is no motif \"" + word + "\"");
    int up = 0;
    double slower = 1;
    bool mirrored = false;
    while (at < word.size()) {
        char sign = word[at++];
        if (sign == '~') {
            mirrored = true;
            continue;
        }
        char* end = nullptr;
        double value = std::strtod(word.c_str() + at, &end);
        at = size_t(end - word.c_str());
        if (sign == '+' || sign == '-')
            up += int(sign == '+' ? value : -value);
        else if (sign == '*')
            slower = value;
        else if (sign == '/')
            slower = 1 / value;
        else
            give_up("a motif can't be changed by \"" + word + "\"");
    }
    int axis = motif->second[0].degree;
    for (const Step& step : motif->second) {
        if (!step.rest) {
            last = _degree((mirrored ? 2 * axis - step.degree : step.degree) + up, step.sharp);
            part.notes.push_back({beat, step.beats * slower, last});
        }
        beat += step.beats * slower;
    }
}

void ScoreWriter::_write_melody(const Section& section, Part& part, const Words& words, int low, int high,
                                const Swell& swell) {
    struct Mark {
        double beat;
        float strength;
        bool moves;  // changes gradually until the next mark
    };
    std::vector<Mark> marks = {{section.start, swell.from, swell.moves}};
    double beats = 1, beat = section.start;
    int last = low + (high - low) / 2;
    size_t first = part.notes.size();
    auto bar_is_full = [&] {
        double bars = (beat - section.start) / _score.bar;
        return std::fabs(bars - std::round(bars)) < 1e-3;
    };
    for (std::string word : words) {
        if (word == "|") {
            if (!bar_is_full())
                give_up(part.name + ": bar " + std::to_string(int((beat - section.start) / _score.bar) + 1) +
                        " of section " + section.name + " has the wrong length");
        } else if (dynamic(word) > 0) {
            marks.push_back({beat, dynamic(word), false});
        } else if (word == "<" || word == ">") {
            marks.push_back({beat, -1, true});
        } else if (word[0] == '$') {
            _write_motif(part, word, beat, last);
        } else {
            bool accent = false, cut = false;
            while (word.size() > 1 && (word.back() == '!' || word.back() == '^')) {
                (word.back() == '!' ? accent : cut) = true;
                word.pop_back();
            }
            word = take_beats(word, beats);
            std::istringstream together(word);
            if (word == "-" && part.notes.size() > first)
                part.notes.back().beats += beats;
            else if (word != ".")
                for (std::string one; std::getline(together, one, '&');) {
                    last = _read_note(one, last, beats);
                    part.notes.push_back({.beat = beat, .beats = beats, .midi = last, .accent = accent, .cut = cut});
                }
            beat += beats;
        }
    }
    if (beat > section.start + section.beats + 1e-3 || !bar_is_full())
        give_up(part.name + " is too long or ends within a bar in section " + section.name);
    if (swell.moves)
        marks.push_back({section.start + section.beats, swell.to, false});
    for (size_t i = 1; i < marks.size(); i++)
        if (marks[i].strength < 0)
            marks[i].strength = marks[i - 1].strength;
    for (size_t i = first; i < part.notes.size(); i++) {
        Note& note = part.notes[i];
        size_t mark = 0;
        while (mark + 1 < marks.size() && marks[mark + 1].beat <= note.beat + HAIR)
            mark++;
        float strength = marks[mark].strength;
        if (marks[mark].moves && mark + 1 < marks.size())
            strength += (marks[mark + 1].strength - strength) *
                        float((note.beat - marks[mark].beat) / (marks[mark + 1].beat - marks[mark].beat));
        note.strength = std::min(1.0f, strength * (note.accent ? 1.2f : 1));
    }
    _shape_phrases(part, first);
}

// A note is a letter near the last note, a letter with an octave, or a degree of the key.
int ScoreWriter::_read_note(const std::string& word, int last, double beats) {
    if (!std::isalpha(word[0])) {
        Step step = read_step(word, beats);
        return _degree(step.degree, step.sharp);
    }
    if (std::isdigit(word.back()))
        return midi_of(word) + _score.shift;
    size_t at = 0;
    int midi = lowest(pitch_class(word, at) + _score.shift, last - 6);
    return midi;
}

// Each phrase becomes louder towards its middle and softer at its end.
void ScoreWriter::_shape_phrases(Part& part, size_t first) {
    for (size_t from = first; from < part.notes.size();) {
        size_t to = from + 1;
        while (to < part.notes.size() &&
               part.notes[to].beat <= part.notes[to - 1].beat + part.notes[to - 1].beats + 0.01)
            to++;
        double start = part.notes[from].beat, beats = part.notes[to - 1].beat + part.notes[to - 1].beats - start;
        for (; from < to; from++)
            if (beats >= _score.bar)
                part.notes[from].strength *=
                    float(0.93 + 0.13 * std::sin(PI * std::min(1.0, (part.notes[from].beat - start) / beats * 1.15)));
    }
}
