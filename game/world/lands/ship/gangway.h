#pragma once
#include "game/world/lands/ship/ship_part.h"

class PuzzleProp;

// The gangway hangs above the dock until the hero cuts the rope that holds it.
class Gangway : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    void _fall();
    Sprite* _way = nullptr;  // picture of the gangway's end at the dock
    double _rests = 0;       // px: vertical offset of that picture once the gangway is down
    bool _hangs = false;
    Ref<SoftGlow> _shine;  // glow that marks the rope
};
