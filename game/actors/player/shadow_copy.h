#pragma once
#include "game/bodies/actor.h"

class Player;
class WeaponRig;

// Base class of shadows that have the hero's shape and weapon but act on their own. A shadow rises from the
// ground, can't be targeted, and sinks back at the end.
class ShadowCopy : public Actor {
public:
    Ref<Player> player;  // set it before adding the node to the tree
    bool targetable() const override { return false; }
    void sink();

protected:
    explicit ShadowCopy(Color tint) : _tint(tint) {}
    void _ready() override;
    void _tick(double delta) override;
    virtual Vec2 _live(double delta) = 0;  // called each tick once it has risen; returns the wanted velocity, px/s
    void _swing(double windup);            // animates a swing of the weapon, which comes down after `windup` s

    static constexpr double RISES = 0.35;  // s from its appearance until it has risen
    double _clock = 0;                     // s since it began to rise

private:
    Color _tint;
    WeaponRig* _rig = nullptr;
    double _smoke = 0;  // s until the next puff of smoke
};
