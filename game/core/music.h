#pragma once
#include "engine/values/id.h"

// The one piece of music that plays, again and again, also in pause. A change fades over.
class Music {
public:
    static void play(Id id);                   // "" ends the music; a name without a file changes nothing
    static Id current();                       // empty when none plays
    static void reset();
};
