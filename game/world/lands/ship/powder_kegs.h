#pragma once
#include "game/world/lands/ship/ship_part.h"

// The powder kegs on the ship. A keg that explodes makes other kegs near it explode, too. Functions refer to a keg by
// its index.
class PowderKegs : public SolePart<PowderKegs, ShipPart> {
public:
    int count() const { return int(_kegs.size()); }  // number of kegs, including those that have exploded
    int on_line(Vec2 from, Vec2 to) const;           // the first keg that a shot between these points hits; -1: none
    int near(Vec2 at, double px) const;              // the nearest keg within `px`; -1: none
    Vec2 at(int keg) const { return _kegs[size_t(keg)].at; }  // px: foot of the keg
    void blow(int keg);                                       // makes a keg explode

protected:
    void _set_up() override;

private:
    struct Keg {
        Vec2 at;
        Cell cell;
        Ref<Sprite> sprite;  // null when the keg has exploded
    };
    std::vector<Keg> _kegs;
};
