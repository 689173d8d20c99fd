#pragma once
#include "game/actors/monsters/boss.h"

// A boss who keeps his distance and throws bones. He swings his shovel at a target that comes close. With a chant he
// raises the dead; a hit interrupts it. He also digs through the ground to his target and breaks out below it.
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
    static constexpr double SINK = 0.5;       // s in which he digs himself in
    static constexpr double MAX_CROWDED = 2;  // s: if his target stays close to him for so long, he digs himself in

    void _throw_bones(Actor* target);
    void _swing_shovel(Actor* target);
    void _chant();
    void _raise_dead();
    void _dig_in();
    Vec2 _tunnel(Actor* target);
    Vec2 _come_up(double delta);

    double _crowded_time = 0;     // s for which his target has stayed close to him
    Vec2 _exit_point;             // point at which he breaks out of the ground
    bool _escort_called = false;  // he has called the two skeletons that help him from the beginning
};
