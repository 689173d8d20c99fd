#pragma once
#include "game/actors/monsters/monster.h"

// A monster that keeps its distance and shoots. It aims at the target's position at the moment of the shot, so it often
// misses a target that keeps moving sideways.
class Ranged : public Monster {
public:
    bool order_volley() override;  // draws the bow at once, if it can

protected:
    void _setup() override { _cd = between(0.3, 1.2); }
    Vec2 _think(double delta, Actor* target) override;

private:
    static constexpr double VOLLEY_DRAW = 0.35;  // s for which it draws the bow after a captain's order
    void _draw_bow(double seconds);
    void _release();

    double _cd = 0, _draw_time = 0;  // s
    Vec2 _aim{1, 0};
};
