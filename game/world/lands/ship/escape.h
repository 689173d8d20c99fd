#pragma once
#include "game/world/lands/ship/ship_part.h"

class RockShadow;
class SoftGlow;

// The escape from the sinking ship after the captain's death. The hero must leave the ship in time, and then run
// through the cave to the beach, with the sea rising behind him from the east. If he dies, he can begin the escape
// again.
class Escape : public SolePart<Escape, ShipPart> {
public:
    static constexpr double SAFE_X = 48 * TILE;  // px: x position; west of it the hero is safe, and the escape ends

    // px: x position that the sea has reached; infinite until the hero comes to the cave during the escape.
    double sea() const { return _sea; }
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    struct Rock {
        Vec2 at;
        double left;  // s until it hits the ground
        Ref<RockShadow> shadow;
    };
    bool _is_running() const { return _ship->phase == ShipCurse::ESCAPE; }
    void _begin();
    void _move_sea(double delta, Player* hero);
    void _move_light(double delta, Vec2 hero);
    void _loosen_rock(Vec2 hero);
    void _crash(const Rock& rock);
    void _break_reef();
    Vec2 _ahead_of_sea(Vec2 at) const;
    double _time_left = 0;                    // s until the ship has sunk, which kills the hero
    double _sea = NOWHERE.x, _sea_waits = 0;  // px: x position that the sea has reached; s until the sea moves
    double _reef_breaks_in = 0;  // s until the reef breaks, after the hero stepped on it; 0: it isn't breaking
    double _rock_in = 0;         // s until the next rock falls
    bool _reef_gone = false;     // the reef has broken
    std::vector<Rock> _rocks;
    std::vector<Cell> _flooded;  // cells that were flooded during the escape
    RefSet<Monster> _guards;     // skeletons on the way to the beach
    Ref<SoftGlow> _light;        // light that moves ahead of the hero to show the way out
    double _light_moves_in = 0;  // s until the light moves again
};
