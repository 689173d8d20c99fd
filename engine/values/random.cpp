#include "engine/values/random.h"

#include "engine/values/geometry.h"

#include <atomic>
#include <bit>

namespace {

uint64_t mix(uint64_t x) {
    x += 0x9E3779B97F4A7C15ull;
    x = (x ^ x >> 30) * 0xBF58476D1CE4E5B9ull;
    x = (x ^ x >> 27) * 0x94D049BB133111EBull;
    return x ^ x >> 31;
}

uint32_t mix32(uint32_t x) {
    x = (x ^ x >> 16) * 0x85EBCA6Bu;
    x = (x ^ x >> 13) * 0xC2B2AE35u;
    return x ^ x >> 16;
}

std::atomic<uint64_t> next_seed{1};

}  // namespace

Random::Random() { reseed(mix(next_seed++)); }

void Random::reseed(uint64_t seed) {
    _state = mix(seed);
    _stream = mix(seed + 1) | 1;
    raw();
}

uint32_t Random::raw() {
    uint64_t old = _state;
    _state = old * 6364136223846793005ull + _stream;
    uint32_t bits = uint32_t((old >> 18 ^ old) >> 27), turn = uint32_t(old >> 59);
    return bits >> turn | bits << (-turn & 31);
}

double Random::real() {
    uint64_t high = raw();
    return double((high << 32 | raw()) >> 11) * 0x1p-53;
}

double Random::range(double from, double to) { return from + (to - from) * real(); }

int Random::whole(int from, int to) {
    if (to <= from)
        return from;
    uint32_t span = uint32_t(to) - uint32_t(from) + 1;
    if (span == 0)
        return int(raw());
    uint64_t product = uint64_t(raw()) * span;
    if (uint32_t(product) < span)  // draws again in the rare cases that would make some numbers more likely than others
        for (uint32_t least = -span % span; uint32_t(product) < least;)
            product = uint64_t(raw()) * span;
    return int(uint32_t(from) + uint32_t(product >> 32));
}

Random& Random::shared() {
    static Random generator;
    return generator;
}

void Random::seed_all(uint64_t seed) {
    Random& all = shared();
    next_seed = mix(seed);
    all = Random();
}

uint32_t hash_text(std::string_view text) {
    uint32_t hash = 2166136261u;
    for (char c : text)
        hash = (hash ^ uint8_t(c)) * 16777619u;
    return mix32(hash);
}

// The same number has the same hash as an int and as a double, because a seed that is read from a file is a double.
HashPart::HashPart(int64_t number) : hash(uint32_t(mix(uint64_t(number)))) {}
HashPart::HashPart(int number) : HashPart(int64_t(number)) {}
HashPart::HashPart(uint32_t number) : HashPart(int64_t(number)) {}
HashPart::HashPart(uint64_t number) : HashPart(int64_t(number)) {}
HashPart::HashPart(double number) : hash(0) {
    if (number == std::trunc(number) && std::fabs(number) < 9e18)
        hash = HashPart(int64_t(number)).hash;
    else
        hash = uint32_t(mix(std::bit_cast<uint64_t>(number)));
}

uint32_t hash_of(std::initializer_list<HashPart> parts) {
    uint32_t hash = 0x9E3779B9u;
    for (const HashPart& part : parts)
        hash = mix32(hash * 31 + part.hash);
    return hash;
}
