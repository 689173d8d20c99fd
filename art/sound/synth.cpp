#include "art/sound/synth.h"

namespace {

constexpr double RATE = SYNTH_RATE;

double peak(const Wave& wave) {
    double most = 1e-9;
    for (float x : wave)
        most = std::max(most, double(std::fabs(x)));
    return most;
}

void scale(Wave& wave, double gain) {
    for (float& x : wave)
        x *= float(gain);
}

void add(Wave& to, const Wave& wave, double at, double gain) {
    size_t from = size_t(std::max(0.0, at) * RATE);
    if (to.size() < from + wave.size())
        to.resize(from + wave.size());
    for (size_t i = 0; i < wave.size(); i++)
        to[from + i] += float(wave[i] * gain);
}

void pass(Wave& wave, double hz, bool high) {
    Filter filter;
    filter.set(hz, 0.7, RATE);
    for (float& x : wave) {
        filter.run(x);
        x = high ? filter.high : filter.low;
    }
}

// Attack, hold, and a decay of 60 dB within the layer's length, multiplied by its free curve.
class Envelope {
public:
    explicit Envelope(const Layer& layer)
        : _attack(layer.num("a", 0.001)),
          _bend(layer.num("ap", 1)),
          _hold(layer.num("h", 0)),
          _fall(layer.num("d", 0.1)),
          _free(layer.curve("e", 1)),
          _moves(layer.has("e")) {}

