#pragma once
#include "game/world/lands/ship/ship_part.h"

// Three pages of the captain's log, in the crew's quarters. Each tells where one of the coins is.
class LogPages : public SolePart<LogPages, ShipPart> {
public:
    Vec2 at(int page) const;  // px: position of a page; call it only if the hero hasn't read the page
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    void _read(int page);
    std::vector<Ref<Sprite>> _pages;  // from west to east; null: the hero has taken the page
};
