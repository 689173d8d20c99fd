#pragma once
#include "game/actors/monsters/boss.h"

// A drawn straw over somebody's head. Its time runs; the hero, or who fights beside him, can touch one of
// the drowned to be rid of it. Whoever holds it at the end is taken.
class LotMark : public Node2D {
public:
    Ref<Boss> lord;
    Ref<Actor> holder;
    double left = 5;                                    // s
    double damage_ratio = 0.3;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TOUCH = 22;                 // px
    void _frame(double delta) override;
    void _pass_on();
    void _burst();
};
