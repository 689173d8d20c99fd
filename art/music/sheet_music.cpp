#include "art/music/mix.h"
#include "art/painter/picture.h"
#include "art/sound/measure.h"

#include <cstdio>
#include <cstdlib>

// sheet_music SCORE.txt OUT.png: draws the notes of all parts in colours over the spectrum and the
// waveform, and reports how clearly the melody stands out.
using painter::Picture;

namespace {

constexpr int WIDTH = 1500, ROLL = 300, WAVE = 60;
constexpr uint8_t COLOURS[10][3] = {{255, 90, 80},  {90, 220, 255},  {140, 255, 120}, {255, 220, 80},  {200, 140, 255},
                                    {255, 150, 60}, {160, 160, 160}, {80, 120, 255},  {255, 120, 200}, {220, 255, 200}};

void fill(Picture& picture, double x0, double x1, int y, int height, const uint8_t* colour) {
    for (int x = int(x0); x < std::max(int(x0) + 1, int(x1)); x++)
        for (int row = 0; row < height; row++)
            picture.set(x, y + row, {colour[0], colour[1], colour[2], 255});
}

double energy(const Ring& ring, double from, double to, double hz) {
    Filter filter;
    filter.set(hz, 8, MUSIC_RATE);
    double sum = 1e-9;
    for (size_t i = size_t(from * MUSIC_RATE); i < size_t(to * MUSIC_RATE); i++) {
        size_t at = i % ring.length();
        filter.run(ring.left[at] + ring.right[at]);
        sum += double(filter.band) * filter.band;
    }
    return sum;
}

// Reports by how many dB the melody is louder than all other parts together, at its own first four partials.
void tell_lead(const Score& score, const std::vector<Ring>& parts, size_t index) {
    Ring others(parts[0].length());
    for (size_t p = 0; p < parts.size(); p++)
        for (size_t i = 0; p != index && i < others.length(); i++) {
            others.left[i] += parts[p].left[i];
            others.right[i] += parts[p].right[i];
        }
    std::vector<double> clear;
    std::string weak;
    for (const Note& note : score.parts[index].notes) {
        double from = score.seconds(note.beat) + 0.08,
               to = std::max(from + 0.05, score.seconds(note.beat + note.beats) - 0.03);
        double own = 0, rest = 0;
        for (int partial = 1; partial <= 4; partial++) {
            double hz = 440 * std::exp2((note.midi - 69) / 12.0) * partial;
            own += energy(parts[index], from, to, hz);
            rest += energy(others, from, to, hz);
        }
        clear.push_back(10 * std::log10(own / rest));
        if (clear.back() < 0)
            weak += " " + std::to_string(int(note.beat / score.bar) + 1);
    }
    if (clear.empty())
        return;
    std::sort(clear.begin(), clear.end());
    std::printf("  lead %-6s %.1f dB above the rest, a tenth of its notes under %.1f; weak in bars%s\n",
                score.parts[index].name.c_str(), clear[clear.size() / 2], clear[clear.size() / 10],
                weak.empty() ? ": none" : weak.c_str());
}

}  // namespace

void give_up(const std::string& reason) {
    std::fprintf(stderr, "%s: %s\n", place_in_score().c_str(), reason.c_str());
    std::exit(1);
}

int main(int argc, char** argv) {
    if (argc != 3)
        return std::fputs("usage: sheet_music SCORE.txt OUT.png\n", stderr), 2;
    Score score = read_score(argv[1]);
    for (const std::string& clash : find_clashes(score))
        std::printf("  %s\n", clash.c_str());
    std::vector<Ring> parts;
    for (size_t i = 0; i < score.parts.size(); i++)
        parts.push_back(play_alone(score, i));
    Ring ring = perform(score);
    double seconds = double(ring.length()) / MUSIC_RATE;
    std::printf("%s: %.1f s, %.0f bars, %.1f LUFS\n", score.name.c_str(), seconds, score.beats() / score.bar,
                loudness(ring));
    for (size_t i = 0; i < parts.size(); i++)
        if (score.parts[i].leads)
            tell_lead(score, parts, i);

    Picture sheet(WIDTH, ROLL + SPECTRUM_ROWS * 2 + WAVE, {12, 10, 18, 255});
    for (size_t p = 0; p < score.parts.size(); p++)
        for (const Note& note : score.parts[p].notes)
            fill(sheet, score.seconds(note.beat) / seconds * WIDTH,
                 score.seconds(note.beat + note.beats) / seconds * WIDTH - 1, ROLL - (note.midi - 22) * 4, 3,
                 COLOURS[p % 10]);
    const uint8_t bar[3] = {60, 55, 80};
    for (const Section& section : score.sections)
        fill(sheet, score.seconds(section.start) / seconds * WIDTH, 0, 0, ROLL, bar);
    Wave mono(ring.length());
    for (size_t i = 0; i < mono.size(); i++)
        mono[i] = (ring.left[i] + ring.right[i]) / 2;
    auto spectrum = spectrogram(mono, MUSIC_RATE, WIDTH, seconds);
    for (int x = 0; x < WIDTH; x++) {
        for (int row = 0; row < SPECTRUM_ROWS; row++) {
            double level = std::clamp((spectrum[size_t(x)][size_t(row)] + 20) / 65, 0.0f, 1.0f);
            const uint8_t colour[3] = {uint8_t(255 * std::min(1.0, level * 1.4)), uint8_t(255 * level * level),
                                       uint8_t(255 * std::pow(level, 4) + 30 * level)};
            fill(sheet, x, x + 1, ROLL + (SPECTRUM_ROWS - 1 - row) * 2, 2, colour);
        }
        float most = 0;
        for (size_t i = mono.size() * size_t(x) / WIDTH; i < mono.size() * size_t(x + 1) / WIDTH; i++)
            most = std::max(most, std::fabs(mono[i]));
        int half = int(most * WAVE / 2);
        fill(sheet, x, x + 1, ROLL + SPECTRUM_ROWS * 2 + WAVE / 2 - half, 2 * half + 1, COLOURS[7]);
    }
    return painter::write_png(sheet, argv[2]) ? 0 : 1;
}
