#include "art/painter/picture.h"
#include "art/sound/measure.h"
#include "art/sound/sound_file.h"
#include "art/sound/synth.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>

// hear_tape PATH: evaluates a recording made by "listen PATH" in a script. Writes PATH.wav and
// PATH.png, and prints the loudness second by second and how clearly each sound stood out.
namespace {

constexpr double STEP = 0.02, LONGEST = 0.4;  // s: time resolution; the longest part of a sound that is examined
constexpr float DEPTH = 12;                   // dB below its loudest moment, up to which a sound counts
constexpr size_t FROM_ROW = 24;               // row of the spectrum for 210 Hz, the lowest frequency that a phone plays

struct Started {
    double at = 0, db = 0, pitch = 1;
    int voice = 0;
    std::string file;
};

struct Tally {
    int count = 0, cut = 0;
    double clear = 0, least = 0, db = 0, loud = 0;
};

Wave part(const Wave& wave, double from, double seconds) {
    size_t start = std::min(size_t(from * SYNTH_RATE), wave.size()),
           end = std::min(start + size_t(seconds * SYNTH_RATE), wave.size());
    return Wave(wave.begin() + long(start), wave.begin() + long(end));
}

const Wave& file_of(const Started& started) {
    static std::map<std::string, Wave> read;
    Wave& file = read[started.file];
    std::vector<Wave> channels;
    int rate = 0;
    if (file.empty() && read_sound(started.file, channels, rate))
        file = channels[0];
    return file;
}

// The sound as the mixer played it, with its pitch and volume.
Wave as_played(const Started& started, double seconds) {
    const Wave& file = file_of(started);
    Wave wave(size_t(seconds * SYNTH_RATE));
    for (size_t i = 0; i < wave.size(); i++) {
        double place = double(i) * started.pitch;
        size_t at = size_t(place);
        if (at + 1 >= file.size())
            break;
        float share = float(place - double(at));
        wave[i] = float(from_db(started.db)) * (file[at] * (1 - share) + file[at + 1] * share);
    }
    return wave;
}

// How much of a sound isn't masked by others, at its own moments and frequencies. 0 dB: all of it;
// below -6 dB: the others mask it.
double clearness(const Wave& own, const Wave& all) {
    auto mine = spectrogram(own, SYNTH_RATE, int(LONGEST / STEP), LONGEST),
         heard = spectrogram(all, SYNTH_RATE, int(LONGEST / STEP), LONGEST);
    float most = -99;
    for (auto& column : mine)
        most = std::max(most, *std::max_element(column.begin() + FROM_ROW, column.end()));
    double sum = 0, count = 1e-9;
    for (size_t t = 0; t < mine.size(); t++)
        for (size_t row = FROM_ROW; row < mine[t].size(); row++)
            if (float db = mine[t][row]; db > most - DEPTH) {
                sum += std::min(db - heard[t][row], 0.0f);
                count++;
            }
    return sum / count;
}

// Loudness of all channels together, in blocks of 0.4 s, without the quiet ones (ITU-R BS.1770).
double whole_loudness(const std::vector<Wave>& sides) {
    const size_t hop = size_t(0.1 * SYNTH_RATE), count = sides[0].size() / hop;
    std::vector<double> energy(count);
    for (const Wave& side : sides) {
        LoudnessWeight weight(SYNTH_RATE);
        for (size_t i = 0; i < count * hop; i++) {
            double y = weight.run(side[i]);
            energy[i / hop] += y * y;
        }
    }
    double gate = 1e-7, mean = 0;
    for (int pass = 0; pass < 2; pass++, gate = std::max(gate, mean * 0.1)) {
        double sum = 0;
        int blocks = 0;
        for (size_t i = 0; i + 4 <= count; i++)
            if (double block = (energy[i] + energy[i + 1] + energy[i + 2] + energy[i + 3]) / double(4 * hop);
                block > gate) {
                sum += block;
                blocks++;
            }
        mean = sum / std::max(1, blocks);
    }
    return -0.691 + 10 * std::log10(mean + 1e-12);
}

// The share of time, in percent, in which the sounds together exceeded the range of the mixer and
// were limited. Music isn't included.
double pressed(const std::vector<Started>& all, size_t length) {
    Wave sum(length);
    for (const Started& one : all) {
        Wave own = as_played(one, double(file_of(one).size()) / SYNTH_RATE / one.pitch);
        size_t at = size_t(one.at * SYNTH_RATE);
        for (size_t i = 0; i < own.size() && at + i < length; i++)
            sum[at + i] += own[i];
    }
    const size_t BLOCK = size_t(0.05 * SYNTH_RATE);
    size_t over = 0;
    for (size_t at = 0; at + BLOCK <= length; at += BLOCK)
        over += std::any_of(sum.begin() + long(at), sum.begin() + long(at + BLOCK),
                            [](float x) { return std::fabs(x) > 1; });
    return 100.0 * double(over) / (double(length) / double(BLOCK));
}

std::string name_of(const std::string& file) {
    std::string name = std::filesystem::path(file).stem();
    bool variant = name.size() > 2 && name[name.size() - 2] == '_' && std::isdigit(name.back());
    return variant ? name.substr(0, name.size() - 2) : name;
}

void draw(const Wave& wave, const std::string& path) {
    constexpr int HIGH = 60, A_SECOND = 24;
    double seconds = double(wave.size()) / SYNTH_RATE;
    int wide = std::max(1, int(seconds * A_SECOND));
    painter::Picture picture(wide, HIGH + SPECTRUM_ROWS * 2, {12, 10, 18, 255});
    auto spectrum = spectrogram(wave, SYNTH_RATE, wide, seconds);
    for (int x = 0; x < wide; x++) {
        float most = 0;
        for (float y : part(wave, x * seconds / wide, seconds / wide))
            most = std::max(most, std::fabs(y));
        for (int y = 0; y < int(most * HIGH); y++)
            picture.set(x, HIGH - 1 - y, {110, 220, 130, 255});
        for (int row = 0; row < SPECTRUM_ROWS * 2; row++) {
            double level = std::clamp((spectrum[size_t(x)][size_t(row / 2)] + 15) / 65, 0.0f, 1.0f);
            picture.set(x, HIGH + SPECTRUM_ROWS * 2 - 1 - row,
                        {uint8_t(255 * std::min(1.0, level * 1.5)), uint8_t(255 * level * level),
                         uint8_t(255 * std::pow(level, 4) + 30 * level), 255});
        }
    }
    painter::write_png(picture, path);
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2)
        return std::fputs("usage: hear_tape PATH\n", stderr), 2;
    std::string path = argv[1];
    std::ifstream mix(path + ".tape", std::ios::binary), list(path + ".list");
    std::vector<Wave> sides(2);
    Wave middle;
    for (float pair[2]; mix.read(reinterpret_cast<char*>(pair), sizeof pair);) {
        sides[0].push_back(pair[0]);
        sides[1].push_back(pair[1]);
        middle.push_back((pair[0] + pair[1]) / 2);
    }
    if (middle.empty())
        return std::fprintf(stderr, "no %s.tape\n", path.c_str()), 1;
    write_wav(path + ".wav", sides, int(SYNTH_RATE));
    draw(middle, path + ".png");

