#pragma once
#include "game/world/lands/ship/ship_part.h"

// Her guns look inward and fire by themselves, one after the other, along their lanes.
class GunDeck : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    struct Gun {
        Vec2 muzzle;
        double lane;                                       // px
    };
    void _warn(const Gun& gun);
    void _fire(const Gun& gun);
    std::vector<Gun> _guns;                                // from west to east
    double _clock = 0;                                     // s into this round
};
