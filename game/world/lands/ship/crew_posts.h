#pragma once
#include "game/world/lands/ship/ship_part.h"

class Monster;

// Her crew keeps its posts. Whoever loses the hero goes back to where he stood, so that nobody waits at
// the head of a ladder, or round the lantern at which the hero gets up.
class CrewPosts : public ShipPart {
public:
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    std::vector<Monster*> _crew() const;
    void _send_back(bool from_everywhere = false) const;   // or only from the decks that he has left
};
