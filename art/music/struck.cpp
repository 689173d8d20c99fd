#include "art/music/instruments.h"

#include <map>

// Plucked strings, bells and drums: an impact, and the ringing after it.
namespace {

constexpr double RATE = MUSIC_RATE;

struct String {
    double t60, bright, place, cents;  // s at g3; 0 to 1; position where it is plucked; cents between its two strings
};
// clang-format off
const std::map<std::string, String> STRINGS = {
    {"lute",   {2.6, .44, .15, 2.5}},
    {"harp",   {4.2, .28, .28, 1.2}},
    {"zither", {3.6, .52, .11, 4.0}},
};
// clang-format on

struct Mode {
    double ratio, level, t60;
};
struct Body {
    std::vector<Mode> modes;
    double beat, click, soft, attack;  // Hz; ; how much duller when played softly; s
};
// clang-format off
const std::map<std::string, Body> BODIES = {
    {"bell", {{{.5, .55, 7}, {1, .9, 5}, {1.189, .42, 3.6}, {1.5, .22, 2.4}, {2, .85, 2.8}, {2.51, .22, 1.2}, {2.66, .2, 1.1}, {3.01, .28, .9}, {4.16, .18, .5}, {5.43, .12, .3}},
              .35, .03, .5, .0012}},
    {"ice",  {{{1, 1, 2.6}, {2, .18, 1.6}, {2.756, .3, .8}, {5.404, .3, .3}, {8.93, .16, .12}}, .5, .02, .4, .0012}},
    {"gong", {{{1, 1, 6}, {1.48, .7, 5}, {1.93, .6, 4.2}, {2.44, .6, 3.6}, {2.97, .5, 3}, {3.62, .45, 2.3}, {4.31, .4, 1.8}, {5.2, .35, 1.3}, {6.6, .25, .9}},
              .8, .01, .9, .03}},
    {"anvil", {{{1, .8, 1.1}, {2.756, 1, .9}, {5.404, .7, .6}, {8.933, .35, .3}}, 3, .08, .3, .0006}},
};
// clang-format on

struct Skin {
    double hz, drop, drop_s, t60;  // Hz; how far and how fast the pitch falls; length
    double noise, noise_hz, noise_s;
    double stick, stick_hz, drive;
};
// clang-format off
const std::map<std::string, Skin> SKINS = {
    {"taiko", {62,  .55, .035, .95, .55, 420,  .060, .25, 1900, 1.8}},
    {"frame", {98,  .16, .030, .42, .50, 900,  .045, .20, 2600, 1.1}},
    {"tom",   {104, .35, .030, .50, .50, 700,  .045, .30, 2300, 1.5}},
    {"rim",   {330, .05, .010, .06, .80, 1900, .022, .60, 3800, 1.2}},
    {"shake", {0,   0,   .010, .01, 1.0, 5200, .050, 0,   5000, 1}},
};
// clang-format on

float loudness(float strength, float power = 1.6f) { return std::pow(strength / 0.62f, power); }

// A burst of noise circulates in a delay line as long as the string, and loses its high frequencies.
void pluck(const String& string, const Tone& tone, Dice& dice, Ring& ring) {
    double hz = 440 * std::exp2((tone.midi - 69) / 12.0), t60 = string.t60 * std::pow(196 / hz, 0.35);
    size_t length = size_t(std::min(t60 * 1.1, tone.seconds + 0.6) * RATE);
    Wave wave(length);
    for (int twin = 0; twin < 2; twin++) {
        double own = hz * std::exp2((twin ? 1 : -1) * string.cents / 2400);
        double loss =
            (0.5 - 0.32 * string.bright - 0.1 * tone.strength * string.bright) * std::min(1.0, std::pow(200 / hz, 0.8));
        double period = RATE / own - loss;
        int line = int(period - 0.4);
        double part = period - line;
        float tune = float((1 - part) / (1 + part)), keep = float(std::pow(10, -3 / (own * t60))), s = float(loss);
        float soft = float(std::min(0.95, 0.08 + string.bright * 1.1 * std::pow(tone.strength, 1.1) + 0.12 * hz / 800));
        Wave blow(size_t(line), 0), memory(size_t(line), 0);
        float low = 0;
        for (int i = 0; i < line; i++) {
            double triangle = i < line * string.place ? i / (line * string.place)
                                                      : 1 - (i - line * string.place) / (line * (1 - string.place));
            low += soft * float(dice.both() * 0.75 + (triangle - 0.5) * 1.3 - low);
            blow[size_t(i)] = low;
        }
        int back = std::max(1, int(line * string.place));
        double mean = 0, energy = 0;
        for (int i = 0; i < line; i++) {
            memory[size_t(i)] = blow[size_t(i)] - 0.85f * blow[size_t((i - back + line) % line)];
            mean += memory[size_t(i)] / line;
        }
        for (float& x : memory) {
            x -= float(mean);
            energy += x * x;
        }
        for (float& x : memory)
            x *= float(0.35 / std::sqrt(energy / line + 1e-9));
        float before = 0, in = 0, out = 0, share = twin ? 0.42f : 0.58f;
        size_t at = 0;
        for (size_t i = 0; i < length; i++) {
            float x = memory[at], z = keep * ((1 - s) * x + s * before);
            before = x;
            out = tune * z + in - tune * out;
            in = z;
            memory[at] = out;
            if (++at == memory.size())
                at = 0;
            wave[i] += x * share;
        }
    }
    float gain = loudness(tone.strength) * 0.8f * float(std::pow(hz / 220, 0.3)), ring_on = 1,
          damp = float(std::exp(-1 / (0.11 * RATE)));
    Filter nail;
    nail.set(3400, 0.7, RATE);
    for (size_t i = 0; i < length; i++) {
        if (double(i) > tone.seconds * RATE)
            ring_on *= damp;
        float x = wave[i] * gain * ring_on * std::min(1.0f, float(i) / 30) * std::min(1.0f, float(length - i) / 1500);
        if (i < 650) {
            nail.run(float(dice.both()));
            x += nail.band * gain * (0.10f + 0.22f * float(string.bright)) * tone.strength *
                 std::min(1.0f, float(i) / 22) * std::exp(-float(i) / 110);
        }
        wave[i] = x * 0.7071f;
    }
    ring.add(tone.at, wave, wave);
}

void strike(const Body& body, const Tone& tone, Dice& dice, Ring& ring) {
    double hz = 440 * std::exp2((tone.midi - 69) / 12.0), longer = std::pow(440 / hz, 0.35), longest = 0;
    for (const Mode& mode : body.modes)
        longest = std::max(longest, mode.t60 * longer);
    size_t length = size_t(std::min(longest, 8.0) * RATE);
    Wave left(length), right(length);
    float gain = loudness(tone.strength) * 0.22f;
    for (const Mode& mode : body.modes) {
        if (hz * mode.ratio > 13000)
            continue;
        double dull = mode.ratio > 1.6 ? body.soft * std::log2(mode.ratio) : 0;
        double level = mode.level * std::pow(tone.strength / 0.62, dull) * gain * 0.6;
        size_t end = std::min(length, size_t(mode.t60 * longer * 1.05 * RATE));
        for (int twin = 0; twin < 2; twin++) {
            double turn = 2 * PI * (hz * mode.ratio + (twin ? 0.5 : -0.5) * body.beat * (1 + mode.ratio * 0.3)) / RATE;
            double fall = std::exp(-6.9 / (mode.t60 * longer * RATE)), phase = dice.real() * 0.6;
            double attack = body.attack * (body.attack > 0.01 ? 1 + 5 * mode.ratio / 6 : 1),
                   rise = 1 - std::exp(-1 / (attack * RATE)), open = 0;
            // A decaying sine, calculated with two multiplications per sample.
            double c1 = 2 * fall * std::cos(turn), c2 = fall * fall, y1 = std::sin(phase - turn) / fall,
                   y2 = std::sin(phase - 2 * turn) / (fall * fall);
            float to_left = float(level * (twin ? 0.82 : 0.57)), to_right = float(level * (twin ? 0.57 : 0.82));
            for (size_t i = 0; i < end; i++) {
                double y = c1 * y1 - c2 * y2;
                y2 = y1;
                y1 = y;
                open += (1 - open) * rise;
                float x = float(y * open) * std::min(1.0f, float(end - i) / 2500);
                left[i] += x * to_left;
                right[i] += x * to_right;
            }
        }
    }
    Filter click;
    click.set(std::min(9000.0, hz * 6), 1.2, RATE);
    for (size_t i = 0; i < size_t(0.02 * RATE); i++) {
        click.run(float(dice.both()));
        float x = click.band * float(body.click) * gain * 8 * std::exp(-float(i) / float(0.004 * RATE));
        left[i] += x;
        right[i] += x;
    }
    ring.add(tone.at, left, right);
}

void beat(const Skin& skin, const Tone& tone, Dice& dice, Ring& ring) {
    static const double RATIOS[6] = {1, 1.59, 2.14, 2.30, 2.65, 2.92};
    static const float LEVELS[6] = {1, .55f, .32f, .2f, .16f, .12f};
    bool shaken = skin.hz == 0;
    float strength = tone.strength;
    size_t length = size_t((skin.t60 * 1.1 + 0.15) * RATE);
    Wave wave(length);
    double tune = 1 + dice.bell() * 0.012, place = 0.8 + 0.4 * dice.real();
    double phases[6];
    float rings[6], falls[6];
    for (int k = 0; k < 6; k++) {
        phases[k] = dice.real() * 0.25;
        rings[k] = LEVELS[k] * (k ? float(place) * (0.5f + strength * 0.7f) : 1);
        falls[k] = float(std::exp(-6.9 / (RATE * skin.t60 * (k ? 0.62 / RATIOS[k] : 1))));
    }
    auto fading = [](double seconds) { return float(std::exp(-1 / (RATE * seconds))); };
    float bent = 1, hiss = 1, tap = 1, bend_fall = fading(skin.drop_s), hiss_fall = fading(skin.noise_s),
          tap_fall = fading(0.004);
    Filter skin_noise, stick;
    skin_noise.set(skin.noise_hz * (0.7 + strength * 0.6), 0.7, RATE);
    stick.set(skin.stick_hz, 1.5, RATE);
    float gain = loudness(strength, 1.7f) * 0.8f * 0.7f;
    for (size_t i = 0; i < length; i++) {
        double step = skin.hz * tune * (1 + skin.drop * strength * bent) / RATE;
        bent *= bend_fall;
        hiss *= hiss_fall;
        tap *= tap_fall;
        float x = 0, noise = float(dice.both());
        for (int k = 0; k < 6 && !shaken; k++) {
            if (rings[k] < 1e-4f)
                continue;
            phases[k] += step * RATIOS[k];
            x += rings[k] * std::sin(float(2 * PI * (phases[k] - std::floor(phases[k]))));
            rings[k] *= falls[k];
        }
        if (hiss > 1e-4f) {
            skin_noise.run(noise);
            stick.run(noise);
            x += float(skin.noise) * 2.2f *
                 (shaken ? skin_noise.band * std::min(1.0f, float(i) / float(0.018 * RATE)) : skin_noise.low) * hiss *
                 (0.5f + strength * 0.8f);
            x += float(skin.stick) * stick.band * tap * strength * 2;
        }
        float drive = float(skin.drive);
        wave[i] =
            soft(x * drive) / drive * gain * std::min(1.0f, float(i) / 18) * std::min(1.0f, float(length - i) / 1500);
    }
    ring.add(tone.at, wave, wave);
}

// clang-format off
const std::map<std::string, std::vector<Shape>> BODY_SHAPES = {
    {"viol",    {{'h', 170, .7, 0}, {'p', 280, 2.2, 4}, {'p', 460, 2.5, 4.5}, {'p', 1150, 1.1, -5}, {'p', 2500, 1.2, 3.5}, {'l', 12000, .6, 0}}},
    {"cello",   {{'h', 60, .7, 0}, {'p', 110, 2, 3}, {'p', 220, 2, 3.5}, {'p', 420, 2, 2}, {'p', 1000, 1.1, -4}, {'p', 2000, 1.3, 2}, {'l', 9000, .6, 0}}},
    {"strings", {{'h', 70, .7, 0}, {'p', 300, 1.2, 1.5}, {'p', 1100, 1, -2.5}, {'l', 12000, .6, 0}}},
    {"marc",    {{'h', 55, .7, 0}, {'p', 230, 1.5, 2.5}, {'p', 1000, 1, -3}, {'p', 2300, 1, 3}, {'l', 12000, .6, 0}}},
    {"choir",   {{'h', 110, .7, 0}, {'H', 4500, .7, 2}}},
    {"brass",   {{'h', 45, .7, 0}, {'p', 520, 1.2, 3.5}, {'p', 1250, 1.5, 1.5}, {'l', 10000, .6, 0}}},
    {"flute",   {{'h', 200, .7, 0}}},
    {"reed",    {{'h', 90, .7, 0}, {'p', 650, 1.4, 3}, {'p', 1500, 1.6, 2}, {'l', 10000, .6, 0}}},
    {"glass",   {{'h', 150, .7, 0}}},
    {"organ",   {{'h', 45, .7, 0}, {'p', 700, 1, 2}, {'l', 9000, .6, 0}}},
    {"lute",    {{'h', 75, .7, 0}, {'p', 125, 3, 5}, {'p', 235, 3.5, 4.5}, {'p', 410, 3, 3}, {'p', 700, 2, -2}}},
    {"harp",    {{'h', 60, .7, 0}, {'p', 160, 2.5, 3}, {'p', 330, 2.5, 2.5}}},
    {"zither",  {{'h', 100, .7, 0}, {'p', 260, 3, 4}, {'p', 520, 3, 3}, {'p', 1800, 1.5, 2}}},
    {"taiko",   {{'h', 32, .7, 0}}},
    {"frame",   {{'h', 50, .7, 0}}},
    {"tom",     {{'h', 45, .7, 0}}},
    {"rim",     {{'h', 200, .7, 0}}},
    {"shake",   {{'h', 2500, .7, 0}}},
    {"bell",    {{'h', 90, .7, 0}}},
    {"ice",     {{'h', 200, .7, 0}}},
    {"gong",    {{'h', 40, .7, 0}}},
    {"anvil",   {{'h', 300, .7, 0}}},
};
// clang-format on

Biquad filter_of(const Shape& shape) {
    double turn = 2 * PI * shape.hz / RATE, c = std::cos(turn), alpha = std::sin(turn) / (2 * shape.q),
           a = std::pow(10, shape.db / 40), a0 = 1;
    Biquad f;
    if (shape.kind == 'p') {
        a0 = 1 + alpha / a;
        f = {1 + alpha * a, -2 * c, 1 - alpha * a, -2 * c, 1 - alpha / a};
    } else if (shape.kind == 'l') {
        a0 = 1 + alpha;
        f = {(1 - c) / 2, 1 - c, (1 - c) / 2, -2 * c, 1 - alpha};
    } else if (shape.kind == 'h') {
        a0 = 1 + alpha;
        f = {(1 + c) / 2, -1 - c, (1 + c) / 2, -2 * c, 1 - alpha};
    } else {
        double r = 2 * std::sqrt(a) * alpha;
        a0 = (a + 1) - (a - 1) * c + r;
        f = {a * ((a + 1) + (a - 1) * c + r), -2 * a * ((a - 1) + (a + 1) * c), a * ((a + 1) + (a - 1) * c - r),
             2 * ((a - 1) - (a + 1) * c), (a + 1) - (a - 1) * c - r};
    }
    f.b0 /= a0;
    f.b1 /= a0;
    f.b2 /= a0;
    f.a1 /= a0;
    f.a2 /= a0;
    return f;
}

}  // namespace

