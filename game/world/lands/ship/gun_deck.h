#pragma once
#include "game/world/lands/ship/ship_part.h"

// The cannons on the gun deck. They point inward. While the hero is on this deck, they fire by themselves, one after
// the other, and can kill the bodies in front of them.
class GunDeck : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    struct Gun {
        Vec2 muzzle;
        double lane;  // px: how far its shots reach to the south
    };
    void _warn(const Gun& gun);
    void _fire(const Gun& gun);
    std::vector<Gun> _guns;  // from west to east
    double _clock = 0;       // s since the first cannon of this round announced its shot
};
