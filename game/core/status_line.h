#pragma once
#include "engine/values/color.h"

#include <string>

// A line about the level or its boss that the HUD shows under the minimap as long as it isn't empty.
struct StatusLine {
    std::string text;
    Color color = WHITE;
};
