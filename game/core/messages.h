#pragma once
#include "engine/tree/signal.h"

#include <string>

// Short messages from services to the player. The interface shows them above any screen.
struct Messages {
    static inline Signal<std::string, double> posted;  // text, and the seconds it stays
};
