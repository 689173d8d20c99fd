#pragma once
#include "engine/canvas/node2d.h"

// Something on the map that breaks under blows. Combat counts it as hit within its radius.
class Breakable : public Node2D {
public:
    Id kind;
    double radius = 9;                      // px
    bool done = false;                      // broken
    Signal<Breakable*, Vec2> opened;        // with the direction of the breaking blow

    virtual bool special() const { return false; }      // opens in place instead of shattering
    virtual bool hit(Vec2 dir) { return false; }        // true when this blow broke it
};
