#pragma once
#include "engine/values/value.h"

// Keeps a copy of all saves in the player's cloud archive.
class CloudSave {
public:
    static void touch();                             // the local saves have changed
    static List local_chars();                       // {"id", "name", "cls", "level", "act", "play"} of each hero here
};
