#include "game/actors/player/hit_limit.h"

#include "engine/tree/tree.h"

bool HitLimit::take(int most) {
    if (_frame != tree().frames() || _tick != tree().ticks()) {
        _frame = tree().frames();
        _tick = tree().ticks();
        _taken = 0;
    }
    return _taken++ < most;
}
