#pragma once
#include "engine/canvas/node2d.h"

// The turning light of a dark level. None: a level without it.
class Beacon : public Node2D {
public:
    static inline Ref<Beacon> current;
    virtual bool lit(Vec2 point) const { return true; }
    virtual Vec2 origin() const { return {}; }
};
