#pragma once
#include "game/actors/monsters/monster.h"

// Base class of the arms and hearts that the elder eye grows. They can't be moved, and the eye can take them back.
class EyePiece : public Monster {
public:
    Ref<Monster> eye;
    void take_back();  // kills it without the effects of a hit
    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}

protected:
    void _setup() override;
    Vec2 _separation() override { return {}; }
    void _death_fx() override;
    virtual void _burst() = 0;  // effects of its death by a hit
    virtual void _withdraw();   // effects of its death by `take_back`

private:
    bool _taken = false;
};
