#pragma once
#include "game/bodies/actor.h"
#include "game/world/lands/ship/ship_part.h"

// The upper deck leans to the north, where the rail has gone. Now and then she lurches, and all that is
// round rolls down to the sea. Once the curse is broken the sea comes up.
class LeaningDeck : public ShipPart {
public:
    void tilt(bool push);                                  // push: whoever stands there slides too
    void sinks();                                          // deeper, while the captain fights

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
    std::vector<Cell> _lanes() const;                      // where something may begin to roll
    void _lurch();
    bool _roll(Roller& roller, double delta);              // false: it is gone
    void _strike(Roller& roller);
    std::vector<Cell> _next_rows(int rows) const;          // what goes under once so many have
    void _flood(int rows);
    std::vector<Roller> _waiting, _rolling;
    double _next = 0, _warned = 0, _sinks_in = 0;          // s
    bool _push = false;
    int _flooded = 0;                                      // rows
};
