#pragma once
#include "engine/controls/button.h"

#include <functional>
#include <string>

// A temporary offer of a rewarded video: a golden button with a countdown, and a button to decline.
struct Offer {
    Button *accept = nullptr, *decline = nullptr;
    std::string text;
    double left = 0;            // time until the offer ends, s
    bool before_boss = false;   // the offer is older than the current boss fight, or there is no fight
    bool hidden = false;        // not shown now, because of a boss fight or a boss's loot
    std::function<void()> tap;  // called when the player accepts

    bool shown() const { return accept && accept->visible(); }
    void close() {
        if (accept) {
            accept->hide();
            decline->hide();
        }
        left = 0;
        tap = nullptr;
    }
};
