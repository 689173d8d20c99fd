#include "art/music/instruments.h"

#include <map>

// Bowed and blown instruments and voices: one oscillator for each player of the section, each with
// its own drift, and a filter that opens with the dynamics.
namespace {

constexpr double RATE = MUSIC_RATE;
constexpr int BLOCK = 16;  // samples between two updates of slowly changing values

enum Kind { VIOL, CELLO, STRINGS, MARCATO, CHOIR, BRASS, FLUTE, REED, GLASS, ORGAN };

struct Manner {
    Kind kind;
    double attack, release, glide;  // s
    double vibrato_hz, vibrato_cents, vibrato_after;
    double dip, swell;  // reduction between two notes; rise during a long one
    int players;
    double cents, width;
};

// clang-format off
const std::map<std::string, Manner> MANNERS = {
    //                   attack release glide  vibrato          dip   swell players cents width
    {"viol",    {VIOL,    .075, .16, .028,  5.3, 17, .30,  .28, .16,  2,  3, .15}},
    {"cello",   {CELLO,   .09,  .20, .030,  4.9, 14, .35,  .30, .18,  3,  5, .35}},
    {"strings", {STRINGS, .22,  .45, .050,  5.1,  9, .30,  .10, .12,  6, 11, .9}},
    {"marc",    {MARCATO, .012, .09, .004,  5.0,  5, .30,  .50, .00,  5,  9, .8}},
    {"choir",   {CHOIR,   .26,  .55, .060,  5.0, 14, .25,  .12, .18,  6, 13, .9}},
    {"brass",   {BRASS,   .045, .14, .012,  4.8,  5, .60,  .35, .10,  4,  6, .5}},
    {"flute",   {FLUTE,   .055, .12, .012,  4.9,  9, .25,  .35, .14,  1,  0, 0}},
    {"reed",    {REED,    .07,  .16, .003,  0,    0, 1.0,  .25, .06,  3,  5, .5}},
    {"glass",   {GLASS,   .30,  .90, .004,  3.1,  2, .20,  .05, .10,  3,  4, .8}},
    {"organ",   {ORGAN,   .05,  .22, .002,  0,    0, 1.0,  .15, .00,  3,  3, .7}},
};
// clang-format on

// A table for sines, of which millions are needed.
struct SineTable {
    float values[4098];
    SineTable() {
        for (int i = 0; i < 4098; i++)
            values[i] = float(std::sin(2 * PI * i / 4096));
    }
    float at(double phase) const {
        double place = (phase - std::floor(phase)) * 4096;
        int i = int(place);
        return values[i] + float(place - i) * (values[i + 1] - values[i]);
    }
} sine;

// A sawtooth without the aliasing of a simple digital one.
float saw(double& phase, double step) {
    phase += step;
    if (phase >= 1)
        phase -= 1;
    double bend = 0;
    if (phase < step) {
        double t = phase / step;
        bend = t + t - t * t - 1;
    } else if (phase > 1 - step) {
        double t = (phase - 1) / step;
        bend = t * t + t + t + 1;
    }
    return float(2 * phase - 1 - bend);
}

struct Course {  // values of a phrase, for each sample
    std::vector<float> midi, strength, vibrato;
    double start = 0;  // s
    size_t length() const { return midi.size(); }
};

Course follow(const Manner& manner, const std::vector<Tone>& phrase, Dice& dice) {
    Course course;
    course.start = phrase[0].at - manner.attack * 0.5;
    double end = phrase.back().at + phrase.back().seconds;
    size_t length = size_t(std::max(0.0, end - course.start + manner.release * 5) * RATE);
    course.midi.resize(length);
    course.strength.resize(length);
    course.vibrato.resize(length);
    auto pace = [](double seconds) { return 1 - std::exp(-1 / (seconds * RATE)); };
    double glide = pace(manner.glide), rise = pace(manner.attack * 0.45), fall = pace(manner.release * 0.6),
           mend = pace(0.05);
    double midi = phrase[0].midi - (manner.kind == BRASS ? 0.35 : 0), first = 0, second = 0, sway = 0, sway_to = 0,
           wanted = 0, vibrato = 0;
    size_t k = 0;
    for (size_t i = 0; i < length; i++) {
        if (i % BLOCK == 0) {
            double t = course.start + double(i) / RATE;
            while (k + 1 < phrase.size() && t >= phrase[k + 1].at - manner.attack * 0.3)
                k++;
            const Tone& tone = phrase[k];
            double since = std::max(0.0, t - (tone.at - manner.attack * (k ? 0.3 : 0.5)));
            wanted = t < end - manner.release * 0.25 ? tone.strength : 0;
            if (tone.seconds > 0.9)
                wanted *= 1 - manner.swell * 0.5 +
                          manner.swell * 1.2 * std::sin(PI * std::pow(std::min(1.0, since / tone.seconds), 0.8));
            if (k)
                wanted *= 1 - manner.dip * std::exp(-since / 0.045);
            if (tone.accent)
                wanted *= 1 + 0.25 * std::exp(-since / 0.09);
            vibrato = std::clamp((since - manner.vibrato_after) / 0.5, 0.0, 1.0) * (tone.seconds <= 0.45 ? 0.3 : 1);
            if (i % 2048 == 0)
                sway_to = dice.both() * 0.05;
        }
        midi += (phrase[k].midi - midi) * glide;
        double speed = wanted > second ? rise : wanted > 0 ? std::max(fall, mend) : fall;
        first += (wanted - first) * speed;
        second += (first - second) * speed;
        sway += (sway_to - sway) * 0.0004;
        course.midi[i] = float(midi);
        course.strength[i] = float(std::max(0.0, second * (1 + sway)));
        course.vibrato[i] = float(vibrato);
    }
    return course;
}

void add_player(const Manner& manner, const Course& course, int index, Dice& dice, Wave& left, Wave& right) {
    int players = manner.players;
    double phase = dice.real(), second_phase = phase + 0.31, sway = dice.real(), tremble = dice.real();
    second_phase -= std::floor(second_phase);
    double hz = manner.vibrato_hz * (1 + 0.08 * dice.both()), drift = 0, drift_to = 0;
    double cents =
        players > 1 ? manner.cents * (2.0 * index / (players - 1) - 1) + dice.both() * manner.cents * 0.25 : 0;
    double side = players > 1
                      ? manner.width * (2.0 * ((index * 2 + index / ((players + 1) / 2)) % players) / (players - 1) - 1)
                      : 0;
    // Below e3 one player in the middle dominates. Equal players would make the bass fade in and out.
    double deep = 1 - std::clamp((course.midi[0] - 40) / 16.0, 0.0, 1.0);
    bool leads = index == players / 2;
    double weight = players > 2 ? (leads ? 1 + 1.3 * deep : 1 - 0.6 * deep) : 1;
    if (players > 2 && leads)
        cents *= 1 - deep;
    float to_left = float(std::sqrt(0.5 * (1 - side)) * weight), to_right = float(std::sqrt(0.5 * (1 + side)) * weight);
    size_t late = players > 3 ? size_t(dice.real() * 0.018 * RATE) : 0;
    double step = 0;
    float mellow = 0, level = 1;
    for (size_t i = 0; i < course.length(); i++) {
        size_t at = i > late ? i - late : 0;
        float strength = course.strength[at];
        if (i % BLOCK == 0) {
            if (i % 4096 == 0)
                drift_to = dice.both() * 4;
            drift += (drift_to - drift) * 0.008;
            sway += hz * BLOCK / RATE;
            double bend = cents + drift + manner.vibrato_cents * course.vibrato[at] * sine.at(sway);
            step = 440 * std::exp2((course.midi[at] - 69 + bend / 100) / 12) / RATE;
            tremble += BLOCK / RATE * (manner.kind == GLASS ? 0.9 : 0.35) * (1 + 0.2 * index);
            level = 1 + (manner.kind == GLASS ? 0.18f : manner.kind == ORGAN ? 0.02f : 0.06f) * sine.at(tremble);
            if (manner.kind == FLUTE)
                level = 1 + 0.10f * course.vibrato[at] * sine.at(sway + 0.1);
        }
        float x;
        if (manner.kind == FLUTE || manner.kind == GLASS || manner.kind == ORGAN) {
            phase += step;
            if (phase >= 1)
                phase -= 1;
            float s = sine.at(phase), c = sine.at(phase + 0.25), twice = 2 * s * c, thrice = s * (3 - 4 * s * s);
            if (manner.kind == FLUTE)
                x = s + twice * (0.16f + 0.45f * strength) + thrice * (0.05f + 0.22f * strength) +
                    2 * twice * (1 - 2 * s * s) * 0.10f * strength;
            else if (manner.kind == GLASS)
                x = s + 0.22f * twice + 0.14f * thrice + 0.07f * sine.at(phase * 5) + 0.05f * sine.at(phase * 7) +
                    0.03f * sine.at(phase * 11);
            else
                x = 0.8f * s + 0.6f * twice + 0.32f * thrice + 0.42f * 2 * twice * (1 - 2 * s * s) +
                    0.18f * sine.at(phase * 6) + 0.2f * sine.at(phase * 8);
        } else if (manner.kind == REED) {
            x = saw(phase, step) - 0.75f * saw(second_phase, step);
        } else {
            x = saw(phase, step);
            if (manner.kind == CHOIR) {
                mellow += 0.214f * (x - mellow);
                x = mellow * 1.8f;
            }
        }
        left[i] += x * level * to_left;
        right[i] += x * level * to_right;
    }
}

// Shapes the raw tone like the string, lips, throat or pipe of the instrument. One channel at a time.
class Timbre {
public:
    Timbre(Kind kind, const Course& course) : _kind(kind), _course(course) {}

