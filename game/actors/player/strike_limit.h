#pragma once
#include <cstdint>

// Lets only so many hits of one strike count. A strike is all that lands in one moment: a swing
// through ten people, a volley, a burst.
class StrikeLimit {
public:
    bool take(int most = 1);

private:
    int64_t _frame = -1, _tick = -1;
    int _taken = 0;
};
