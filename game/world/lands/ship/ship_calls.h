#pragma once
#include "engine/values/geometry.h"

#include <vector>

// What those who fight on the ship may ask of her. None: they fight on dry land, and do without.
class ShipCalls {
public:
    static inline ShipCalls* current = nullptr;             // of the level in play
    virtual ~ShipCalls() = default;

    virtual bool hero_beside(Vec2 at) const { return true; }              // on the same deck

    // Powder kegs, by their number; less than 0: none.
    virtual int keg_on_line(Vec2 from, Vec2 to) const { return -1; }      // the nearest whole one near it
    virtual int keg_near(Vec2 at, double px) const { return -1; }
    virtual Vec2 keg_at(int keg) const { return NOWHERE; }
    virtual void blow_keg(int keg) {}

    virtual void tilt(bool north) {}                        // the deck, and all who stand on it
    virtual void deck_sinks() {}

    // The lanterns of the souls.
    virtual bool in_light(Vec2 at) const { return false; }
    virtual int blow_out(Vec2 from) { return -1; }          // the nearest one that burns begins to go out
    virtual Vec2 lantern_at(int lantern) const { return NOWHERE; }
    virtual void set_fog(bool on) {}                        // and they shine less far
};
