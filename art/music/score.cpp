#include "art/music/score.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <set>
#include <sstream>

namespace {

using Words = std::vector<std::string>;

constexpr double PI = 3.14159265358979;
constexpr double HAIR = 1e-6;          // beats

std::string source;
int source_line = 0;

const std::map<std::string, std::vector<int>> MODES = {
    {"aeolian",    {0, 2, 3, 5, 7, 8, 10}},
    {"dorian",     {0, 2, 3, 5, 7, 9, 10}},
    {"phrygian",   {0, 1, 3, 5, 7, 8, 10}},
    {"harmonic",   {0, 2, 3, 5, 7, 8, 11}},
    {"ionian",     {0, 2, 4, 5, 7, 9, 11}},
    {"lydian",     {0, 2, 4, 6, 7, 9, 11}},
    {"mixolydian", {0, 2, 4, 5, 7, 9, 10}},
};

const std::map<std::string, std::vector<int>> CHORDS = {
    {"",      {0, 4, 7}},     {"m",    {0, 3, 7}},     {"7",    {0, 4, 7, 10}},    {"m7",    {0, 3, 7, 10}},
    {"maj7",  {0, 4, 7, 11}}, {"sus4", {0, 5, 7}},     {"sus2", {0, 2, 7}},        {"5",     {0, 7}},
    {"dim",   {0, 3, 6}},     {"dim7", {0, 3, 6, 9}},  {"m7b5", {0, 3, 6, 10}},    {"m6",    {0, 3, 7, 9}},
    {"6",     {0, 4, 7, 9}},  {"add9", {0, 4, 7, 2}},  {"madd9", {0, 3, 7, 2}},    {"7b9",   {0, 4, 7, 10, 1}},
    {"aug",   {0, 4, 8}},     {"mb9",  {0, 3, 7, 1}},  {"mb6",  {0, 3, 7, 8}},
};

const std::map<std::string, float> DYNAMICS = {{"PP", 0.25f}, {"P", 0.36f}, {"MP", 0.49f}, {"MF", 0.62f}, {"F", 0.78f}, {"FF", 0.95f}};

float dynamic(const std::string& word) {
    auto found = DYNAMICS.find(word);
    return found == DYNAMICS.end() ? -1 : found->second;
}

double number(const std::string& text) {
    char* end = nullptr;
    double value = std::strtod(text.c_str(), &end);
    if (text.empty() || *end)
        give_up("\"" + text + "\" is no number");
    return value;
}

// "c#5": a letter, signs, perhaps an octave.
int pitch_class(const std::string& text, size_t& at) {
    static const int LETTERS[7] = {9, 11, 0, 2, 4, 5, 7};
    char letter = at < text.size() ? char(std::tolower(text[at])) : 'x';
    if (letter < 'a' || letter > 'g')
        give_up("\"" + text + "\" is no note");
    int pitch = LETTERS[letter - 'a'];
    for (at++; at < text.size() && (text[at] == '#' || text[at] == 'b'); at++)
        pitch += text[at] == '#' ? 1 : -1;
    return pitch;
}

int midi_of(const std::string& text) {
    size_t at = 0;
    int pitch = pitch_class(text, at);
    return 12 * (int(number(text.substr(at))) + 1) + pitch;
}

int lowest(int pitch, int from) { return from + ((pitch - from) % 12 + 12) % 12; }

Chord read_chord(const std::string& text, int shift) {
    Chord chord{.name = text};
    size_t at = 0, slash = text.find('/');
    int root = pitch_class(text, at);
    auto kind = CHORDS.find(text.substr(at, slash == std::string::npos ? slash : slash - at));
    if (kind == CHORDS.end())
        give_up("there is no chord \"" + text + "\"");
    for (int tone : kind->second)
        chord.tones.push_back((root + tone + shift + 24) % 12);
    chord.bass = root;
    if (slash != std::string::npos)
        chord.bass = pitch_class(text, ++slash);
    chord.bass = (chord.bass + shift + 24) % 12;
    return chord;
}

// Splits "word:beats"; the length stays valid until it is changed.
std::string take_beats(std::string word, double& beats) {
    size_t colon = word.find(':');
    if (colon == std::string::npos)
        return word;
    beats = number(word.substr(colon + 1));
    return word.substr(0, colon);
}

Step read_step(std::string word, double& beats) {
    Step step;
    word = take_beats(word, beats);
    step.beats = beats;
    if (word == ".") {
        step.rest = true;
        return step;
    }
    size_t at = 0;
    for (; at < word.size() && (word[at] == '+' || word[at] == '-'); at++)
        step.sharp += word[at] == '+' ? 1 : -1;
    if (at >= word.size() || word[at] < '1' || word[at] > '7')
        give_up("\"" + word + "\" is no degree of the key");
    step.degree = word[at] - '1';
    for (at++; at < word.size(); at++)
        step.degree += word[at] == '\'' ? 7 : word[at] == ',' ? -7 : 0;
    return step;
}

class Reader {
public:
    Score read(const std::string& path) {
        _read_file(path);
        if (_own_form)
            _score.sections.erase(_score.sections.begin(), _score.sections.begin() + long(_inherited));
        if (_score.sections.empty())
            give_up("the score has no sections");
        _score.tonic += _shift;
        for (Part& part : _score.parts)
            part.notes.clear();
        _place_chords();
        _set_time();
        for (Section& section : _score.sections)
            for (Line& line : section.lines)
                _write(section, line);
        voice_held_chords(_score, _held);
        return std::move(_score);
    }

private:
    Score _score;
    std::vector<Held> _held;
    std::set<std::string> _rewritten;      // parts whose lines this section has replaced
    int _shift = 0;                        // semitones, over everything written
    size_t _inherited = 0;                 // sections of the score this one is like
    bool _own_form = false;

