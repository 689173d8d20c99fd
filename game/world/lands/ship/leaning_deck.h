#pragma once
#include "game/bodies/actor.h"
#include "game/world/lands/ship/ship_part.h"

// The upper deck, which leans to the north, where it has no rail. Before the fight against the captain, the ship
// lurches about every 15 s while the hero is on this deck. In the fight, it lurches when the captain wants it. Barrels
// and cannonballs then roll northward. When the curse is broken, the sea begins to flood the deck from the north.
class LeaningDeck : public SolePart<LeaningDeck, ShipPart> {
public:
    // Announces that the ship will lurch. If `push` is true, the hero and the monsters near him, except bosses, will
    // also slide to the north. Does nothing if a lurch is already announced, or if the hero is on another deck.
    void tilt(bool push);
    void flood_more();  // announces that the sea will flood more rows of the deck

    void run(double delta) override;
    void live(double delta, Player* hero) override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    struct Roller {
        Ref<Sprite> sprite;
        Vec2 at, from;              // px: its position now, and at the beginning
        bool barrel;                // otherwise it is a cannonball
        RefSet<Actor> already_hit;  // bodies that it has already hit
    };
    std::vector<Cell> _lanes() const;  // cells where objects begin to roll, chosen at random
    void _lurch();
    bool _roll(Roller& roller, double delta);  // moves it; returns false when it has reached the sea or an obstacle
    void _hit_bodies(Roller& roller);
    // Returns the cells east of the captain's cabin, in the northernmost `rows` rows, that aren't flooded yet.
    std::vector<Cell> _dry_cells(int rows) const;
    void _flood_rows(int rows);
    std::vector<Roller> _announced, _rolling;
    // s until the next lurch is announced; until the announced lurch; until the announced flood.
    double _warns_in = 0, _lurches_in = 0, _floods_in = 0;
    bool _pushes = false;  // the announced lurch also makes bodies slide
    int _flooded = 0;      // number of flooded rows, from the north
};
