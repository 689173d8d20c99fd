#pragma once
#include "game/world/act8/ship_part.h"

// Powder stands about in kegs. One that is hit takes those beside it along.
class PowderKegs : public SolePart<PowderKegs, ShipPart> {
public:
    struct Keg {
        Vec2 at;                                           // its foot
        Cell cell;
        Ref<Sprite> look;                                  // none: it has blown up
    };
    const std::vector<Keg>& kegs() const { return _kegs; }
    int on_line(Vec2 from, Vec2 to) const;                 // the first that a shot meets; -1: none
    void blow(int keg);

protected:
    void _set_up() override;

private:
    std::vector<Keg> _kegs;
};
