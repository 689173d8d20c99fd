#pragma once
#include "game/world/lands/ship/ship_part.h"

// The leak in the lowest deck. While the hero is there and doesn't pump, the water comes nearer from the
// east, column by column. Once the deck is pumped dry it stays dry, and so does the hold above.
class Bilge : public ShipPart {
public:
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    bool _leaks() const { return !_done("pump"_id); }
    void _pump_on(double delta);
    void _sailor();
    void _rise_to(int level);
    void _dry_hold();
    Sprite* _pump = nullptr;
    Ref<SoftGlow> _shine;                     // glow that marks the pump
    std::vector<std::vector<Cell>> _columns;  // from east to west: the cells that may be flooded
    int _level_now = 0;                       // number of flooded columns
    double _clock = 0, _pumped = 0;           // s
};
