#pragma once
#include "game/world/lands/ship/ship_part.h"

class PuzzleProp;

// It hangs over the dock until somebody cuts the rope that holds it.
class Gangway : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    void _fall();
    Sprite* _way = nullptr;                                // its end on the dock
    double _rests = 0;                                     // px, of its picture
    bool _hangs = false;
    Ref<SoftGlow> _shine;                                  // on the rope
};
