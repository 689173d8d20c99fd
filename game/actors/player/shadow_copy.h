#pragma once
#include "game/bodies/actor.h"

class Player;
class WeaponRig;

// The hero's shadow, stood up: it has his shape and his weapon, walks by itself and sinks back into the
// floor in the end. Nothing can strike it.
class ShadowCopy : public Actor {
public:
    Ref<Player> player;                         // set before it is placed
    bool targetable() const override { return false; }
    void sink();

protected:
    explicit ShadowCopy(Color tint) : _tint(tint) {}
    void _ready() override;
    void _tick(double delta) override;
    virtual Vec2 _live(double delta) = 0;       // each tick, once it has risen: where it wants to go, px/s
    void _swing(double windup);                 // its weapon goes up and comes down by then

    static constexpr double RISES = 0.35;       // s
    double _clock = 0;                          // s since it began to rise

private:
    Color _tint;
    WeaponRig* _rig = nullptr;
    double _smoke = 0;                          // s
};
