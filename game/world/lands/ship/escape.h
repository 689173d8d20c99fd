#pragma once
#include "game/world/lands/ship/ship_part.h"

class RockShadow;
class SoftGlow;

// The escape from the sinking ship. After the captain's death the sea rises in the cave behind the hero, who
// must get out before it reaches him. If he dies, he can begin again.
class Escape : public SolePart<Escape, ShipPart> {
public:
    static constexpr double SAFE_X = 48 * TILE;  // px: west of it the hero has escaped

    double sea() const { return _sea; }  // px: x position that the sea has reached; NOWHERE.x: it hasn't begun to rise
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    struct Rock {
        Vec2 at;
        double left;  // s
        Ref<RockShadow> shadow;
    };
    bool _runs() const { return _ship->phase == ShipCurse::ESCAPE; }
    void _begin();
    void _chase(double delta, Player* hero);
    void _guide(double delta, Vec2 hero);
    void _loosen_rock(Vec2 hero);
    void _crash(const Rock& rock);
    void _break_reef();
    Vec2 _ahead_of_sea(Vec2 at) const;
    double _left = 0;                     // s until the ship has sunk
    double _sea = NOWHERE.x, _waits = 0;  // see `sea()`; s until the sea begins to move
    double _reef = 0, _next_rock = 0;     // s
    bool _reef_gone = false;
    std::vector<Rock> _rocks;
    std::vector<Cell> _wet;  // cells of the cave that the sea has taken
    RefSet<Monster> _guards;
    Ref<SoftGlow> _light;  // light that moves ahead of the hero to show the way out
    double _moves_in = 0;  // s until the light moves again
};
