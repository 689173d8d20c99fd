#pragma once
#include "game/world/lands/ship/ship_part.h"

class RockShadow;
class SoftGlow;

// With her captain dead she goes down, and the sea comes through the cave behind the hero. He has to be
// out of it before; a fall lets him begin again.
class Escape : public ShipPart {
public:
    static constexpr double SAFE_X = 48 * TILE;            // whoever is west of it has made it

    double sea() const { return _sea; }                    // px, how far it has come; NOWHERE.x: it hasn't
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    struct Rock {
        Vec2 at;
        double left;                                       // s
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
    double _left = 0;                                      // s until she is gone
    double _sea = NOWHERE.x, _waits = 0;                   // px; s until it moves
    double _reef = 0, _next_rock = 0;                      // s
    bool _reef_gone = false;
    std::vector<Rock> _rocks;
    std::vector<Cell> _wet;                                // what it has taken of the cave
    RefSet<Monster> _guards;
    Ref<SoftGlow> _light;                                  // goes before him on the way out
    double _moves_in = 0;                                  // s until it does again
};
