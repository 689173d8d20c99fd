#include "game/actors/player/strike_limit.h"

#include "engine/tree/tree.h"

bool StrikeLimit::take(int most) {
    if (_frame != tree().frames() || _tick != tree().ticks()) {
        _frame = tree().frames();
        _tick = tree().ticks();
        _taken = 0;
    }
    return _taken++ < most;
}
