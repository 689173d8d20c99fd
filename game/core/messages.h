#pragma once
#include "engine/tree/signal.h"

#include <string>

// What a service says to the player, over whatever is on the screen. The interface listens.
struct Messages {
    static inline Signal<std::string, double> told;      // and how many seconds it stands
};