    double seconds() const {
        double all = _attack + _hold + _fall * 1.25;
        return _moves && _free.points.size() > 1 ? std::min(all, _free.end() + 0.002) : all;
    }
    double at(double t) const {
        double level = 1;
        if (t < _attack)
            level = std::pow(0.5 - 0.5 * std::cos(PI * t / _attack), _bend);
        else if (t > _attack + _hold)
            level = std::pow(10, -3 * (t - _attack - _hold) / _fall);
        return _moves ? level * _free.at(t) : level;
    }

private:
    double _attack, _bend, _hold, _fall;
    Curve _free;
    bool _moves;
};

class NoiseSource {
public:
    NoiseSource(const Layer& layer, Dice& dice)
        : _dice(dice),
          _colour(layer.colour[0]),
          _chance(layer.num("den", 800) / RATE) {
        if (layer.colour == "brown")
            _colour = 'r';
    }
    double next() {
        double white = _dice.both();
        switch (_colour) {
        case 'p':
            _b0 = 0.99765 * _b0 + white * 0.0990460;
            _b1 = 0.963 * _b1 + white * 0.2965164;
            _b2 = 0.57 * _b2 + white * 1.0526913;
            return 0.25 * (_b0 + _b1 + _b2 + white * 0.1848);
        case 'r': return _b0 = 0.995 * _b0 + white * 0.08;
        case 'c': return _dice.real() < _chance ? (white < 0 ? -1 : 1) * std::pow(_dice.real(), 3) : 0;
        default: return white;
        }
    }

private:
    Dice& _dice;
    char _colour;
    double _chance, _b0 = 0, _b1 = 0, _b2 = 0;
};

Wave noise(const Layer& layer, Dice& dice, double pitch) {
    Envelope envelope(layer);
    Wave out(size_t(envelope.seconds() * RATE));
    NoiseSource source(layer, dice);
    Filter filter;
    Curve hz = layer.curve("f", 1000);
    double q = layer.num("q", 0.8), level = 0, next = envelope.at(0);
    for (size_t i = 0; i < out.size(); i++) {
        if (i % 8 == 0) {  // both change slowly enough to be updated every 8 samples
            filter.set(hz.at(double(i) / RATE) * pitch, q, RATE);
            level = next;
            next = envelope.at(double(i + 8) / RATE);
        }
        filter.run(float(source.next()));
        double y = layer.pass == "low" ? filter.low : layer.pass == "high" ? filter.high : filter.band;
        out[i] = float(y * (level + (next - level) * double(i % 8) / 8));
    }
    return out;
}

// A sine, frequency-modulated by another one. With "u" there are three of them, a few cents apart.
Wave tone(const Layer& layer, Dice& dice, double pitch) {
    Envelope envelope(layer);
    Wave out(size_t(envelope.seconds() * RATE));
    Curve hz = layer.curve("f", 200), index = layer.curve("i", 0);
    double ratio = layer.num("r", 1), cents = layer.num("u", 0);
    int voices = cents > 0 ? 3 : 1;
    const double detune[3] = {0, -cents, cents * 0.83};
    for (int voice = 0; voice < voices; voice++) {
        double own = pitch * std::pow(2, detune[voice] / 1200);
        double phase = voices > 1 ? dice.real() : 0, bend = voices > 1 ? dice.real() : 0;
        double f = 0, depth = 0;
        for (size_t i = 0; i < out.size(); i++) {
            double t = double(i) / RATE;
            if (i % 4 == 0) {
                f = hz.at(t) * own / RATE;
                depth = index.at(t);
            }
            phase += f;
            bend += f * ratio;
            phase -= std::floor(phase);
            bend -= std::floor(bend);
            out[i] += float(std::sin(2 * PI * phase + (depth != 0 ? depth * std::sin(2 * PI * bend) : 0)) / voices);
        }
    }
    for (size_t i = 0; i < out.size(); i++)
        out[i] *= float(envelope.at(double(i) / RATE));
    return out;
}

// A body that rings after a short impact: one decaying oscillation for each of its partials.
Wave struck(const Layer& layer, Dice& dice, double pitch) {
    static const double BELL[12] = {0.55, 0.5, 0.95, 0.25, 1, 0.3, 0.35, 0.75, 0.55, 0.4, 0.25, 0.15};
    const std::vector<double>& partials = MATERIALS.at(layer.material);
    double ring = layer.num("d", 0.3), fall = layer.num("p", 0.4), slope = layer.num("s", 0);
    double detune = layer.num("det", 1.5) / 100, beat = layer.num("bt", 0), rough = layer.num("nz", 0.4);
    Wave out(size_t((ring * 1.3 + 0.02) * RATE)), blow(std::max<size_t>(out.size(), 8));
    size_t contact = std::max<size_t>(2, size_t(layer.num("k", 0.2) / 1000 * RATE));
    for (size_t i = 0; i < std::min(contact, blow.size()); i++)
        blow[i] = float((1 - std::cos(2 * PI * (double(i) + 0.5) / double(contact))) / double(contact));
    size_t scrape = rough > 0 ? std::min(blow.size(), size_t(layer.num("nw", 4) / 1000 * RATE)) : 0;
    for (size_t i = 0; i < scrape; i++)
        blow[i] += float(rough * dice.both() * (1 - double(i) / double(scrape)) / std::sqrt(double(scrape)) * 2);

    for (size_t j = 0; j < partials.size(); j++) {
        for (int twin = 0; twin < (beat > 0 ? 2 : 1); twin++) {
            double hz = layer.num("f", 400) * pitch * partials[j] * (1 + detune * dice.both());
            if (twin)
                hz += beat * (0.6 + 0.8 * dice.real());
            double t60 = ring * std::pow(partials[0] / partials[j], fall) * (0.85 + 0.3 * dice.real());
            double level = layer.material == "bell" ? BELL[j] * (0.9 + 0.2 * dice.real()) : 0.4 + 0.6 * dice.real();
            level *= std::pow(partials[0] / partials[j], slope) * (twin ? 0.4 : 1);
            if (hz > RATE * 0.42)
                continue;
            double radius = std::pow(10, -3 / (t60 * RATE)), turn = 2 * PI * hz / RATE;
            double c1 = 2 * radius * std::cos(turn), c2 = radius * radius, gain = level * std::sin(turn), y1 = 0,
                   y2 = 0;
            size_t end = std::min(out.size(), size_t((t60 * 1.3 + 0.02) * RATE));
            for (size_t i = 0; i < end; i++) {
                double y = c1 * y1 - c2 * y2 + gain * blow[i];
                y2 = y1;
                y1 = y;
                out[i] += float(y);
            }
        }
    }
    return out;
}

// A voice: pulses of air through five resonances. Also used for creaking doors and, with much breath, whispers.
Wave voice(const Layer& layer, Dice& dice, double pitch) {
    Envelope envelope(layer);
    Wave out(size_t(envelope.seconds() * RATE));
    const Curve hz = layer.curve("f", 100);
    const Curve formants[3] = {layer.curve("f1", 500), layer.curve("f2", 1200), layer.curve("f3", 2500)};
    const double GAINS[5] = {1, -0.8, 0.6, -0.4, 0.3};
    double breath = layer.num("br", 0.2), jitter = layer.num("j", 0.03), weak = layer.num("sub", 0);
    double open = layer.num("oq", 0.6), size = layer.num("sc", 1), q = layer.num("q", 5);
    Filter bands[5];
    double phase = 0, last = 0, period = 1, strength = 1, sway = 0;
    bool odd = false;
    for (size_t i = 0; i < out.size(); i++) {
        double t = double(i) / RATE;
        sway += dice.both() * 0.02 - sway * 0.0004;
        phase += hz.at(t) * pitch * period / RATE;
        if (phase >= 1) {
            phase -= 1;
            odd = !odd;
            period = 1 + jitter * dice.both() * 2;
            strength = (1 - 0.25 * dice.real() * std::min(1.0, jitter * 10)) * (odd ? 1 : 1 - weak);
        }
        double rise = open * 0.7, shut = open * 0.3;
        double flow = phase < rise   ? 0.5 - 0.5 * std::cos(PI * phase / rise)
                      : phase < open ? std::cos(PI / 2 * (phase - rise) / shut)
                                     : 0;
        flow *= strength;
        double source = (flow - last) * 14 + breath * dice.both() * (0.3 + flow);
        last = flow;
        if (i % 16 == 0) {
            for (int k = 0; k < 3; k++)
                bands[k].set(formants[k].at(t) * size * (1 + sway * 0.05), q * (1 + 0.3 * k), RATE);
            bands[3].set(3700 * size, 8, RATE);
            bands[4].set(4900 * size, 8, RATE);
        }
        double y = 0;
        for (int k = 0; k < 5; k++) {
            bands[k].run(float(source));
            y += GAINS[k] * bands[k].band;
        }
        out[i] = float(y * envelope.at(t));
    }
    return out;
}

Wave event(const Layer& layer, Dice& dice, double pitch) {
    static constexpr Wave (*MAKERS[])(const Layer&, Dice&, double) = {noise, tone, struck, voice};
    Wave out = MAKERS[layer.kind](layer, dice, pitch);
    size_t fade = std::min<size_t>(96, out.size());
    for (size_t i = 0; i < fade; i++)
        out[out.size() - 1 - i] *= float(i) / 96;
    return out;
}

void flutter(Wave& wave, Dice& dice, double hz, double depth) {
    Filter once, twice;
    once.set(hz, 0.7, RATE);
    twice.set(hz, 0.7, RATE);
    double norm = std::sqrt(RATE / hz) * 0.62;
    for (float& x : wave) {
        once.run(float(dice.both()));
        twice.run(once.low);
        x *= float(std::max(0.0, 1 + depth * std::clamp(twice.low * norm, -1.0, 1.5)));
    }
}

// A short echo that is fed back: pipes, hollow bodies, a blade that cuts the air.
void comb(Wave& wave, const Curve& ms, double feedback) {
    std::vector<float> memory(8192);
    double low = 0;
    for (size_t i = 0; i < wave.size(); i++) {
        double at = double(i) + 8192 - ms.at(double(i) / RATE) / 1000 * RATE;
        size_t whole = size_t(at);
        double part = at - double(whole);
        low += 0.5 * (memory[whole & 8191] * (1 - part) + memory[(whole + 1) & 8191] * part - low);
        wave[i] += float(feedback * low);
        memory[i & 8191] = wave[i];
    }
}

// Renders all events of a layer, applies its effects, and brings it to a common loudness of -20 dB.
Wave make_layer(const Layer& layer, Dice& dice, double pitch) {
    Wave out;
    int events = int(layer.num("x", 1));
    std::vector<double> chord = layer.list("ch", {1}), span = layer.list("sp", {0, 0.2}),
                        spread = layer.list("fx", {1, 1});
    span.resize(2, span[0]);
    spread.resize(2, spread[0]);
    for (int i = 0; i < events; i++) {
        double u = events > 1 ? std::pow((i + dice.real()) / events, layer.num("sw", 1)) : 0;
        double own = layer.has("fx") ? spread[0] * std::pow(spread[1] / spread[0], dice.real()) : 1;
        for (size_t note = 0; note < chord.size(); note++) {
            double at = (events > 1 ? span[0] + u * (span[1] - span[0]) : 0) + double(note) * layer.num("st", 0);
            Wave wave = event(layer, dice, pitch * own * chord[note]);
            add(out, wave, at, from_db(-layer.num("gx", 0) * dice.real() - layer.num("gd", 0) * u));
        }
    }
    if (layer.has("fl")) {
        std::vector<double> hz_depth = layer.list("fl", {});
        flutter(out, dice, hz_depth[0], hz_depth.size() > 1 ? hz_depth[1] : 0.5);
    }
    if (layer.has("am")) {
        std::vector<double> hz_depth = layer.list("am", {});
        double depth = hz_depth.size() > 1 ? hz_depth[1] : 0.5;
        for (size_t i = 0; i < out.size(); i++)
            out[i] *= float(1 - depth * (0.5 + 0.5 * std::sin(2 * PI * hz_depth[0] * double(i) / RATE)));
    }
    if (layer.has("cm"))
        comb(out, layer.curve("cm", 3), layer.num("cf", 0.6));
    if (layer.has("dr")) {
        double gain = from_db(layer.num("dr", 6)) / peak(out);
        for (float& x : out)
            x = float(std::tanh(x * gain + 0.15) - std::tanh(0.15));
    }
    if (layer.has("hp"))
        pass(out, layer.num("hp", 200), true);
    if (layer.has("lp"))
        pass(out, layer.num("lp", 4000), false);
    scale(out, from_db(-20 - loudness(out)));
    return out;
}

struct Room {
    double level;  // dB relative to the dry sound
    double t60;    // s
    double cut;    // Hz
};
const std::map<char, Room> ROOMS = {{'a', {-20, 0.3, 2500}},
                                    {'b', {-17, 0.5, 3000}},
                                    {'c', {-14, 0.9, 2600}},
                                    {'d', {-12, 1.4, 4500}},
                                    {'e', {-18, 0.5, 6000}}};

Wave echo(const Wave& wave, const Room& room) {
    constexpr int LINES = 8;
    static const int LENGTHS[LINES] = {521, 683, 839, 1033, 1249, 1471, 1777, 2069};
    Wave out(wave.size() + size_t(room.t60 * RATE));
    std::vector<std::vector<float>> lines;
    double low[LINES] = {}, loss[LINES], in = 0, cut = 1 - std::exp(-2 * PI * room.cut / RATE);
    int at[LINES] = {};
    for (int k = 0; k < LINES; k++) {
        lines.emplace_back(LENGTHS[k]);
        loss[k] = std::pow(10, -3.0 * LENGTHS[k] / (room.t60 * RATE));
    }
    const size_t DELAY = 384;
    for (size_t i = 0; i < out.size(); i++) {
        double x = i >= DELAY && i - DELAY < wave.size() ? wave[i - DELAY] : 0;
        in += cut * (x - in);
        double y[LINES], sum = 0, heard = 0;
        for (int k = 0; k < LINES; k++) {
            low[k] += cut * (lines[k][at[k]] - low[k]);
            y[k] = low[k] * loss[k];
            sum += y[k];
            heard += k & 1 ? -y[k] : y[k];
        }
        for (int k = 0; k < LINES; k++) {
            lines[k][at[k]] = float(in + y[k] - sum / 4);
            if (++at[k] == LENGTHS[k])
                at[k] = 0;
        }
        out[i] = float(heard);
    }
    pass(out, 140, true);
    return out;
}

// Removes the inaudible parts at both ends.
void trim(Wave& wave) {
    double most = peak(wave);
    size_t from = 0, to = wave.size();
    while (to > 1 && std::fabs(wave[to - 1]) < most * from_db(-58))
        to--;
    while (from + 1 < to && std::fabs(wave[from]) < most * from_db(-46))
        from++;
    wave = Wave(wave.begin() + long(from), wave.begin() + long(to));
    size_t fade = std::min<size_t>(wave.size() / 4, size_t(0.03 * RATE));
    for (size_t i = 0; i < fade; i++)
        wave[wave.size() - 1 - i] *= float(0.5 - 0.5 * std::cos(PI * double(i) / double(fade)));
    for (size_t i = 0; i < std::min<size_t>(12, wave.size()); i++)
        wave[i] *= float(i) / 12;
}

// Brings the sound to its loudness. Peaks above 0.6 are limited smoothly and never reach 0.9.
// Returns the reduction of the highest peak in dB.
double level(Wave& wave, double wanted) {
    Wave in = wave;
    double gain = 1;
    for (int round = 0; round < 10; round++) {
        double off = wanted - loudness(wave);
        if (round && std::fabs(off) < 0.05)
            break;
        gain *= from_db(off);
        for (size_t i = 0; i < wave.size(); i++) {
            double x = in[i] * gain, size = std::fabs(x);
            if (size > 0.6)
                size = 0.6 + 0.29 * std::tanh((size - 0.6) / 0.29);
            wave[i] = float(x < 0 ? -size : size);
        }
    }
    return to_db(peak(in) * gain / peak(wave));
}

}  // namespace

