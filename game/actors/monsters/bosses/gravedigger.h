#pragma once
#include "game/actors/monsters/boss.h"

// A boss who keeps his distance and throws bones. If the hero or an ally comes close, he hits them with his
// shovel. He raises the dead by a chant, which any hit interrupts, and digs through the ground to come up below
// his target.
class Gravedigger : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    void _on_notice() override;
    void _on_damaged(double damage, const Hit& hit) override;
    void _draw_overlay(Canvas& canvas) override;
    bool _is_unstoppable() const override { return hidden || state == "sink"_id; }

private:
    static constexpr Color SOUL{0.45, 1.0, 0.5};
    static constexpr double SINK = 0.5, HUG = 2;  // s

    void _throw_bones(Actor* target);
    void _swing_shovel(Actor* target);
    void _chant();
    void _raise_dead();
    void _dig_in();
    Vec2 _tunnel(Actor* target);
    Vec2 _come_up(double delta);

    double _hugged = 0;  // s for which the hero or an ally has stood close to him
    Vec2 _burst;         // where he comes up
    bool _escorted = false;
};
