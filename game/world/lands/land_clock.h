#pragma once
#include "engine/tree/node.h"

// Beats for the lands, in pause too: a tide goes out while the hero lies dead under the death screen.
// Whoever hears it decides which pauses count.
class LandClock : public Node {
public:
    explicit LandClock(std::function<void(double delta)> beat) : _beat(std::move(beat)) {
        set_mode(ALWAYS);
        priority = -1;                      // before all who live there
    }

private:
    void _tick(double delta) override { _beat(delta); }
    std::function<void(double delta)> _beat;
};
