#pragma once
#include "game/actors/monsters/ai/fighter.h"

// A monster that follows its target under the ground, breaks out below it, fights on the surface for a while,
// and digs itself in again.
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
    static constexpr double RISE = 0.25, SINK = 0.5;  // s
    static constexpr int ERUPT_GAP_MS = 400;

    bool _moves_through_ground() const { return state == "rise"_id || state == "sink"_id; }
    Vec2 _dig(double delta, Actor* target);
    bool _warn();
    void _erupt(Actor* target);
    void _go_under();

    double _wait = 0, _chase_t = 0, _surface_t = 0, _dust_in = 0;  // s
};
