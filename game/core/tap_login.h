#pragma once
#include "engine/tree/signal.h"

#include <string>

// Whether the player may play: on a phone the game platform decides, everywhere else he may.
class TapLogin {
public:
    enum Stage : uint8_t { START, WAIT, LOGGING, CHECKING, OK, FREE, LIMITED, FAILED, LEAVING, NO_PLUGIN };

    static Stage stage() { return _stage; }
    static bool allowed() { return _stage == OK || _stage == FREE; }
    static inline Signal<int> changed;                // the new stage

private:
    static inline Stage _stage = FREE;
};
