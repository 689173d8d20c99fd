#pragma once
#include "game/actors/monsters/ai/melee.h"

class FlyingAnchor;

// A monster of the ghost ship: a sailor who throws an anchor on a chain and pulls it back. The anchor hits on its way
// out and again on its way back. Then the boatswain rests for a moment.
class Boatswain : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;

private:
    void _aim_at(Actor* target);
    void _launch();
    void _fly(double delta);
    void _hit_with_anchor(Vec2 head);
    void _remove_anchor();

    double _throw_cd = 0;  // s until he can throw again
    Vec2 _aim;
    double _distance = 0;        // px from him to the thrown anchor
    bool _is_returning = false;  // the anchor is on its way back
    Ref<FlyingAnchor> _anchor;
    RefSet<Actor> _already_hit;  // actors that the anchor has hit; it can hit them once more on its way back
};
