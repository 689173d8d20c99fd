#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

// Something on the ground that breaks under blows. Combat counts it as hit within its radius. What was
// in it is the listener's business.
class Breakable : public Node2D {
public:
    explicit Breakable(Id kind = {}, double radius = 9) : kind(kind), radius(radius) {}

    const Id kind;
    double radius;                          // px
    bool done = false;                      // broken
    Signal<Breakable*, Vec2> opened;        // with the direction of the breaking blow

    virtual bool special() const = 0;       // opens in place instead of shattering
    virtual bool hit(Vec2 dir) = 0;         // true when this blow broke it
};
