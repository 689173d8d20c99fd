#pragma once
#include "game/world/lands/ship/ship_part.h"

// The ship's guns point inward, and fire by themselves along their lanes, one after the other.
class GunDeck : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    struct Gun {
        Vec2 muzzle;
        double lane;  // px: length of the lane that its shots hit
    };
    void _warn(const Gun& gun);
    void _fire(const Gun& gun);
    std::vector<Gun> _guns;  // from west to east
    double _clock = 0;       // s since the current round of shots began
};
