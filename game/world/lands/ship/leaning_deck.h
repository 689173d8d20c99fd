#pragma once
#include "game/bodies/actor.h"
#include "game/world/lands/ship/ship_part.h"

// The upper deck, which leans to the north, where the rail is missing. Now and then the ship lurches, and
// round objects roll down into the sea. Once the curse is broken, the sea floods the deck from there.
class LeaningDeck : public SolePart<LeaningDeck, ShipPart> {
public:
    void tilt(bool push);  // makes the ship lurch; `push`: the hero and the monsters slide, too
    void sinks();          // floods more of the deck, during the fight with the captain

    void run(double delta) override;
    void live(double delta, Player* hero) override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    struct Roller {
        Ref<Sprite> look;
        Vec2 at, from;
        bool barrel;
        RefSet<Actor> struck;
    };
    std::vector<Cell> _lanes() const;  // cells where something may begin to roll
    void _lurch();
    bool _roll(Roller& roller, double delta);  // moves it; returns false once it has rolled into the sea
    void _strike(Roller& roller);
    // Cells that are still dry among the first `rows` rows from the north.
    std::vector<Cell> _next_rows(int rows) const;
    void _flood(int rows);
    std::vector<Roller> _waiting, _rolling;
    double _next = 0, _warned = 0, _sinks_in = 0;  // s
    bool _push = false;
    int _flooded = 0;  // number of flooded rows, from the north
};
