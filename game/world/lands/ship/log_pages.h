#pragma once
#include "game/world/lands/ship/ship_part.h"

// Three pages of the captain's log lie in the crew's quarters. Each tells where one coin is.
class LogPages : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    struct Page {
        Ref<Sprite> look;
        Ref<Node> shine;
    };
    void _read(int page);
    std::vector<Page> _pages;                              // from west to east
};