double loudness(const Wave& wave) {
    constexpr size_t WINDOW = size_t(0.125 * RATE);
    LoudnessWeight weight(RATE);
    std::vector<double> squares(wave.size());
    double sum = 0, most = 1e-14;
    for (size_t i = 0; i < wave.size(); i++) {
        double y = weight.run(wave[i]);
        squares[i] = y * y;
        sum += squares[i] - (i >= WINDOW ? squares[i - WINDOW] : 0);
        most = std::max(most, sum);
    }
    return -0.691 + 10 * std::log10(most / WINDOW);
}

Rendered render(const Patch& patch, int variant) {
    uint64_t seed = 1469598103934665603ull;
    for (char letter : patch.name)
        seed = (seed ^ uint8_t(letter)) * 1099511628211ull;
    Dice dice(seed % 1000003 + uint64_t(variant) * 7919 + 1);
    double spread = variant ? patch.pitch_spread / 100 : 0;
    double pitch = patch.pitch * (1 + spread * dice.both());
    double time = 1 + 3 * spread * dice.both(), size = 1 + 1.5 * spread * dice.both();
    Wave out;
    for (Layer layer : patch.layers) {
        std::vector<double> sounds_in = layer.list("in", {});
        if (!sounds_in.empty() && std::find(sounds_in.begin(), sounds_in.end(), variant + 1) == sounds_in.end())
            continue;
        layer.stretch(time, size);
        // Tones and voices stay in tune with each other; the pitch of noise and debris varies freely.
        bool tuned = layer.kind == Layer::TONE || layer.kind == Layer::VOICE || layer.material == "chime" ||
                     layer.material == "bell";
        Wave wave = make_layer(layer, dice, pitch * (tuned ? 1 : 1 + 2 * spread * dice.both()));
        double gain = layer.num("gain", 0) + (variant ? 1.2 * dice.both() : 0);
        add(out, wave, layer.num("at", 0) * (variant ? 1 + 0.1 * dice.both() : 1), from_db(gain));
    }
    if (patch.drive > 0) {
        double gain = from_db(patch.drive - 14 - loudness(out));
        for (float& x : out)
            x = float(std::tanh(x * gain));
    }
    if (patch.tilt != 0) {
        Filter filter;
        filter.set(1200, 0.6, RATE);
        for (float& x : out) {
            filter.run(x);
            x += float(from_db(patch.tilt) - 1) * filter.high;
        }
    }
    if (patch.room != '-') {
        const Room& room = ROOMS.at(patch.room);
        Wave wet = echo(out, room);
        add(out, wet, 0, from_db(loudness(out) + room.level - loudness(wet)));
    }
    pass(out, 45, true);
    pass(out, 45, true);
    trim(out);
    double squeezed = level(out, patch.loudness);
    return {std::move(out), squeezed};
}
