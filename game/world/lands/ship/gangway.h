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
    void _fall();
    Sprite* _way = nullptr;  // the gangway's end at the dock
    double _rests = 0;       // px: vertical offset of this sprite when the gangway is down
    bool _hangs = false;     // true until the rope is cut
    Ref<SoftGlow> _shine;    // glow at the rope
};
