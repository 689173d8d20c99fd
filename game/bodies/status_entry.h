#pragma once
#include "engine/canvas/texture.h"
#include "engine/values/color.h"
#include "engine/values/id.h"

#include <string>

// One entry in a bar of statuses: a letter (or an icon), its colour, and how long it lasts.
struct StatusEntry {
    Id key;
    double left = 0;     // s; 0: no timer
    std::string letter;  // one character
    Color color;
    Texture icon;       // instead of the character
    int count = 0;      // shown above 1
    bool perm = false;  // a permanent state, which shows its count instead of the time
};
