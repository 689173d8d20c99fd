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

    double _side = 1;                            // direction in which it circles its target: 1 or -1
    double _orbit = 0;                           // px from the target at which it tries to circle
    double _cd = 0;                              // s until the next dive
    Vec2 _exit;                                  // end of a dive, behind the target
    bool _bit = false;                           // it has bitten in this dive
    Vec2 _jitter;                                // a random direction that is added to its movement
    double _jitter_t = 0;                        // s until `_jitter` changes
    Sprite *_front = nullptr, *_back = nullptr;  // its wings; null if it has none
};
