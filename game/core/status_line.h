#pragma once
#include "engine/values/color.h"

#include <string>

// What a land or a boss has to say as long as it holds. The HUD shows it under the minimap.
struct StatusLine {
    std::string text;                      // empty: nothing
    Color color = WHITE;
};
