#pragma once
#include "game/world/lands/ship/ship_part.h"

// Traps in the hold: a net of cargo that falls once, and chests that are monsters.
class CargoTraps : public ShipPart {
public:
    void live(double delta, Player* hero) override;
    void people(Level& level, Random& affixes) override;

private:
    void _drop_cargo(Cell from);
    void _land(Player* hero);
    Vec2 _at;              // px: where the net comes down
    double _falls_in = 0;  // s
    bool _fallen = false;
};
