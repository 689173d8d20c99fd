#pragma once
#include "game/actors/monsters/monster.h"

// Drifts where the tide has flooded the ground, and lies still when it is gone. Its touch
// paralyses, also on dry land.
class Drifter : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    void _sting(Actor* target);
    double _touch_cd = 0;                   // s
};
