#pragma once
#include "engine/canvas/node2d.h"

// The water currents of a level. None: still ground.
class Currents : public Node2D {
public:
    static inline Ref<Currents> current;
    virtual Vec2 at(Vec2 point) const { return {}; }          // px/s
};
