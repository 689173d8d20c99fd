#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

// An object on the ground that attacks of the hero's side can break, such as a barrel or a chest. It only emits
// `opened`: the listener creates what was inside.
class Breakable : public Node2D {
public:
    explicit Breakable(Id kind = {}, double radius = 9) : kind(kind), radius(radius) {}

    const Id kind;
    double radius;                    // px
    bool done = false;                // it is broken
    Signal<Breakable*, Vec2> opened;  // it has been broken by a hit in this direction

    virtual bool special() const = 0;  // true for chests and the like, which open and stay there
    virtual bool hit(Vec2 dir) = 0;    // returns true if this hit broke it
};
