#pragma once
#include "game/world/lands/ship/ship_part.h"

class Monster;

// Moves the monsters of the ship's crew back to where they stood at first, when the hero changes decks or
// revives. Otherwise they would wait for him at the top of a ladder, or around the lantern at which he
// revives.
class CrewPosts : public ShipPart {
public:
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    std::vector<Monster*> _crew() const;
    // If `from_everywhere` is false, only monsters on other decks than the hero's are sent back.
    void _send_back(bool from_everywhere = false) const;
};
