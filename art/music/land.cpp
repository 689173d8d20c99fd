#include "art/music/mix.h"

#include <map>

// Background sounds of a land. They fill the rests of the music, so that a quiet land is never silent.
namespace {

constexpr double RATE = MUSIC_RATE;

// A value between 0 and 1 that rises and falls about every `seconds`, and a whole number of times in the loop.
class Tide {
public:
    Tide(double loop, double seconds, Dice& dice) : _loop(loop) {
        for (int i = 0; i < 3; i++) {
            _turns[i] = std::max(1.0, std::round(loop / seconds * (1 + 0.73 * i)));
            _starts[i] = dice.real();
        }
    }
    double at(double second) const {
        double sum = 0;
        for (int i = 0; i < 3; i++)
            sum += std::sin(2 * PI * (_turns[i] * second / _loop + _starts[i])) / (1 + 0.5 * i);
        return 0.5 + 0.23 * sum;
    }

private:
    double _loop, _turns[3], _starts[3];
};

// Band-pass noise: "tune" sets its frequency and loudness at each moment. High frequencies are
// reduced, as for distant sounds.
template <class Tune>
void blow(Wave& side, Dice& dice, double q, Tune tune) {
    constexpr long STEP = 64;
    Wave noise(side.size());
    for (float& x : noise)
        x = float(dice.both());
    Filter band, air;
    float gain = 0, wanted = 0;
    long size = long(side.size());
    for (long step = -long(RATE); step < size; step++) {  // begins one second early, with the end of the loop
        size_t i = size_t(step < 0 ? step + size : step);
        if (step % STEP == 0) {
            auto [hz, level] = tune(double(i) / RATE);
            band.set(hz, q, RATE);
            air.set(hz * 2, 0.6, RATE);
            wanted = float(level);
        }
        gain += (wanted - gain) / 256;
        band.run(noise[i]);
        air.run(band.band);
        if (step >= 0)
            side[i] += air.low * gain;
    }
}

struct Blown {
    double hz, level;
};

void wind(Ring& ring, Dice& dice) {
    double loop = double(ring.length()) / RATE;
    Tide gusts(loop, 17, dice), swirl(loop, 5, dice);
    for (Wave* side : {&ring.left, &ring.right}) {
        double late = side == &ring.left ? 0 : 0.7;  // a gust moves from one side to the other
        auto force = [&](double at) { return 0.15 + 0.7 * gusts.at(at - late) + 0.25 * swirl.at(at - late); };
        blow(*side, dice, 0.8, [&](double at) {
            return Blown{260 * std::exp2(1.5 * force(at)), std::pow(force(at), 1.6)};
        });
        blow(*side, dice, 7, [&](double at) {
            return Blown{620 * std::exp2(1.1 * force(at)), 0.5 * std::pow(force(at), 3)};
        });
    }
}

// Waves on a beach, one after the other: each approaches, breaks, and runs back over the sand.
void sea(Ring& ring, Dice& dice) {
    double loop = double(ring.length()) / RATE;
    int waves = int(std::round(loop / 8));
    for (int wave = 0; wave < waves; wave++) {
        double falls = 3 + 0.8 * dice.real(), size = 0.6 + 0.4 * dice.real(), pan = 0.5 + 0.25 * dice.both();
        Wave surf(size_t(10 * RATE)), foam(surf.size());
        auto swell = [&](double at) { return at < falls ? std::pow(at / falls, 3) : std::exp(-(at - falls) / 1.5); };
        blow(surf, dice, 0.6, [&](double at) {
            return Blown{200 + 900 * swell(at), size * swell(at) * std::min(1.0, (10 - at) / 2)};
        });
        blow(foam, dice, 0.7, [&](double at) {
            return Blown{3400 - 130 * at,
                         at < falls ? 0 : 0.22 * size * std::exp(-(at - falls) / 2.2) * std::min(1.0, (10 - at) / 2)};
        });
        Wave left(surf.size()), right(surf.size());
        for (size_t i = 0; i < surf.size(); i++) {
            left[i] = (surf[i] + foam[i]) * float(1 - pan);
            right[i] = (surf[i] + foam[i]) * float(pan);
        }
        ring.add((wave + 0.3 * dice.both()) * loop / waves, left, right);
    }
    for (Wave* side : {&ring.left, &ring.right})
        blow(*side, dice, 0.7, [](double) { return Blown{280, 0.12}; });
}

void put(Ring& ring, double at, const Wave& wave, double gain, double pan) {
    Wave left = wave, right = wave;
    for (size_t i = 0; i < wave.size(); i++) {
        left[i] *= float(gain * (1 - pan));
        right[i] *= float(gain * pan);
    }
    ring.add(at, left, right);
}

// A drop or a bubble: a short rising tone.
Wave drop(double hz, double seconds) {
    Wave wave(size_t(seconds * 4 * RATE));
    double turn = 0;
    for (size_t i = 0; i < wave.size(); i++) {
        double at = double(i) / RATE;
        turn += 2 * PI * hz * (1 + 0.5 * std::min(1.0, at / seconds)) / RATE;
        wave[i] = float(std::sin(turn) * std::exp(-at / seconds * 1.7) * std::min(1.0, at / 0.001));
    }
    return wave;
}

void stream(Ring& ring, Dice& dice) {
    double loop = double(ring.length()) / RATE;
    Tide flow(loop, 7, dice);
    for (int i = 0; i < int(loop * 45); i++) {
        double at = loop * dice.real();
        put(ring, at, drop(420 * std::exp2(2.2 * dice.real()), 0.01 + 0.02 * dice.real()),
            std::pow(dice.real(), 2) * flow.at(at), dice.real());
    }
    for (Wave* side : {&ring.left, &ring.right})
        blow(*side, dice, 0.6, [&](double at) { return Blown{700 + 300 * flow.at(at), 0.05 + 0.08 * flow.at(at)}; });
}

// Water that drips from the roof of a cave, with its echo.
void drip(Ring& ring, Dice& dice) {
    double loop = double(ring.length()) / RATE;
    for (double at = 0; at < loop - 1; at += 0.9 + 3.2 * dice.real()) {
        double hz = 650 * std::exp2(1.2 * dice.real()), gain = 0.4 + 0.6 * dice.real(), pan = dice.real();
        put(ring, at, drop(hz, 0.03), gain, pan);
        for (int echo = 0; echo < 24; echo++) {
            double late = 0.05 + 1.6 * dice.real();
            put(ring, at + late, drop(hz * 0.98, 0.05), gain * 0.15 * std::exp(-2.6 * late), dice.real());
        }
    }
    Tide draught(loop, 13, dice);
    for (Wave* side : {&ring.left, &ring.right})
        blow(*side, dice, 1.2, [&](double at) { return Blown{240 + 120 * draught.at(at), 0.10 * draught.at(at)}; });
}

void fire(Ring& ring, Dice& dice) {
    double loop = double(ring.length()) / RATE;
    Tide flare(loop, 6, dice), flicker(loop, 0.31, dice);
    for (int i = 0; i < int(loop * 11); i++) {
        double at = loop * dice.real(), loud = std::pow(dice.real(), 4), falls = 0.001 + 0.006 * loud;
        Filter band;
        band.set(1100 * std::exp2(1.8 * dice.real()), 1.2, RATE);
        Wave snap(size_t(falls * 7 * RATE));
        for (size_t k = 0; k < snap.size(); k++) {
            band.run(float(dice.both() * std::exp(-double(k) / RATE / falls)));
            snap[k] = band.band;
        }
        put(ring, at, snap, 0.12 + 0.9 * loud, 0.35 + 0.3 * dice.real());
    }
    for (Wave* side : {&ring.left, &ring.right})
        blow(*side, dice, 0.6, [&](double at) {
            return Blown{330 + 200 * flare.at(at), 0.05 + 0.12 * flare.at(at) * flicker.at(at)};
        });
}

const std::map<std::string, void (*)(Ring&, Dice&)> SOUNDS = {
    {"wind", wind}, {"sea", sea}, {"stream", stream}, {"drip", drip}, {"fire", fire}};

}  // namespace

bool is_land(const std::string& name) { return SOUNDS.count(name); }

void add_land(const Score& score, double music, Ring& ring) {
    for (auto& [name, db] : score.land) {
        Ring alone(ring.length());
        Dice dice(uint64_t(score.seed) * 977 + name.size());
        SOUNDS.at(name)(alone, dice);
        ring.add(alone, from_db(music + db - loudness(alone)));
    }
}
