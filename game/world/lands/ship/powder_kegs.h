#pragma once
#include "game/world/lands/ship/ship_part.h"

// Powder stands about in kegs. One that is hit takes those beside it along.
class PowderKegs : public ShipPart {
public:
    int count() const { return int(_kegs.size()); }        // those that have blown up too
    int on_line(Vec2 from, Vec2 to) const;                 // the first whole one that a shot meets; -1: none
    int near(Vec2 at, double px) const;                    // the nearest whole one
    Vec2 at(int keg) const { return _kegs[size_t(keg)].at; }       // its foot
    void blow(int keg);

protected:
    void _set_up() override;

private:
    struct Keg {
        Vec2 at;
        Cell cell;
        Ref<Sprite> look;                                  // none: it has blown up
    };
    std::vector<Keg> _kegs;
};
