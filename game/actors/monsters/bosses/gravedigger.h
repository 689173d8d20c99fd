#pragma once
#include "game/actors/monsters/boss.h"

// Keeps his distance and throws bones; a shovel for who comes close; chants the dead out of the
// ground, until somebody hits him; and digs himself in to come up under the hero's feet.
class Gravedigger : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    void _on_notice() override;
    void _on_damaged(double damage, const Blow& blow) override;
    void _draw_overlay(Canvas& canvas) override;
    bool _unshaken() const override { return hidden || state == "sink"_id; }

private:
    static constexpr Color SOUL{0.45, 1.0, 0.5};
    static constexpr double SINK = 0.5, HUG = 2;        // s

    void _throw_bones(Actor* target);
    void _swing_shovel(Actor* target);
    void _chant();
    void _raise_dead();
    void _dig_in();
    Vec2 _tunnel(Actor* target);
    Vec2 _come_up(double delta);

    double _hugged = 0;                     // s that somebody has stood close to him
    Vec2 _burst;                            // where he comes up
    bool _escorted = false;
};
