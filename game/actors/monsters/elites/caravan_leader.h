#pragma once
#include "game/actors/monsters/ai/melee.h"

// An elite who blows a horn to call a row of pack mules. They charge past him at his target.
class CaravanLeader : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    int _living_mules();
    void _blow_horn(Actor* target);
    double _horn_cd = 0;  // s
    RefSet<Monster> _mules;
};
