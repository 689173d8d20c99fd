#pragma once
#include "game/world/lands/ship/ship_part.h"

// The cabin stays shut until the curse is broken. Then its captain comes out, and with him goes the ship.
class CaptainsDoor : public ShipPart {
protected:
    void _set_up() override;

private:
    Vec2 _before_it() const;
    void _point();
    void _come_out();
    void _fell();
    Ref<Sprite> _door;
    Ref<SoftGlow> _shine;
};
