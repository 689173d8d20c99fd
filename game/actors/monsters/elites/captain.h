#pragma once
#include "game/actors/monsters/ai/melee.h"

// An elite whose blade blocks most of the damage from the front, except while he raises it to attack or is stunned. He
// orders the archers near him to shoot at the same time, see `Monster::order_volley`.
class Captain : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double amount, Vec2 from) override;

private:
    void _order_volley();
    double _volley_cd = 0;  // s
};
