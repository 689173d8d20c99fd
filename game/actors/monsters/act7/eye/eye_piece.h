#pragma once
#include "game/actors/monsters/monster.h"

// What grows where the elder eye wants it: it can't be moved, and the eye may take it back.
class EyePiece : public Monster {
public:
    Ref<Monster> eye;
    void take_back();
    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}

protected:
    void _setup() override;
    Vec2 _separation() override { return {}; }
    void _death_fx() override;
    virtual void _burst() = 0;                  // how it dies by a blow
    virtual void _withdraw();                   // how it goes when the eye takes it back

private:
    bool _taken = false;
};
