#pragma once
#include "engine/canvas/node2d.h"

// The great burst of `PlagueMage`. After a long warning a green front spreads over the arena. It kills the hero if it
// reaches him outside a plague cloud, unless he is invulnerable.
class PlagueAura : public Node2D {
public:
    double warn = 5, time = 1.5;        // s until the front starts; s from then until it begins to fade
    double speed = 1280, reach = 1500;  // speed of the front, px/s; distance at which it stops, px

    bool spreading() const { return _age >= warn; }

protected:
    void _enter() override { z = 1; }
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    void _tick(double delta) override;
    void _reach_hero();
    // s since the warning began; distance that the front has covered, px; s until the next motes rise.
    double _age = 0, _radius = 0, _mote = 0;
    bool _reached_hero = false;
};
