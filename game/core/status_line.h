#pragma once
#include "engine/values/color.h"

#include <string>

// A line about the level or its boss, such as the time until the tide comes, for the HUD.
struct StatusLine {
    std::string text;
    Color color = WHITE;
};
