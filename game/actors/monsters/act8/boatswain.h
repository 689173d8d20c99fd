#pragma once
#include "game/actors/monsters/ai/melee.h"

class FlyingAnchor;

// Throws his anchor and hauls it back; it strikes both ways, and leaves him empty-handed for a moment.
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

    double _throw_cd = 0;                                   // s
    Vec2 _aim;
    double _out = 0;                                        // px
    bool _back = false;
    Ref<FlyingAnchor> _anchor;
    RefSet<Actor> _struck;                                  // on this way
};
