#include "art/music/mix.h"
#include "art/sound/sound_file.h"
#include "engine/sound/samples.h"

#include <cstdio>
#include <cstdlib>

// bake_music SCORE.txt PACKED: renders a score to assets/music/<its name>.ogg. Prints one line for
// each fault of the score or of the rendered piece.
namespace {

constexpr double OGG_QUALITY = 0.15;
std::string packed, piece;

// How smoothly the wave continues where the loop closes, compared to the rest of the piece.
double seam(const Wave& wave) {
    size_t size = wave.size();
    auto bend = [&](size_t i) {
        return std::fabs(wave[i % size] - 3 * wave[(i + 1) % size] + 3 * wave[(i + 2) % size] - wave[(i + 3) % size]);
    };
    double at_seam = 0, usual = 1e-6;
    for (size_t i = size - 6; i < size + 3; i++)
        at_seam = std::max(at_seam, double(bend(i)));
    for (size_t i = size - size_t(MUSIC_RATE / 20); i < size + size_t(MUSIC_RATE / 20); i++)
        usual = std::max(usual, i >= size - 6 && i < size + 3 ? 0.0 : double(bend(i)));
    return at_seam / usual;
}

// The longest silence in seconds. In a fight, players would think that it is over.
double silence(const Ring& ring) {
    constexpr double HUSHED = 3e-4;  // 20 dB below the whole piece
    const size_t block = size_t(MUSIC_RATE / 10);
    LoudnessWeight left(MUSIC_RATE), right(MUSIC_RATE);
    size_t now = 0, most = 0;
    for (size_t at = 0; at + block <= ring.length(); at += block) {
        double sum = 0;
        for (size_t i = at; i < at + block; i++) {
            double l = left.run(ring.left[i]), r = right.run(ring.right[i]);
            sum += l * l + r * r;
        }
        now = sum < HUSHED * double(block) ? now + 1 : 0;
        most = std::max(most, now);
    }
    return double(most) / 10;
}

// Reads the packed file and loops it as the game does.
Ring read_back(const std::string& path) {
    std::vector<Wave> heard;
    int rate = 0;
    const size_t blend = size_t(OggLoop::BLEND * MUSIC_RATE);
    if (!read_sound(path, heard, rate) || heard.size() != 2 || heard[0].size() < 2 * blend)
        return Ring(0);
    Ring ring(heard[0].size() - blend);
    for (size_t i = 0; i < ring.length(); i++) {
        float old = i < blend ? 1 - float(i) / float(blend) : 0;
        ring.left[i] = heard[0][i] * (1 - old) + (i < blend ? heard[0][ring.length() + i] * old : 0);
        ring.right[i] = heard[1][i] * (1 - old) + (i < blend ? heard[1][ring.length() + i] * old : 0);
    }
    return ring;
}

std::vector<std::string> complaints(const Ring& ring) {
    std::vector<std::string> all;
    char text[120];
    auto complain = [&](const char* pattern, double value) {
        std::snprintf(text, sizeof text, pattern, value);
        all.push_back(text);
    };
    if (ring.length() == 0)
        return {"can't be read back"};
    double seconds = double(ring.length()) / MUSIC_RATE, most = 0;
    for (const Wave* wave : {&ring.left, &ring.right})
        for (float x : *wave)
            most = std::max(most, double(std::fabs(x)));
    if (seconds < 45 || seconds > 200)
        complain("lasts %.0f s instead of 45 to 200", seconds);
    if (most > 0.97)
        complain("clips, its peak is %.2f", most);
    if (double level = loudness(ring); std::fabs(level - LOUDNESS) > 0.7)
        complain("is %.1f dB too loud", level - LOUDNESS);
    if (double hushed = silence(ring); hushed > 0.5)
        complain("falls silent for %.1f s", hushed);
    if (double join = std::max(seam(ring.left), seam(ring.right)); join > 2)
        complain("its loop clicks, %.1f times as rough as around it", join);
    return all;
}

}  // namespace

void give_up(const std::string& reason) {
    std::exit(write_bake(packed, "music", piece, {}, {place_in_score() + ": " + reason}) ? 0 : 1);
}

int main(int argc, char** argv) {
    if (argc != 3)
        return std::fputs("usage: bake_music SCORE.txt PACKED\n", stderr), 2;
    std::string source = argv[1];
    packed = argv[2];
    piece = source.substr(source.rfind('/') + 1);
    piece = piece.substr(0, piece.rfind('.'));
    Score score = read_score(source);
    for (const Part& part : score.parts)
        if (family_of(part.instrument) == Family::UNKNOWN)
            give_up("there is no instrument \"" + part.instrument + "\"");

    for (auto& [name, db] : score.land)
        if (!is_land(name))
            give_up("no land sounds like \"" + name + "\"");

    std::vector<std::string> faults = find_clashes(score), jumps = find_jumps(score);
    faults.insert(faults.end(), jumps.begin(), jumps.end());
    Ring ring = perform(score);
    std::string file = "assets/music/" + piece + ".ogg";
    std::vector<Wave> channels = {ring.left, ring.right};
    for (Wave& channel : channels) {
        Wave start(channel.begin(), channel.begin() + long(OggLoop::BLEND * MUSIC_RATE));
        channel.insert(channel.end(), start.begin(), start.end());
    }
    if (!write_ogg(packed + "/" + file, channels, int(MUSIC_RATE), OGG_QUALITY))
        return std::fprintf(stderr, "%s can't be written\n", file.c_str()), 1;  // the next build tries again
    for (const std::string& complaint : complaints(read_back(packed + "/" + file)))
        faults.push_back(complaint);
    for (std::string& fault : faults)
        fault = source + ": " + fault;
    return write_bake(packed, "music", piece, {file}, faults) ? 0 : 1;
}
