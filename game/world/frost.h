#pragma once
#include "engine/canvas/node2d.h"

// The cold of a level: ice underfoot, warmth, storms. None: a level without it.
class Frost : public Node2D {
public:
    static inline Ref<Frost> current;
    static constexpr double ICE_KNOCK = 0.35;                 // of the rate at which a knock fades
    virtual bool on_ice(Vec2 point) const { return false; }
    virtual bool ice_lake() const { return false; }
    virtual double grip(Vec2 point) const { return -1; }      // how fast feet find hold there, 1/s; less than 0: no ice
    virtual void on_fire_cast() {}                            // a little warmth
    virtual void chill(double warmth) {}                      // takes that much from the hero
};
