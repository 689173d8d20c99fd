#pragma once

#include <cstdint>
#include <vector>

namespace painter {

// A random generator with a fixed seed, so that an image only changes when its source does.
class Dice {
public:
    explicit Dice(uint64_t seed) : _state(seed * 0x9e3779b97f4a7c15 + 0x1234567) {
        next();
        next();
    }

    uint32_t next();
    int below(int n) { return n > 0 ? int(next() % uint32_t(n)) : 0; }
    int between(int low, int high) { return low + below(high - low + 1); }
    double real(double low = 0, double high = 1) { return low + (high - low) * (next() / 4294967296.0); }
    bool chance(double p) { return real() < p; }
    template <class T>
    const T& pick(const std::vector<T>& list) {
        return list[below(int(list.size()))];
    }
    template <class T>
    void shuffle(std::vector<T>& list) {
        for (int i = int(list.size()) - 1; i > 0; i--)
            std::swap(list[i], list[below(i + 1)]);
    }

private:
    uint64_t _state;
};

// Random value from 0 to 1, always the same for the same position.
double grain(int x, int y, int seed = 0);
// Smooth noise from 0 to 1 with hills about one unit wide; repeats every `period` units in both directions.
double hills(double x, double y, int period, int seed = 0);
// Threshold of a 4 x 4 ordered dither pattern, 0 to 1: paint a pixel where `value > ordered(x, y)`.
double ordered(int x, int y);

}  // namespace painter
