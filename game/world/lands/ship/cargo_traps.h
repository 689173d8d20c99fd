#pragma once
#include "game/world/lands/ship/ship_part.h"

// Traps in the hold: a cargo net that falls when the hero first comes near it, and chests that turn out to be monsters.
class CargoTraps : public ShipPart {
public:
    void live(double delta, Player* hero) override;
    void people(Level& level, Random& affixes) override;

private:
    void _drop_cargo(Cell from);
    void _land(Player* hero);
    Vec2 _at;              // px: where the net lands
    double _falls_in = 0;  // s until the net lands; 0: it doesn't fall
    bool _fallen = false;
};
