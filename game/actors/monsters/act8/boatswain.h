#pragma once
#include "game/actors/monsters/ai/melee.h"

class FlyingAnchor;

// A monster of the ghost ship: he throws his anchor on its chain and pulls it back. It hits on the way out
// and on the way back. Afterwards he rests for a moment.
class Boatswain : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;

private:
    void _aim_at(Actor* target);
    void _launch();
    void _fly(double delta);
    void _strike_with(Vec2 head);
    void _catch_it();

    double _throw_cd = 0;  // s
    Vec2 _aim;
    double _out = 0;  // px of chain that are out
    bool _back = false;
    Ref<FlyingAnchor> _anchor;
    RefSet<Actor> _struck;  // those whom the anchor has hit in its current direction
};
