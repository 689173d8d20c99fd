#pragma once
#include "game/actors/monsters/monster.h"

// A giant: two punches, then a great blow, by turns a sweep and a slam. Some lie in chains until
// they see the hero.
class Heavy : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _draw_overlay(Canvas& canvas) override;

private:
    void _break_free();
    void _punch(Actor* target);
    void _start_big(Actor* target);
    void _sweep(Actor* target);
    void _slam(Actor* target);
    void _send_wave();

    bool _chained = false;
    int _punches = 0;                       // since the last great blow
    Id _next_big;                           // "sweep" or "slam"
    double _cd = 0;                         // s
    Vec2 _dir;
};
