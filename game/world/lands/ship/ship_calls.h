#pragma once
#include "engine/values/geometry.h"

#include <vector>

// The interface through which monsters use the ghost ship: her powder kegs, her deck and her lanterns.
// `ShipCurse` implements it. In other levels `current` is null, and these monsters fight without it.
class ShipCalls {
public:
    static inline ShipCalls* current = nullptr;  // null outside the ghost ship
    virtual ~ShipCalls() = default;

    virtual bool hero_beside(Vec2 at) const { return true; }  // true if the hero is on the deck of `at`

    // Powder kegs. The functions refer to a keg by its index; -1: none.
    virtual int keg_on_line(Vec2 from, Vec2 to) const { return -1; }  // the first keg on that line
    virtual int keg_near(Vec2 at, double px) const { return -1; }
    virtual Vec2 keg_at(int keg) const { return NOWHERE; }
    virtual void blow_keg(int keg) {}

    virtual void tilt(bool north) {}  // tilts the deck; `north`: bodies slide that way
    virtual void deck_sinks() {}

    // Lanterns on the beach. The functions refer to a lantern by its index.
    virtual bool in_light(Vec2 at) const { return false; }
    // The nearest burning lantern begins to go out. Returns its index, or -1 if all are out or going out already.
    virtual int blow_out(Vec2 from) { return -1; }
    virtual Vec2 lantern_at(int lantern) const { return NOWHERE; }
    virtual void set_fog(bool on) {}  // in fog the lanterns light a smaller circle
};
