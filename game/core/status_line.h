#pragma once
#include "engine/values/color.h"

#include <string>

// A line about the level or its boss, such as the time until the tide comes. The HUD shows it under the minimap unless
// it is empty.
struct StatusLine {
    std::string text;
    Color color = WHITE;
};
