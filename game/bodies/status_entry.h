#pragma once
#include "engine/canvas/texture.h"
#include "engine/values/color.h"
#include "engine/values/id.h"

#include <string>

// A status of the hero or a monster, as the HUD shows it: a coloured square with a letter and the time that is left.
struct StatusEntry {
    Id key;              // identifies a monster's status from frame to frame
    double left = 0;     // s; 0: no time limit
    std::string letter;  // one Chinese character, or a number
    Color color;
    Texture icon;       // only on a boss's bar: drawn instead of `letter`
    int count = 0;      // stacks; shown if there are several
    bool perm = false;  // permanent: shows `count`, even if it is 0, and no time
};