    void run(Wave& wave, Dice dice) {
        for (size_t i = 0; i < wave.size(); i++) {
            float strength = _course.strength[i];
            if (i % BLOCK == 0)
                _set(440 * std::exp2((_course.midi[i] - 69) / 12), strength);
            wave[i] = _one(wave[i], strength, float(dice.both()), i) * _loudness(strength) * 0.3f;
        }
    }

private:
    Kind _kind;
    const Course& _course;
    Filter _f[5], _noise, _air;
    float _chiff = 0, _last_strength = -1, _level = 0, _gains[4] = {};

    float _loudness(float strength) {
        if (std::fabs(strength - _last_strength) > 1e-4f) {
            _last_strength = strength;
            _level = std::pow(strength / 0.62f, 1.6f);
        }
        return _level;
    }

    void _set(double hz, double strength) {
        switch (_kind) {
        case VIOL:
        case CELLO:
        case STRINGS:
        case MARCATO: {
            double open = _kind == STRINGS   ? 700 + hz * 1.5 + 4600 * strength * strength
                          : _kind == MARCATO ? 500 + hz * 2 + 5200 * strength * strength
                                             : 900 + hz * 2 + 6000 * strength * strength;
            _f[0].set(open, 0.65, RATE);
            _noise.set(_kind == STRINGS ? 1500 : 2300, 0.8, RATE);
            break;
        }
        case CHOIR: {  // from "oo" to "ah" as it gets louder
            double ah = std::clamp((strength - 0.25) / 0.5, 0.0, 1.0);
            _f[0].set(340 + 330 * ah, 4.5, RATE);
            _f[1].set(780 + 340 * ah, 7, RATE);
            _f[2].set(2450 + 150 * ah, 13, RATE);
            _f[3].set(3300, 14, RATE);
            _f[4].set(420, 0.6, RATE);
            const double gains[4] = {1.5, -(0.55 + 0.65 * ah), 0.30 + 0.35 * ah, -(0.18 + 0.2 * ah)};
            std::copy(gains, gains + 4, _gains);
            break;
        }
        case BRASS: {
            double open = hz * 1.3 + 220 + 4600 * std::pow(strength, 2.3);
            _f[0].set(open, 0.9, RATE);
            _f[1].set(open * 1.5, 0.6, RATE);
            _f[2].set(750, 0.6, RATE);
            break;
        }
        case FLUTE:
            _noise.set(hz * 1.02, 5, RATE);
            _air.set(std::min(3800.0, hz * 2.6), 1.1, RATE);
            _f[0].set(std::min(5200.0, hz * 5), 0.7, RATE);
            break;
        case REED: _f[0].set(1100 + hz * 1.5 + 3000 * strength, 0.7, RATE); break;
        case ORGAN: _noise.set(hz * 4, 3, RATE); break;
        case GLASS: break;
        }
    }

