#pragma once
#include "engine/canvas/sprite.h"

#include <functional>

class Actor;
class LightSource;

// A pillar of ice that falls from the sky. It tells where it has landed, and whoever sent it deals the
// blow. Then it stands there, and nobody of the hero's side walks through it; a brief one breaks at once.
// It stands among the bodies, so that they pass before and behind it.
class IceSpire : public Node2D {
public:
    static constexpr double BLOCK_R = 9;        // px: so thick it is

    double fall = 1;                            // s
    double radius = 28;                         // px that it strikes
    bool brief = false;
    Ref<Actor> follow;                          // it comes down on this one, wherever he goes
    std::function<void(Vec2 at, double radius)> on_land;

    bool landed = false, cracked = false;
    void crack();
    void shatter(Vec2 push = {});               // away from what breaks it

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;        // its shadow

private:
    void _tick(double delta) override;
    void _land();
    Sprite* _pillar = nullptr;
    double _age = 0, _ice = 0;                  // s
};
