#pragma once
#include "game/actors/monsters/monster.h"

// A giant. After two or more punches it uses a stronger attack: a sweep and a slam in turn. With "chained" in its
// record it stands in chains until it notices the hero.
class Heavy : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _draw_overlay(Canvas& canvas) override;

private:
    void _break_free();
    void _punch(Actor* target);
    void _start_big(Actor* target);  // starts the stronger attack
    void _sweep(Actor* target);
    void _slam(Actor* target);
    void _send_wave();

    bool _chained = false;
    int _punches = 0;  // number of punches since the last stronger attack
    Id _next_big;      // "sweep" or "slam"
    double _cd = 0;    // s
    Vec2 _dir;
};
