#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

// An object on the ground that breaks when it is hit. Combat counts a hit within its radius. The listener of
// `opened` takes care of what is inside.
class Breakable : public Node2D {
public:
    explicit Breakable(Id kind = {}, double radius = 9) : kind(kind), radius(radius) {}

    const Id kind;
    double radius;                    // px
    bool done = false;                // has been broken
    Signal<Breakable*, Vec2> opened;  // with the direction of the hit that broke it

    virtual bool special() const = 0;  // opens in place instead of shattering
    virtual bool hit(Vec2 dir) = 0;    // returns true if this hit broke it
};