    float _one(float x, float strength, float noise, size_t i) {
        switch (_kind) {
        case VIOL:
        case CELLO:
        case STRINGS:
        case MARCATO:
            _noise.run(noise);
            _f[0].run(x + _noise.band * (_kind == STRINGS ? 0.05f : 0.07f) *
                              (0.6f + 0.6f * std::max(0.0f, strength - 0.2f)));
            return _f[0].low;
        case CHOIR: {
            float in = x + noise * 0.055f * (0.4f + strength), sum = 0;
            for (int k = 0; k < 4; k++) {
                _f[k].run(in);
                sum += _gains[k] * _f[k].band;
            }
            _f[4].run(in);
            return sum + 0.38f * _f[4].low;
        }
        case BRASS: {
            _f[2].run(x);
            _f[0].run(x + 3.2f * strength * strength * (_f[2].high + 0.5f * _f[2].band));
            _f[1].run(_f[0].low);
            float drive = 1.1f + 1.6f * strength;
            return soft(drive * _f[1].low) / drive * 1.3f;
        }
        case FLUTE:
            _noise.run(noise);
            _air.run(noise);
            _f[0].run(_air.band);
            _chiff += ((i < size_t(0.07 * RATE) ? 1.0f : 0.0f) - _chiff) * 0.00165f;
            return x * 0.7f + _noise.band * (0.20f + 0.6f * _chiff) + _f[0].low * (0.05f + 0.16f * _chiff);
        case REED: _f[0].run(x); return _f[0].low;
        case ORGAN:
            _noise.run(noise);
            _chiff += ((i < size_t(0.05 * RATE) ? 1.0f : 0.0f) - _chiff) * 0.002f;
            return x * 0.6f + _noise.band * (0.03f + 0.35f * _chiff);
        case GLASS: return x;
        }
        return x;
    }
};

}  // namespace

bool is_sustained(const std::string& instrument) { return MANNERS.count(instrument); }

void play_phrase(const std::string& instrument, const std::vector<Tone>& phrase, Dice dice, Ring& ring) {
    const Manner& manner = MANNERS.at(instrument);
    Course course = follow(manner, phrase, dice);
    if (course.length() == 0)
        return;
    Wave left(course.length()), right(course.length());
    for (int player = 0; player < manner.players; player++)
        add_player(manner, course, player, dice, left, right);
    float norm = 1 / std::sqrt(float(manner.players));
    for (Wave* wave : {&left, &right})
        for (float& x : *wave)
            x *= norm;
    Timbre(manner.kind, course).run(left, dice);  // the same breath noise on both sides
    Timbre(manner.kind, course).run(right, dice);
    ring.add(course.start, left, right);
}
