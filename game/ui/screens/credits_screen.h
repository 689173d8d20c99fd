#pragma once
#include "game/ui/ui_kit.h"

// The end: lines that rise over a dark sky.
class CreditsScreen : public Control {
public:
    std::vector<std::string> lines;
    Signal<> finished;
};
