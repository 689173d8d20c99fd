#pragma once
#include "engine/tree/node.h"

// Calls `beat` each tick, also while the game is paused: a tide must be able to go out while the death screen
// is open. The callback decides during which pauses the rules of the level run.
class LandClock : public Node {
public:
    explicit LandClock(std::function<void(double delta)> beat) : _beat(std::move(beat)) {
        set_mode(ALWAYS);
        priority = -1;  // runs before the nodes with priority 0
    }

private:
    void _tick(double delta) override { _beat(delta); }
    std::function<void(double delta)> _beat;
};
