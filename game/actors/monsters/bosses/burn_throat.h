#pragma once
#include "game/actors/monsters/boss.h"

// A boss: a fire worm. It bites, and spits a line of fire. It also digs through the ground towards its target and
// breaks out. Twice in the fight it calls smaller worms.
class BurnThroat : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    void _draw_overlay(Canvas& canvas) override;
    bool _is_unstoppable() const override { return hidden || state == "sink"_id || state == "roar"_id; }

private:
    static constexpr double CALLS[] = {0.66, 0.33};                 // shares of its life at which it calls worms
    static constexpr double ROAR = 1, SINK = 0.5, SPIT_REST = 0.4;  // s; SPIT_REST: pause after spitting
    static constexpr double BITE_HALF = 0.87;
    static constexpr double SPIT_STEP = 1.2 * TILE, SPIT_GAP = 0.05;

    void _bite(Vec2 toward);
    void _spit(Vec2 toward);
    void _sink();
    Vec2 _tunnel(Actor* target);
    void _erupt();
    void _call_worms();

    int _calls = 0;
    double _dust_in = 0;  // s until it raises dust again, while it digs
};
