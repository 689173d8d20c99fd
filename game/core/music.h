#pragma once
#include "engine/values/id.h"

// Plays one piece of music in a loop, also while the game is paused. Changing it fades from the old piece to
// the new one.
class Music {
public:
    static void play(Id id);  // "" stops the music; a name without a file changes nothing
    static Id current();      // empty when none plays
    static void reset();
};