    double seconds = double(middle.size()) / SYNTH_RATE;
    std::printf("the loudest moment of each second, in dB:");
    for (int second = 0; second < seconds; second++)
        std::printf("%s%4.0f", second % 20 ? "" : "\n ", loudness(part(middle, second, 1)));

    std::vector<Started> all;
    for (Started next; list >> next.at >> next.voice >> next.db >> next.pitch >> next.file;)
        all.push_back(next);
    std::printf("\n\n%.1f LUFS as a whole; too much for the mixer %.1f %% of the time\n", whole_loudness(sides),
                pressed(all, middle.size()));
    std::map<std::string, Tally> tallies;
    for (size_t i = 0; i < all.size(); i++) {
        Wave own = as_played(all[i], LONGEST);
        double clear = clearness(own, part(middle, all[i].at, LONGEST));
        Tally& tally = tallies[name_of(all[i].file)];
        tally.count++;
        tally.clear += clear;
        tally.least = std::min(tally.least, clear);
        tally.db += all[i].db;
        tally.loud += loudness(own);
        double end = all[i].at + double(file_of(all[i]).size()) / SYNTH_RATE / all[i].pitch - 0.05;
        for (size_t k = i + 1; k < all.size() && all[k].at < end; k++)
            if (all[k].voice == all[i].voice) {
                tally.cut++;
                break;
            }
    }
    std::printf("\n%-22s times  at dB  heard at  clear  least  cut short\n", "");
    for (auto& [name, tally] : tallies)
        std::printf("%-22s %5d %6.1f %9.1f %6.1f %6.1f %10d\n", name.c_str(), tally.count, tally.db / tally.count,
                    tally.loud / tally.count, tally.clear / tally.count, tally.least, tally.cut);
}
