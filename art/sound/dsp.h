#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

// Signal processing used by both synthesisers, for sound effects and for music.

using Wave = std::vector<float>;

constexpr double PI = 3.14159265358979;

inline double from_db(double db) { return std::pow(10.0, db / 20); }
inline double to_db(double gain) { return 20 * std::log10(std::max(gain, 1e-9)); }

// Saturation: almost tanh, but ten times faster.
inline float soft(float x) {
    x = std::clamp(x, -3.0f, 3.0f);
    return x * (27 + x * x) / (27 + 9 * x * x);
}

// A random generator that gives the same sound on every machine for the same seed.
class Dice {
public:
    explicit Dice(uint64_t seed) : _state(seed * 0x9E3779B97F4A7C15ull + 0x1234567) {
        for (int i = 0; i < 4; i++)
            real();
    }
    double real() {  // [0, 1)
        _state ^= _state << 13;
        _state ^= _state >> 7;
        _state ^= _state << 17;
        return double(_state >> 11) * (1.0 / 9007199254740992.0);
    }
    double both() { return 2 * real() - 1; }  // [-1, 1)
    // About a normal distribution with deviation 1.
    double bell() { return (real() + real() + real() + real() - 2) * 1.73; }

private:
    uint64_t _state;
};

// State variable filter: low pass, band pass and high pass at once. Stays stable while its frequency changes.
struct Filter {
    float low = 0, band = 0, high = 0;

    void set(double hz, double q, double rate) {
        double g = std::tan(PI * std::clamp(hz, 10.0, rate * 0.45) / rate);
        _k = float(1 / q);
        _a1 = float(1 / (1 + g * (g + 1 / q)));
        _a2 = float(g) * _a1;
        _a3 = float(g) * _a2;
    }
    void run(float x) {
        float v3 = x - _s2;
        float v1 = _a1 * _s1 + _a2 * v3;
        float v2 = _s2 + _a2 * _s1 + _a3 * v3;
        _s1 = 2 * v1 - _s1;
        _s2 = 2 * v2 - _s2;
        low = v2;
        band = _k * v1;  // peak gain 1
        high = x - band - v2;
    }

private:
    float _s1 = 0, _s2 = 0, _k = 1, _a1 = 0, _a2 = 0, _a3 = 0;
};

// A filter with fixed coefficients, for shelves, peaks and the loudness weighting.
struct Biquad {
    double b0 = 1, b1 = 0, b2 = 0, a1 = 0, a2 = 0;
    double z1 = 0, z2 = 0;  // state of the filter

    double run(double x) {
        double y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return y;
    }
};

// The two filters of the K weighting (ITU-R BS.1770), for any sample rate.
struct LoudnessWeight {
    explicit LoudnessWeight(double rate) {
        double k = std::tan(PI * 1681.974450955533 / rate), q = 0.7071752369554196;
        double high = std::pow(10, 3.999843853973347 / 20), band = std::pow(high, 0.4996667741545416);
        double a0 = 1 + k / q + k * k;
        _shelf.b0 = (high + band * k / q + k * k) / a0;
        _shelf.b1 = 2 * (k * k - high) / a0;
        _shelf.b2 = (high - band * k / q + k * k) / a0;
        _shelf.a1 = 2 * (k * k - 1) / a0;
        _shelf.a2 = (1 - k / q + k * k) / a0;
        k = std::tan(PI * 38.13547087602444 / rate);
        q = 0.5003270373238773;
        a0 = 1 + k / q + k * k;
        _cut.b1 = -2;
        _cut.b2 = 1;
        _cut.a1 = 2 * (k * k - 1) / a0;
        _cut.a2 = (1 - k / q + k * k) / a0;
    }
    double run(double x) { return _cut.run(_shelf.run(x)); }

private:
    Biquad _shelf, _cut;
};