    void _read_file(const std::string& path) {
        source = path;
        source_line = 0;
        std::ifstream file(path);
        if (!file)
            give_up("can't be read");
        for (std::string text; std::getline(file, text);) {
            source_line++;
            std::istringstream stream(text.substr(0, text.find(';')));
            Words words;
            for (std::string word; stream >> word;)
                words.push_back(word);
            if (!words.empty())
                _read_line(path, words);
        }
    }

    void _read_line(const std::string& path, const Words& words) {
        const std::string& key = words[0];
        auto value = [&](size_t i) { return i < words.size() ? number(words[i]) : (give_up(key + " lacks a value"), 0.0); };
        if (key == "like") {
            std::string other = path.substr(0, path.rfind('/') + 1) + (words.size() > 1 ? words[1] : "") + ".txt";
            int line = source_line;
            _read_file(other);
            source = path;
            source_line = line;
            _inherited = _score.sections.size();
        } else if (key == "shift") {
            _shift += int(value(1));
        } else if (key == "name") {
            _score.name = words.size() > 1 ? words[1] : "";
        } else if (key == "tempo") {
            _score.tempo = value(1);
        } else if (key == "bar") {
            _score.bar = value(1);
        } else if (key == "seed") {
            _score.seed = int(value(1));
        } else if (key == "slope") {
            _score.slope = value(1);
        } else if (key == "comp") {
            _score.press = value(1);
            _score.press_from = value(2);
        } else if (key == "hall") {
            _score.hall_seconds = value(1);
            _score.hall_amount = value(2);
            _score.hall_hz = value(3);
        } else if (key == "land") {
            words.size() > 1 && words[1] == "off" ? _score.land.clear() : (void)(_score.land[words.size() > 1 ? words[1] : ""] = value(2));
        } else if (key == "key") {
            if (words.size() < 3 || !MODES.count(words[2]))
                give_up("write: key NOTE MODE");
            _score.tonic = midi_of(words[1]);
            _score.mode = MODES.at(words[2]);
        } else if (key == "motif") {
            double beats = 1;
            std::vector<Step> steps;
            for (size_t i = 2; i < words.size(); i++)
                steps.push_back(read_step(words[i], beats));
            _score.motifs[words.size() > 1 ? words[1] : ""] = steps;
        } else if (key == "part") {
            _read_part(words);
        } else if (key == "section") {
            _read_section(words);
        } else {
            _add_line(key, {words.begin() + 1, words.end()});
        }
    }

    void _read_part(const Words& words) {
        if (words.size() < 3)
            give_up("write: part NAME INSTRUMENT");
        Part part{.name = words[1], .instrument = words[2]};
        for (size_t i = 3; i < words.size(); i++) {
            auto next = [&] { return ++i < words.size() ? words[i] : (give_up(words[i - 1] + " lacks a value"), ""); };
            if (words[i] == "lead") part.leads = true;
            else if (words[i] == "db") part.db = number(next());
            else if (words[i] == "pan") part.pan = number(next());
            else if (words[i] == "room") part.room = number(next());
            else if (words[i] == "range") { part.low = midi_of(next()); part.high = midi_of(next()); }
            else give_up("a part knows no \"" + words[i] + "\"");
        }
        int known = _score.find_part(part.name);
        if (known < 0)
            _score.parts.push_back(part);
        else
            _score.parts[size_t(known)] = part;
    }

