#pragma once
#include "game/actors/monsters/boss.h"

// A lot that the boss `TideLord` has thrown at the hero or an ally. It hangs above the head of its holder and shows a
// countdown. When the countdown ends, a geyser bursts at the holder. The hero or ally can pass the lot on by touching
// one of the boss's drowned monsters, which then dies when the countdown ends.
class LotMark : public Node2D {
public:
    Ref<Boss> lord;  // the boss
    Ref<Actor> holder;
    double left = 5;  // s until the countdown ends
    double damage_ratio = 0.3;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TOUCH = 22;  // px from the holder to the body of a drowned monster that takes the lot
    void _frame(double delta) override;
    void _pass_on();
    void _burst();
};
