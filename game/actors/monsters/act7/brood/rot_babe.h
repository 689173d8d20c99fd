#pragma once
#include "game/actors/monsters/monster.h"

class BroodMother;

// A child of `BroodMother`. It runs to its mother, who absorbs it and is healed by that, so the hero should kill it on
// its way. It does no damage itself. A child that she gives birth to first runs away from her for a moment.
class RotBabe : public Monster {
public:
    Ref<BroodMother> mother;
    Vec2 away;             // direction in which it runs first
    double away_time = 0;  // s for which it runs in that direction; 0: it runs to its mother at once
    void swallowed();      // its mother has absorbed it: it shrinks and disappears
    void rot_away();       // kills it

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return Monster::_separation() * 0.3; }

private:
    double _age = 0, _squeal = 0;  // s since it appeared; s until it squeals again
};
