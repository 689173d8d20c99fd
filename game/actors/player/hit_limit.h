#pragma once
#include <cstdint>

// Limits how often an effect can trigger in one attack that hits many monsters. All hits in the same tick count as
// one attack.
class HitLimit {
public:
    bool take(int most = 1);  // call it for each hit; returns true for the first `most` hits of an attack

private:
    int64_t _frame = -1, _tick = -1;
    int _taken = 0;
};
