#pragma once
#include "engine/values/id.h"

#include <algorithm>
#include <cstdint>
#include <initializer_list>
#include <vector>

// A random number generator (PCG) that gives the same sequence on every machine and compiler.
class Random {
public:
    // Each generator gets another seed. In a script these seeds are the same in each run; for a player they vary.
    Random();
    explicit Random(uint64_t seed) { reseed(seed); }
    void reseed(uint64_t seed);

    uint32_t raw();  // 32 random bits
    double real();   // at least 0, and less than 1
    double range(double from, double to);
    int whole(int from, int to);                          // a whole number; both `from` and `to` are possible
    bool chance(double share) { return real() < share; }  // true with this probability: 0 never, 1 always

    template <class T>
    void shuffle(std::vector<T>& list) {
        for (int i = int(list.size()) - 1; i > 0; i--)
            std::swap(list[size_t(i)], list[size_t(whole(0, i))]);
    }
    template <class T>
    const T& pick(const std::vector<T>& list) {
        return list[size_t(whole(0, int(list.size()) - 1))];
    }

    static Random& shared();              // a global generator, for code that needs none of its own
    static void seed_all(uint64_t seed);  // seeds shared(), and the generators that are created later without a seed

private:
    uint64_t _state = 0;
    uint64_t _stream = 1;
};

// hash_of() makes a seed from several parts, such as hash_of({seed, "decor", "wilds"}). Equal parts give the same seed
// on every machine.
uint32_t hash_text(std::string_view text);
struct HashPart {
    uint32_t hash;
    HashPart(int number);
    HashPart(uint32_t number);
    HashPart(int64_t number);
    HashPart(uint64_t number);
    HashPart(double number);
    HashPart(const char* text) : hash(hash_text(text)) {}
    HashPart(const std::string& text) : hash(hash_text(text)) {}
    HashPart(Id id) : hash(hash_text(id.text())) {}
};
uint32_t hash_of(std::initializer_list<HashPart> parts);
