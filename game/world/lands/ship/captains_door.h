#pragma once
#include "game/world/lands/ship/ship_part.h"

// The door of the captain's cabin on the upper deck. When the hero comes to this deck after breaking the curse, the
// captain bursts through the door to fight him. The captain's death begins the escape from the sinking ship (`Escape`).
class CaptainsDoor : public ShipPart {
protected:
    void _set_up() override;

private:
    Vec2 _front_position() const;
    void _update_glow();
    void _begin_fight();
    void _captain_died();
    Ref<Sprite> _door;
    Ref<SoftGlow> _goal_glow;
};