void Ring::add(double seconds, const Wave& from_left, const Wave& from_right) {
    long size = long(length()), at = long(std::floor(seconds * MUSIC_RATE + 0.5)) % size;
    if (at < 0)
        at += size;
    for (size_t i = 0; i < from_left.size(); i++) {
        left[size_t(at)] += from_left[i];
        right[size_t(at)] += from_right[i];
        if (++at == size)
            at = 0;
    }
}

void Ring::add(const Ring& other, double gain) {
    for (size_t i = 0; i < length(); i++) {
        left[i] += float(other.left[i] * gain);
        right[i] += float(other.right[i] * gain);
    }
}

Family family_of(const std::string& instrument) {
    return is_sustained(instrument)    ? Family::SUSTAINED
           : STRINGS.count(instrument) ? Family::PLUCKED
           : BODIES.count(instrument)  ? Family::STRUCK
           : SKINS.count(instrument)   ? Family::DRUM
                                       : Family::UNKNOWN;
}

void play_tone(const std::string& instrument, const Tone& tone, Dice dice, Ring& ring) {
    switch (family_of(instrument)) {
    case Family::PLUCKED: return pluck(STRINGS.at(instrument), tone, dice, ring);
    case Family::STRUCK: return strike(BODIES.at(instrument), tone, dice, ring);
    case Family::DRUM: return beat(SKINS.at(instrument), tone, dice, ring);
    default: return;
    }
}

const std::vector<Shape>& body_of(const std::string& instrument) { return BODY_SHAPES.at(instrument); }

// Filters the end of the loop first, so that the filters start with the right state. All filters
// and both sides run in one pass, which is twice as fast because they don't depend on each other.
void shape(Ring& ring, const std::vector<Shape>& shapes) {
    struct Pair {
        Biquad left, right;
    };
    std::vector<Pair> filters;
    for (const Shape& one : shapes)
        filters.push_back({filter_of(one), filter_of(one)});
    long size = long(ring.length());
    for (long step = -std::min(size, long(RATE)); step < size; step++) {
        size_t i = size_t(step < 0 ? step + size : step);
        double left = ring.left[i], right = ring.right[i];
        for (Pair& filter : filters) {
            left = filter.left.run(left);
            right = filter.right.run(right);
        }
        if (step >= 0) {
            ring.left[i] = float(left);
            ring.right[i] = float(right);
        }
    }
}
