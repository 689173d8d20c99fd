#pragma once
#include "engine/values/id.h"

// Plays one piece of music in a loop, also while the game is paused. Changing it fades from the old piece to
// the new one.
class Music {
public:
    static void play(Id id);  // an empty id stops the music; an id without a file changes nothing
    static Id current();      // the piece that was started last; empty if it was stopped
    static void reset();
};
