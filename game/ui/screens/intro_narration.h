#pragma once
#include "game/ui/ui_kit.h"

#include <utility>

// Lines on black, one after another.
class IntroNarration : public Control {
public:
    std::vector<std::pair<std::string, std::string>> lines;      // speaker, line
    Signal<> finished;
};