    void _read_section(const Words& words) {
        Section section{.name = words.size() > 1 ? words[1] : ""};
        for (size_t i = 2; i + 1 < words.size(); i += 2) {
            if (words[i] == "rit") {
                section.slowing = number(words[i + 1]) / 100;
            } else if (words[i] == "like") {
                auto other = std::find_if(_score.sections.rbegin(), _score.sections.rend(), [&](auto& s) { return s.name == words[i + 1]; });
                if (other == _score.sections.rend())
                    give_up("there is no section " + words[i + 1] + " before this one");
                section.lines = other->lines;
                section.chords = other->chords;
            } else {
                give_up("a section knows no \"" + words[i] + "\"");
            }
        }
        _own_form = true;
        _rewritten.clear();
        _score.sections.push_back(section);
    }

    // A part written in several lines continues; the first of them replaces what "like" brought.
    void _add_line(const std::string& part, const Words& words) {
        if (_score.sections.empty() || _score.sections.size() == _inherited)
            give_up("unknown word \"" + part + "\" before the first section");
        Section& section = _score.sections.back();
        bool first = _rewritten.insert(part).second;
        if (part == "chords") {
            if (first)
                section.chords = {part, {}, source_line};
            section.chords.words.insert(section.chords.words.end(), words.begin(), words.end());
            return;
        }
        if (_score.find_part(part) < 0)
            give_up("there is no part \"" + part + "\"");
        if (first) {
            std::erase_if(section.lines, [&](const Line& line) { return line.part == part; });
            section.lines.push_back({part, {}, source_line});
        }
        Words& all = section.lines.back().part == part ? section.lines.back().words
            : std::find_if(section.lines.begin(), section.lines.end(), [&](const Line& line) { return line.part == part; })->words;
        all.insert(all.end(), words.begin(), words.end());
    }

    void _place_chords() {
        double beat = 0;
        for (Section& section : _score.sections) {
            source_line = section.chords.source_line;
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
                    Chord chord = read_chord(name, _shift);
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

    void _set_time() {
        _score.beat_seconds = {0};
        for (const Section& section : _score.sections)
            for (int beat = 0; beat < int(section.beats + 0.5); beat++) {
                double left = section.beats - beat;
                double slower = left <= _score.bar ? section.slowing * (1 - (left - 1) / _score.bar) : 0;
                _score.beat_seconds.push_back(_score.beat_seconds.back() + 60 / _score.tempo * (1 + slower));
            }
    }

    // Strength along a section: "MP", or "P<F" from its start to its end.
    struct Swell {
        float from = 0.62f, to = 0.62f;
        double start = 0, beats = 1;
        bool moves = false;
        float at(double beat) const { return from + (to - from) * float((beat - start) / beats); }
    };

    static bool _read_swell(const std::string& word, Swell& swell) {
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

    void _write(const Section& section, const Line& line) {
        source_line = line.source_line;
        Words words = line.words;
        if (words.empty() || words[0] == "off")
            return;
        int index = _score.find_part(line.part);
        Part& part = _score.parts[size_t(index)];
        Swell swell{.start = section.start, .beats = section.beats};
        if (_read_swell(words[0], swell))
            words.erase(words.begin());
        int low = part.low + _shift, high = part.high + _shift;
        if (!words.empty() && words[0][0] == '@') {
            std::string range = words[0].substr(1);
            size_t dash = range.find('-');
            low = midi_of(range.substr(0, dash)) + _shift;
            high = dash == std::string::npos ? low + 24 : midi_of(range.substr(dash + 1)) + _shift;
            words.erase(words.begin());
        }
        if (words.empty())
            give_up(part.name + " has nothing to play in section " + section.name);
        std::string kind = words[0];
        if (kind == "hold")
            _held.push_back({index, words.size() > 1 ? int(number(words[1])) : 3, section.start, section.start + section.beats,
                             swell.from, swell.to, low, high});
        else if (kind == "roots")
            _write_roots(section, part, low, swell);
        else if (kind == "hit")
            _write_hits(section, part, words, low, swell);
        else if (kind == "arp")
            _write_pattern(section, part, words, low, high, swell);
        else
            _write_melody(section, part, words, low, high, swell);
    }

    void _write_roots(const Section& section, Part& part, int low, const Swell& swell) {
        for (const Chord& chord : _score.chords)
            if (chord.beat >= section.start - HAIR && chord.beat < section.start + section.beats - HAIR)
                part.notes.push_back({chord.beat, chord.beats, lowest(chord.bass, low), swell.at(chord.beat)});
    }

    // "hit X..x..o.": the signs share the bar; several bars take turns.
    void _write_hits(const Section& section, Part& part, const Words& words, int low, const Swell& swell) {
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
                    part.notes.push_back({.beat = beat, .beats = _score.bar / double(signs.size()), .midi = low,
                                          .strength = std::min(1.0f, swell.at(beat) * weight), .accent = signs[i] == 'X'});
            }
        }
    }

    // The tone that one sign of a pattern means over a chord; -1: none.
    static int _pattern_tone(char sign, const Chord& chord, int low, int high) {
        int root = lowest(chord.bass, low);
        if (sign == 'r')
            return root;
        if (sign == 'o')
            return root + 12;
        if (sign == 'f') {                             // the fifth, or what the chord has near it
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

    void _write_pattern(const Section& section, Part& part, const Words& words, int low, int high, const Swell& swell) {
        double step = words.size() > 1 ? number(words[1]) : 0.5;
        std::vector<Words> bars(1);
        for (size_t i = 2; i < words.size(); i++)
            words[i] == "|" ? bars.push_back({}) : bars.back().push_back(words[i]);
        size_t sounding = 0;                           // notes of the last step begin here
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
                            part.notes.push_back({.beat = beat, .beats = step, .midi = midi, .strength = swell.at(beat) * (accent ? 1.2f : 1),
                                                  .accent = accent, .cut = signs[i].find('^') != std::string::npos});
                    }
                }
            }
        }
    }

