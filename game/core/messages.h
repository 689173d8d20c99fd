#pragma once
#include "engine/tree/signal.h"

#include <string>

// Short messages to the player, mostly from code that has no screen, such as `CloudSave`. They appear above the
// screens.
struct Messages {
    static inline Signal<std::string, double> posted;  // the text, and for how many seconds it is shown
};
