#pragma once
#include "engine/controls/button.h"

#include <functional>
#include <string>

// One row that offers something for a while: a golden button with a countdown, and one to refuse.
struct Offer {
    Button *btn = nullptr, *x = nullptr;
    std::string text;
    double left = 0;                       // s
    bool older = false;                    // than the fight with a boss that is going on
    bool waits = false;                    // for its end
    std::function<void()> tap;

    bool shown() const { return btn && btn->visible(); }
    void close();
};