    int _degree(int degree, int sharp) const {
        int octave = int(std::floor(degree / 7.0));
        return _score.tonic + 12 * octave + _score.mode[size_t(degree - 7 * octave)] + sharp;
    }

    // "$night+2~*2": a motif moved in the scale, upside down, slower.
    void _write_motif(Part& part, const std::string& word, double& beat, int& last) {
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
            if (sign == '+' || sign == '-') up += int(sign == '+' ? value : -value);
            else if (sign == '*') slower = value;
            else if (sign == '/') slower = 1 / value;
            else give_up("a motif can't be changed by \"" + word + "\"");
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

    void _write_melody(const Section& section, Part& part, const Words& words, int low, int high, const Swell& swell) {
        struct Mark {
            double beat;
            float strength;
            bool moves;                                // towards the next mark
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
                    give_up(part.name + ": bar " + std::to_string(int((beat - section.start) / _score.bar) + 1) + " of section " + section.name + " has the wrong length");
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
                strength += (marks[mark + 1].strength - strength) * float((note.beat - marks[mark].beat) / (marks[mark + 1].beat - marks[mark].beat));
            note.strength = std::min(1.0f, strength * (note.accent ? 1.2f : 1));
        }
        _shape_phrases(part, first);
    }

    // A letter near the last note, a letter with its octave, or a degree of the key.
    int _read_note(const std::string& word, int last, double beats) {
        if (!std::isalpha(word[0])) {
            Step step = read_step(word, beats);
            return _degree(step.degree, step.sharp);
        }
        if (std::isdigit(word.back()))
            return midi_of(word) + _shift;
        size_t at = 0;
        int midi = lowest(pitch_class(word, at) + _shift, last - 6);
        return midi;
    }

    // Each phrase rises to its middle and relaxes at its end.
    void _shape_phrases(Part& part, size_t first) {
        for (size_t from = first; from < part.notes.size();) {
            size_t to = from + 1;
            while (to < part.notes.size() && part.notes[to].beat <= part.notes[to - 1].beat + part.notes[to - 1].beats + 0.01)
                to++;
            double start = part.notes[from].beat, beats = part.notes[to - 1].beat + part.notes[to - 1].beats - start;
            for (; from < to; from++)
                if (beats >= _score.bar)
                    part.notes[from].strength *= float(0.93 + 0.13 * std::sin(PI * std::min(1.0, (part.notes[from].beat - start) / beats * 1.15)));
        }
    }
};

}  // namespace

bool Chord::has(int midi) const { return std::find(tones.begin(), tones.end(), midi % 12) != tones.end(); }

double Score::seconds(double beat) const {
    double loops = std::floor(beat / beats());
    beat -= loops * beats();
    size_t whole = std::min(size_t(beat), beat_seconds.size() - 2);
    return loops * beat_seconds.back() + beat_seconds[whole] + (beat_seconds[whole + 1] - beat_seconds[whole]) * (beat - double(whole));
}

const Chord& Score::chord_at(double beat) const {
    for (size_t i = chords.size(); i-- > 1;)
        if (chords[i].beat <= beat + HAIR)
            return chords[i];
    return chords[0];
}

int Score::find_part(const std::string& part) const {
    for (size_t i = 0; i < parts.size(); i++)
        if (parts[i].name == part)
            return int(i);
    return -1;
}

Score read_score(const std::string& path) { return Reader().read(path); }

std::string place_in_score() { return source + ":" + std::to_string(source_line); }
