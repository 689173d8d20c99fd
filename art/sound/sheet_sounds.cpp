#include "art/painter/picture.h"
#include "art/sound/measure.h"
#include "art/sound/sound_file.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>

// sheet_sounds PACKED OUT.png FAMILY-OR-NAME...: draws the waveforms and spectra of all these
// sounds side by side, and prints their figures as a table. Sounds that look alike sound alike.
using painter::Picture;

namespace {

constexpr int WIDTH = 150, WAVE = 30, GAP = 6, COLUMNS = 10;
constexpr int LETTER = 4;

// Writes small letters, 3 x 5 pixels, with one bit for each pixel, row by row.
void write_text(Picture& picture, int x, int y, const std::string& text) {
    static const std::string KNOWN = "abcdefghijklmnopqrstuvwxyz0123456789_.";
    static const uint16_t BITS[] = {
        0b010101111101101, 0b110101110101110, 0b011100100100011, 0b110101101101110, 0b111100110100111,
        0b111100110100100, 0b011100101101011, 0b101101111101101, 0b111010010010111, 0b001001001101010,
        0b101101110101101, 0b100100100100111, 0b101111111101101, 0b110101101101101, 0b010101101101010,
        0b110101110100100, 0b010101101111011, 0b110101110101101, 0b011100010001110, 0b111010010010010,
        0b101101101101111, 0b101101101101010, 0b101101111111101, 0b101101010101101, 0b101101010010010,
        0b111001010100111, 0b111101101101111, 0b010110010010111, 0b110001010100111, 0b110001010001110,
        0b101101111001001, 0b111100110001110, 0b011100111101111, 0b111001010010010, 0b111101111101111,
        0b111101111001110, 0b000000000000111, 0b000000000000010};
    for (char letter : text) {
        size_t at = KNOWN.find(letter);
        for (int bit = 0; at != std::string::npos && bit < 15; bit++)
            if (BITS[at] >> (14 - bit) & 1)
                picture.set(x + bit % 3, y + bit / 3, {255, 255, 255, 255});
        x += LETTER;
    }
}

void draw(Picture& picture, int x, int y, const std::string& name, const Wave& wave, double seconds) {
    write_text(picture, x, y, name);
    y += 7;
    for (int column = 0; column < WIDTH; column++) {
        size_t from = size_t(column * seconds / WIDTH * 48000), to = size_t((column + 1) * seconds / WIDTH * 48000);
        float low = 0, high = 0;
        for (size_t i = from; i < to && i < wave.size(); i++) {
            low = std::min(low, wave[i]);
            high = std::max(high, wave[i]);
        }
        for (int row = int(WAVE / 2 * (1 - high)); row <= int(WAVE / 2 * (1 - low)); row++)
            picture.set(x + column, y + row, {110, 220, 130, 255});
    }
    y += WAVE;
    auto spectrum = spectrogram(wave, 48000, WIDTH, seconds);
    float most = -99;
    for (auto& column : spectrum)
        for (float db : column)
            most = std::max(most, db);
    for (int column = 0; column < WIDTH; column++)
        for (int row = 0; row < SPECTRUM_ROWS; row++) {
            double level = std::clamp(1 + (spectrum[size_t(column)][size_t(row)] - most) / 65, 0.0f, 1.0f);
            picture.set(x + column, y + SPECTRUM_ROWS - 1 - row,
                        {uint8_t(255 * std::min(1.0, level * 1.5)), uint8_t(255 * level * level),
                         uint8_t(255 * std::pow(level, 4) + 30 * level), 255});
        }
}

// Lists variants that are more similar to another sound of this sheet than to the other variants of
// their own. Compares how the spectra change within the first half second, independent of loudness.
void tell_mixed_up(const std::vector<std::string>& names, const std::vector<Wave>& waves) {
    constexpr int STEPS = 50;
    constexpr float DEPTH = 45;  // dB; anything softer isn't audible
    auto sound_of = [](std::string name) { return name.substr(0, name.find_last_not_of("_12345678") + 1); };
    std::vector<std::vector<float>> heard;
    for (const Wave& wave : waves) {
        std::vector<float> all;
        for (auto& step : spectrogram(wave, 48000, STEPS, 0.5))
            all.insert(all.end(), step.begin(), step.end());
        float most = *std::max_element(all.begin(), all.end());
        for (float& db : all)
            db = std::max(db - most, -DEPTH);
        heard.push_back(all);
    }
    for (size_t i = 0; i < names.size(); i++) {
        double own = 1e9, strange = 1e9;
        size_t taken_for = i;
        for (size_t k = 0; k < names.size(); k++) {
            double apart = 0;
            for (size_t j = 0; j < heard[i].size(); j++)
                apart += (heard[i][j] - heard[k][j]) * (heard[i][j] - heard[k][j]);
            if (k != i && sound_of(names[k]) == sound_of(names[i])) {
                own = std::min(own, apart);
            } else if (k != i && apart < strange) {
                strange = apart;
                taken_for = k;
            }
        }
        if (own < 1e9 && strange < own)
            std::printf("%s could be taken for %s\n", names[i].c_str(), names[taken_for].c_str());
    }
}

// All files of the named families, and all whose name contains one of the words.
std::vector<std::string> choose(const std::string& packed, const std::vector<std::string>& words) {
    std::vector<std::string> chosen;
    for (const auto& entry : std::filesystem::directory_iterator(packed + "/.baked/sfx")) {
        if (entry.path().extension() != ".list")
            continue;
        std::ifstream list(entry.path());
        for (std::string file; std::getline(list, file);)
            for (const std::string& word : words)
                if (entry.path().stem() == word || file.find(word) != std::string::npos) {
                    chosen.push_back(file);
                    break;
                }
    }
    std::sort(chosen.begin(), chosen.end());
    return chosen;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 4)
        return std::fputs("usage: sheet_sounds PACKED OUT.png FAMILY-OR-NAME...\n", stderr), 2;
    std::vector<std::string> files = choose(argv[1], {argv + 3, argv + argc});
    if (files.empty())
        return std::fputs("no such sound\n", stderr), 1;
    std::vector<Wave> waves;
    double longest = 0;
    std::printf("%-26s %6s %6s %6s %6s %6s %6s %5s   %% <200 <800  <3k  <8k  >8k\n", "", "s", "loud", "peak", "onset",
                "centre", "tonal", "phone");
    for (const std::string& file : files) {
        std::vector<Wave> channels;
        int rate = 0;
        if (!read_sound(std::string(argv[1]) + "/" + file, channels, rate))
            return std::fprintf(stderr, "%s can't be read\n", file.c_str()), 1;
        Measured m = measure(channels[0]);
        std::printf("%-26s %6.2f %6.1f %6.1f %6.1f %6.0f %6.2f %5.1f     ", file.substr(11).c_str(), m.seconds,
                    m.loudness, m.peak_db, m.onset_ms, m.centre_hz, m.tonal, m.phone_db);
        for (double band : m.bands)
            std::printf("%5.0f", band * 100);
        std::puts("");
        longest = std::max(longest, m.seconds);
        waves.push_back(channels[0]);
    }
    int columns = std::min<int>(COLUMNS, int(files.size())), rows = int(files.size() + size_t(columns) - 1) / columns;
    int height = 7 + WAVE + SPECTRUM_ROWS + GAP;
    Picture sheet(columns * (WIDTH + GAP), rows * height, {12, 10, 18, 255});
    std::vector<std::string> names;
    for (const std::string& file : files)
        names.push_back(file.substr(11, file.rfind('.') - 11));
    tell_mixed_up(names, waves);
    for (size_t i = 0; i < files.size(); i++) {
        const std::string& name = names[i];
        char length[16];
        std::snprintf(length, sizeof length, " %.2f", double(waves[i].size()) / 48000);
        draw(sheet, int(i) % columns * (WIDTH + GAP), int(i) / columns * height, name + length, waves[i],
             std::min(longest, std::max(0.3, double(waves[i].size()) / 48000)));
    }
    return painter::write_png(sheet, argv[2]) ? 0 : 1;
}
