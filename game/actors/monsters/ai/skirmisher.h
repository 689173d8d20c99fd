#pragma once
#include "game/actors/monsters/monster.h"

// A monster that flies around its target, dives through it, biting it once, and flies on.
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

    double _side = 1, _orbit = 0;  // direction in which it circles its target; px from it
    double _cd = 0;                // s until the next dive
    Vec2 _exit;                    // end of a dive, behind the target
    bool _bit = false;
    Vec2 _jitter;
    double _jitter_t = 0;
    Sprite *_front = nullptr, *_back = nullptr;
};
