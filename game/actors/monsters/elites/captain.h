#pragma once
#include "game/actors/monsters/ai/melee.h"

// Holds his blade before him, so that hits from the front do little, and has the archers around
// him shoot all at once.
class Captain : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double amount, Vec2 from) override;

private:
    void _order_volley();
    double _volley_cd = 0;                  // s
};
