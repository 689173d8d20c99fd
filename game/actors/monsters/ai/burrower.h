#pragma once
#include "game/actors/monsters/ai/fighter.h"

// A monster that follows its target under the ground and breaks out, with a warning, usually near the target. It fights
// on the surface for a while and digs itself in again.
class Burrower : public Fighter {
public:
    Burrower() : Fighter({.windup = 0.35, .cooldown = 1.2}) {}

    void stun(double seconds) override;
    void fear(double seconds, Vec2 from) override;

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _on_notice() override {}

private:
    static constexpr double RISE = 0.25, SINK = 0.5;  // s that it takes to come out, and to dig itself in
    static constexpr int ERUPT_GAP_MS = 400;          // shortest time between two monsters that break out

    bool _moves_through_ground() const { return state == "rise"_id || state == "sink"_id; }
    Vec2 _dig(double delta, Actor* target);
    bool _warn();
    void _erupt(Actor* target);
    void _go_under();

    double _wait = 0;                     // s until it may break out
    double _chase_t = 0, _surface_t = 0;  // s that it has followed its target, and that it has been on the surface
    double _dust_in = 0;                  // s until it next raises dust
};
