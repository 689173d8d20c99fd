#include "art/sound/measure.h"
#include "art/sound/sound_file.h"
#include "art/sound/synth.h"

#include <cstdio>
#include <cstring>
#include <filesystem>

// bake_sounds FAMILY.txt PACKED: renders every sound of the family into assets/sfx. Faults are
// reported with file and line; all other sounds are still rendered.
namespace {

constexpr double WAV_SECONDS = 0.7;  // longer sounds are packed as ogg
constexpr double OGG_QUALITY = 0.3;
constexpr double MOST_SECONDS = 6;

constexpr double MOST_SQUEEZED = 6;  // dB; more is audible as distortion

std::string complaint(const Family& family, const Patch& patch, const Rendered& made) {
    Measured m = measure(made.wave);
    char text[160] = "";
    if (m.peak_db > -0.9)
        std::snprintf(text, sizeof text, "clips, its peak is %.1f dB", m.peak_db);
    else if (std::fabs(m.loudness - patch.loudness) > 1)
        std::snprintf(text, sizeof text, "sounds at %.1f dB instead of %.1f: too much of it is a short peak",
                      m.loudness, patch.loudness);
    else if (made.squeezed_db > MOST_SQUEEZED)
        std::snprintf(text, sizeof text, "is too loud for its length, %.1f dB of its peak are lost", made.squeezed_db);
    else if (family.quick && m.onset_ms > 10)
        std::snprintf(text, sizeof text, "answers only after %.0f ms", m.onset_ms);
    else if (m.seconds > MOST_SECONDS)
        std::snprintf(text, sizeof text, "lasts %.1f s", m.seconds);
    return text;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 3)
        return std::fputs("usage: bake_sounds FAMILY.txt PACKED\n", stderr), 2;
    std::string source = argv[1], packed = argv[2];
    Family family = read_family(source);
    std::vector<std::string> made, faults = family.problems;
    for (const Patch& patch : family.patches) {
        for (int variant = 0; variant < patch.variants && !patch.shape; variant++) {
            std::string file =
                "assets/sfx/" + patch.name + (patch.variants > 1 ? "_" + std::to_string(variant + 1) : "");
            Rendered sound = render(patch, variant);
            const Wave& wave = sound.wave;
            std::string wrong = complaint(family, patch, sound);
            if (!wrong.empty())
                faults.push_back(source + ":" + std::to_string(patch.line) + ": " + file + " " + wrong);
            bool as_wav = patch.as_wav || double(wave.size()) < WAV_SECONDS * SYNTH_RATE;
            file += as_wav ? ".wav" : ".ogg";
            if (!(as_wav ? write_wav(packed + "/" + file, {wave}, int(SYNTH_RATE))
                         : write_ogg(packed + "/" + file, {wave}, int(SYNTH_RATE), OGG_QUALITY)))
                return std::fprintf(stderr, "%s can't be written\n", file.c_str()), 1;  // the next build tries again
            made.push_back(file);
        }
    }
    return write_bake(packed, "sfx", family.name, made, faults) ? 0 : 1;
}
