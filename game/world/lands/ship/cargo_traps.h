#pragma once
#include "game/world/lands/ship/ship_part.h"

// What the hold has for thieves: a net of cargo that falls once, and chests that bite.
class CargoTraps : public ShipPart {
public:
    void live(double delta, Player* hero) override;
    void people(Level& level, Random& affixes) override;

private:
    void _drop_cargo(Cell from);
    void _land(Player* hero);
    Vec2 _at;                                              // where the net comes down
    double _falls_in = 0;                                  // s
    bool _fallen = false;
};
