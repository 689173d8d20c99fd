#pragma once
#include "game/world/lands/ship/ship_part.h"

// The door of the captain's cabin. It opens when the curse is broken. Then the captain comes out to fight;
// his death sinks the ship.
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
