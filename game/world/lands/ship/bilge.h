#pragma once
#include "game/world/lands/ship/ship_part.h"

// The leak in the lowest deck. While the hero is on this deck and doesn't stand at the pump, the water rises: it floods
// the deck from the east, one column of cells after the other. Pumping for 5 s in total stops the leak and also drains
// the hold above.
class Bilge : public ShipPart {
public:
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    bool _leaks() const { return !_done("pump"_id); }
    void _pump_water(double delta);
    void _add_sailor();
    void _set_flooded_columns(int count);
    void _dry_hold();
    Sprite* _pump = nullptr;
    Ref<SoftGlow> _goal_glow;                 // glow that marks the pump
    std::vector<std::vector<Cell>> _columns;  // columns of cells that can be flooded, from east to west
    int _flooded_columns = 0;                 // number of flooded columns
    double _clock = 0, _pumped = 0;           // s, timer for the water's next rise or fall; s that the hero has pumped
};
