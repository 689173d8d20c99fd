#include "art/music/mix.h"

namespace {

constexpr double RATE = MUSIC_RATE;
constexpr double PRESSED_AT = -18;  // LUFS of the signal that enters the compressor

void scale(Ring& ring, double gain) {
    for (Wave* wave : {&ring.left, &ring.right})
        for (float& x : *wave)
            x *= float(gain);
}

// Musicians play slightly early or late, and never the same way twice.
Tone humanise(const Score& score, const Part& part, const Note& note, Dice& dice) {
    Family family = family_of(part.instrument);
    double spread = family == Family::SUSTAINED ? 0.007 : family == Family::DRUM ? 0.0035 : 0.006;
    double end = note.beat + note.beats;
    if (family == Family::PLUCKED) {  // plucked strings ring until the chord changes
        const Chord& chord = score.chord_at(note.beat);
        end = std::max(end, chord.beat + chord.beats);
    }
    double in_bar = std::fmod(note.beat + 1e-6, score.bar);
    double weight = in_bar < 1e-3 ? 1.03 : std::fmod(in_bar, 1) < 1e-3 ? 1 : 0.965;
    Tone tone;
    tone.at = score.seconds(note.beat) + dice.bell() * spread;
    tone.seconds = (score.seconds(end) - score.seconds(note.beat)) * (note.cut ? 0.5 : 1);
    tone.midi = note.midi;
    tone.strength = float(std::min(1.0, note.strength * (1 + 0.045 * dice.bell()) * weight));
    tone.accent = note.accent;
    return tone;
}

void play_part(const Score& score, const Part& part, uint64_t seed, Ring& ring) {
    std::vector<Note> notes = part.notes;
    std::stable_sort(notes.begin(), notes.end(), [](const Note& a, const Note& b) {
        return a.voice != b.voice ? a.voice < b.voice : a.beat < b.beat;
    });
    bool sustained = family_of(part.instrument) == Family::SUSTAINED;
    std::vector<Tone> phrase;
    uint64_t phrases = 0;
    auto end_phrase = [&] {
        if (!phrase.empty())
            play_phrase(part.instrument, phrase, Dice(seed + phrases++ * 13), ring);
        phrase.clear();
    };
    for (size_t i = 0; i < notes.size(); i++) {
        Dice dice(seed + i * 31 + 7);
        Tone tone = humanise(score, part, notes[i], dice);
        if (!sustained) {
            play_tone(part.instrument, tone, dice, ring);
            continue;
        }
        const Note* before = i ? &notes[i - 1] : nullptr;
        if (before && (before->voice != notes[i].voice || before->cut ||
                       std::fabs(before->beat + before->beats - notes[i].beat) > 0.01))
            end_phrase();
        phrase.push_back(tone);
    }
    end_phrase();
}

// Reverb of eight delay lines that feed each other. Their lengths vary slightly, a whole number of
// times in the loop.
Ring hall(const Ring& in, double t60, double hz) {
    constexpr int LINES = 8;
    static const int LENGTHS[LINES] = {1087, 1297, 1471, 1693, 1913, 2153, 2399, 2677};
    static const int ECHOES[2][6] = {{240, 448, 750, 1021, 1355, 1794}, {288, 514, 658, 1105, 1446, 1677}};
    static const float ECHO_LEVELS[6] = {.42f, .34f, .29f, .22f, .17f, .12f};
    static const int DIFFUSERS[2][4] = {{103, 78, 275, 201}, {109, 82, 266, 191}};
    const long size = long(in.length()), delay = long(0.021 * RATE);
    Ring out(in.length());
    std::vector<float> lines[LINES], diffusers[2][4];
    int at[LINES] = {}, diffuser_at[2][4] = {}, turns[LINES];
    float keep[LINES], low[LINES] = {}, deep[LINES] = {}, cut = float(1 - std::exp(-2 * PI * hz / RATE));
    for (int k = 0; k < LINES; k++) {
        lines[k].assign(size_t(LENGTHS[k] + 32), 0);
        keep[k] = float(std::pow(10, -3 * LENGTHS[k] / (RATE * t60)));
        turns[k] = std::max(1, int(std::lround(double(size) / RATE * (0.31 + 0.09 * k))));
    }
    for (int side = 0; side < 2; side++)
        for (int k = 0; k < 4; k++)
            diffusers[side][k].assign(size_t(DIFFUSERS[side][k]), 0);
    auto read = [&](const Wave& wave, long i) { return wave[size_t(i < 0 ? i + size : i)]; };
    float moved[LINES] = {};
    const long warm = std::min(size, long((t60 * 1.1 + 0.5) * RATE));
    for (long step = -warm; step < size; step++) {
        long i = step < 0 ? step + size : step;
        float x[2] = {read(in.left, i - delay), read(in.right, i - delay)};
        for (int side = 0; side < 2; side++)
            for (int k = 0; k < 4; k++) {
                std::vector<float>& memory = diffusers[side][k];
                int& place = diffuser_at[side][k];
                float gain = k < 2 ? 0.72f : 0.6f, y = memory[size_t(place)], v = x[side] + gain * y;
                memory[size_t(place)] = v;
                place = place + 1 == int(memory.size()) ? 0 : place + 1;
                x[side] = y - gain * v;
            }
        if (i % 32 == 0 || step == -warm)
            for (int k = 0; k < LINES; k++)
                moved[k] = float(5 + 4 * std::sin(2 * PI * (double(turns[k]) * double(i) / double(size) + k * 0.13)));
        float y[LINES], mixed[LINES];
        for (int k = 0; k < LINES; k++) {
            int length = int(lines[k].size());
            float place = float(at[k] - LENGTHS[k]) - moved[k];
            int whole = int(std::floor(place));
            float part = place - float(whole);
            whole = (whole + length) % length;
            float v = lines[k][size_t(whole)] * (1 - part) + lines[k][size_t((whole + 1) % length)] * part;
            low[k] += cut * (v - low[k]);
            deep[k] += 0.0083f * (low[k] - deep[k]);
            mixed[k] = y[k] = (low[k] - 0.35f * deep[k]) * keep[k];
        }
        for (int span = 1; span < LINES; span *= 2)
            for (int a = 0; a < LINES; a += 2 * span)
                for (int b = a; b < a + span; b++) {
                    float u = mixed[b], v = mixed[b + span];
                    mixed[b] = u + v;
                    mixed[b + span] = u - v;
                }
        for (int k = 0; k < LINES; k++) {
            lines[k][size_t(at[k])] = mixed[k] * 0.35355f + x[k & 1] * 0.35f;
            at[k] = at[k] + 1 == int(lines[k].size()) ? 0 : at[k] + 1;
        }
        if (step < 0)
            continue;
        float left = y[0] - y[2] + y[4] - y[6] + 0.35f * (y[1] - y[5]),
              right = y[1] - y[3] + y[5] - y[7] + 0.35f * (y[2] - y[6]);
        for (int k = 0; k < 6; k++) {
            left += ECHO_LEVELS[k] * 0.5f * read(in.left, i - delay / 2 - ECHOES[0][k]);
            right += ECHO_LEVELS[k] * 0.5f * read(in.right, i - delay / 2 - ECHOES[1][k]);
        }
        out.left[size_t(i)] = left;
        out.right[size_t(i)] = right;
    }
    shape(out, {{'h', 130, .7, 0}, {'l', 11000, .6, 0}});
    return out;
}

// Moves the balance of high and low frequencies towards that of a good recording, by at most 4 dB.
void set_tone(Ring& ring, double slope) {
    static const double CENTRES[6] = {63, 125, 1000, 2000, 4000, 8000};
    auto band = [&](double hz) {
        Filter first, second;
        first.set(hz, 1.2, RATE);
        second.set(hz, 1.2, RATE);
        double sum = 1e-15;
        for (size_t i = 0; i < ring.length(); i++) {
            first.run(ring.left[i] + ring.right[i]);
            second.run(first.band);
            sum += double(second.band) * second.band;
        }
        return 10 * std::log10(sum);
    };
    double middle = 10 * std::log10((std::pow(10, band(250) / 10) + std::pow(10, band(500) / 10)) / 2);
    std::vector<Shape> shapes;
    for (int i = 0; i < 6; i++) {
        double wanted = i == 0   ? -6
                        : i == 1 ? -1
                                 : -slope * std::log2(CENTRES[i] / 420),
               change = wanted - (band(CENTRES[i]) - middle);
        change = i < 2 ? std::clamp(change, -6.0, 0.0) : std::clamp(change * 0.85, -4.0, 4.0);
        shapes.push_back(i == 5 ? Shape{'H', 6500, .7, change} : Shape{'p', CENTRES[i], .95, change});
    }
    shape(ring, shapes);
}

// A gentle compressor that blends the parts.
void press(Ring& ring, double ratio, double threshold) {
    double mean = 0, change = 0, follow = 1 - std::exp(-1 / (0.04 * RATE)), down = 1 - std::exp(-8 / (0.03 * RATE)),
           up = 1 - std::exp(-8 / (0.30 * RATE));
    const long size = long(ring.length()), warm = std::min(size, long(4 * RATE));
    std::vector<float> gains(ring.length());
    float gain = 1;
    for (long step = -warm; step < size; step++) {
        size_t i = size_t(step < 0 ? step + size : step);
        mean += follow * ((ring.left[i] * ring.left[i] + ring.right[i] * ring.right[i]) * 0.5 - mean);
        if (i % 8 == 0) {
            double over = 10 * std::log10(mean + 1e-12) - threshold;
            double pressed = over < -4 ? 0 : over > 4 ? over : (over + 4) * (over + 4) / 16;
            double wanted = -pressed * (1 - 1 / ratio);
            change += (wanted - change) * (wanted < change ? down : up);
            gain = float(from_db(change));
        }
        gains[i] = gain;
    }
    for (size_t i = 0; i < ring.length(); i++) {
        ring.left[i] *= gains[i];
        ring.right[i] *= gains[i];
    }
}

// Reduces the volume around the few peaks that would clip.
void limit(Ring& ring, float ceiling) {
    const long size = long(ring.length()), reach = 160;
    std::vector<float> gains(ring.length(), 1);
    bool any = false;
    for (long i = 0; i < size; i++) {
        float most = std::max(std::fabs(ring.left[size_t(i)]), std::fabs(ring.right[size_t(i)]));
        for (long k = -reach; most > ceiling && k <= reach; k++) {
            float& gain = gains[size_t((i + k + size) % size)];
            gain = std::min(gain, ceiling / most);
            any = true;
        }
    }
    if (!any)
        return;
    double sum = 0;
    for (long k = -reach; k < reach; k++)
        sum += gains[size_t((k + size) % size)];
    for (long i = 0; i < size; i++) {
        float gain = float(sum / (2 * reach));
        sum += gains[size_t((i + reach) % size)] - gains[size_t((i - reach + size) % size)];
        ring.left[size_t(i)] *= gain;
        ring.right[size_t(i)] *= gain;
    }
}

}  // namespace

