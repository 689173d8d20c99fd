#pragma once
#include "game/actors/monsters/monster.h"

// Flutters around its target, dives through it with one bite, and is gone again.
class Skirmisher : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _draw_overlay(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _grow_wings();
    Vec2 _dive(Actor* target);
    void _end_dive();

    double _side = 1, _orbit = 0;           // which way round its target, and how far from it, px: each its own
    double _cd = 0;                         // s until the next dive
    Vec2 _exit;                             // where a dive leads, behind its target
    bool _bit = false;
    Vec2 _jitter;
    double _jitter_t = 0;
    Sprite *_front = nullptr, *_back = nullptr;
};
