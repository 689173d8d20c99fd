#pragma once
#include "engine/canvas/node2d.h"

// A fire in the snow, a kiln or a hot spring.
class Campfire : public Node2D {
public:
    bool lit = false;
    bool owned = false;                                       // won by the hero for good
    double doused = 0;                                        // s
    virtual Vec2 stand() const { return global_position() + Vec2(0, 18); }      // where one stands to warm oneself
    virtual double warm_r() const { return 96; }              // px
    virtual void extinguish() { lit = false; }
    virtual void douse(double seconds) { doused = std::max(doused, seconds); }
};