// ITU-R BS.1770: blocks of 0.4 s, without the quiet ones.
double loudness(const Ring& ring) {
    size_t hop = size_t(0.1 * RATE), count = ring.length() / hop;
    std::vector<double> energy(count);
    LoudnessWeight left(RATE), right(RATE);
    for (size_t block = 0; block < count; block++)
        for (size_t i = block * hop; i < (block + 1) * hop; i++) {
            double l = left.run(ring.left[i]), r = right.run(ring.right[i]);
            energy[block] += l * l + r * r;
        }
    double gate = std::pow(10, (-70 + 0.691) / 10), mean = 0;
    for (int pass = 0; pass < 2; pass++) {
        double sum = 0;
        int blocks = 0;
        for (size_t i = 0; i + 4 <= count; i++) {
            double block = (energy[i] + energy[i + 1] + energy[i + 2] + energy[i + 3]) / double(4 * hop);
            if (block > gate) {
                sum += block;
                blocks++;
            }
        }
        mean = sum / std::max(1, blocks);
        gate = std::max(gate, mean * 0.1);
    }
    return -0.691 + 10 * std::log10(mean + 1e-20);
}

Ring play_alone(const Score& score, size_t index) {
    const Part& part = score.parts[index];
    Ring ring(size_t(score.beat_seconds.back() * RATE + 0.5));
    if (part.notes.empty())
        return ring;
    play_part(score, part, uint64_t(score.seed) * 1000 + index * 77, ring);
    shape(ring, body_of(part.instrument));
    // The loudness is measured, so "db 0" is as loud as the melody for every instrument.
    double gain = std::pow(10, (-24 + part.db - loudness(ring)) / 20), angle = (part.pan + 1) * PI / 4;
    for (size_t i = 0; i < ring.length(); i++) {
        ring.left[i] *= float(std::cos(angle) * 1.4142 * gain);
        ring.right[i] *= float(std::sin(angle) * 1.4142 * gain);
    }
    return ring;
}

Ring perform(const Score& score) {
    Ring dry(size_t(score.beat_seconds.back() * RATE + 0.5)), wet(dry.length());
    for (size_t i = 0; i < score.parts.size(); i++) {
        Ring alone = play_alone(score, i);
        dry.add(alone, 1);
        wet.add(alone, score.parts[i].room);
    }
    dry.add(hall(wet, score.hall_seconds, score.hall_hz), score.hall_amount);
    shape(dry, {{'h', 28, .7, 0}});
    set_tone(dry, score.slope);
    scale(dry, from_db(PRESSED_AT - loudness(dry)));
    press(dry, score.press, score.press_from);
    add_land(score, loudness(dry), dry);
    scale(dry, from_db(LOUDNESS - loudness(dry)));
    limit(dry, 0.83f);
    return dry;
}
