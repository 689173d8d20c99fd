#pragma once
#include "game/actors/monsters/monster.h"

// A monster that drifts through the water while the tide covers the ground, and lies still on dry ground. Its touch can
// paralyse the hero.
class Drifter : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    void _sting(Actor* target);
    double _touch_cd = 0;  // s
};
