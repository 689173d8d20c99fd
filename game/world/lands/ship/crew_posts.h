#pragma once
#include "game/world/lands/ship/ship_part.h"

class Monster;

// Moves the ship's monsters back to their posts, usually the positions where they first stood, when the hero comes to
// another deck or, before the escape, revives at a lantern. Otherwise they would wait for him at a ladder or around the
// lantern.
class CrewPosts : public ShipPart {
public:
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    std::vector<Monster*> _crew() const;  // all living monsters on the ship except bosses
    // If `from_everywhere` is false, monsters on the hero's deck stay where they are.
    void _send_back(bool from_everywhere = false) const;
};
