#pragma once
#include "game/world/lands/ship/ship_part.h"

class PuzzleProp;

// The gangway between the dock and the ship. It hangs above the dock until the hero hits the rope that holds it.
class Gangway : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    void _come_down();
    Sprite* _lower_end = nullptr;  // the gangway's end at the dock
    double _lowered_offset = 0;    // px: vertical offset of this sprite when the gangway is down
    bool _is_up = false;           // true while the gangway hangs above the dock
    Ref<SoftGlow> _goal_glow;      // glow at the rope
};
