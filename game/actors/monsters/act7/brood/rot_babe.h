#pragma once
#include "game/actors/monsters/monster.h"

class BroodMother;

// A child of the brood. It runs wherever it was thrown, and then back to its mother, who takes it in again and
// grows strong by it: better that it never arrives. It hurts nobody.
class RotBabe : public Monster {
public:
    Ref<BroodMother> mother;
    Vec2 away;                                  // that way first
    double strays = 0;                          // s
    void swallowed();
    void rot_away();

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return Monster::_separation() * 0.3; }

private:
    double _age = 0, _squeal = 0;               // s
};
