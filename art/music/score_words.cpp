#include "art/music/score_words.h"

#include <cstdlib>

namespace {

// clang-format off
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
// clang-format on

const std::map<std::string, float> DYNAMICS = {{"PP", 0.25f}, {"P", 0.36f}, {"MP", 0.49f},
                                               {"MF", 0.62f}, {"F", 0.78f}, {"FF", 0.95f}};

}  // namespace

const std::vector<int>* find_mode(const std::string& name) {
    auto found = MODES.find(name);
    return found == MODES.end() ? nullptr : &found->second;
}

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
