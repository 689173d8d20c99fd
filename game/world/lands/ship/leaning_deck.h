#pragma once
#include "game/bodies/actor.h"
#include "game/world/lands/ship/ship_part.h"

// The upper deck, which leans to the north, where it has no rail. Every 15 s the ship lurches, and barrels and
// cannonballs roll northward into the sea. When the curse is broken, the sea begins to flood the deck from the north.
class LeaningDeck : public SolePart<LeaningDeck, ShipPart> {
public:
    // Announces that the ship will lurch. If `push` is true, the hero and monsters will also slide to the north.
    void tilt(bool push);
    void sinks();  // announces that the sea will flood more rows of the deck

    void run(double delta) override;
    void live(double delta, Player* hero) override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    struct Roller {
        Ref<Sprite> look;
        Vec2 at, from;         // px: its position now, and at the beginning
        bool barrel;           // otherwise it is a cannonball
        RefSet<Actor> struck;  // bodies that it has already hit
    };
    std::vector<Cell> _lanes() const;  // cells where objects begin to roll, chosen at random
    void _lurch();
    bool _roll(Roller& roller, double delta);  // moves it; returns false when it has reached the sea or an obstacle
    void _strike(Roller& roller);
    // Returns the cells of the northernmost `rows` rows that aren't flooded yet.
    std::vector<Cell> _next_rows(int rows) const;
    void _flood(int rows);
    std::vector<Roller> _waiting, _rolling;
    // s until the next lurch is announced; until the announced lurch; until the announced flood.
    double _next = 0, _warned = 0, _sinks_in = 0;
    bool _push = false;  // see `tilt`
    int _flooded = 0;    // number of flooded rows, from the north
};
