#pragma once
#include "game/actors/monsters/monster.h"

class BroodMother;

// A child of `BroodMother`. A newborn runs away from its mother for a moment. Then it runs back to her, and she gets
// stronger when it arrives. The hero must kill it before that. It does no damage itself.
class RotBabe : public Monster {
public:
    Ref<BroodMother> mother;
    Vec2 away;             // direction in which a newborn runs first
    double away_time = 0;  // s for which it runs in that direction
    void swallowed();      // its mother has absorbed it: it shrinks and disappears
    void rot_away();       // kills it

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return Monster::_separation() * 0.3; }

private:
    double _age = 0, _squeal = 0;  // s
};
