#pragma once
#include "game/actors/monsters/boss.h"

// A mark of `TideLord` above the head of the hero or an ally, with a countdown. The holder can pass it on by
// touching a drowned monster. At the end of the countdown it explodes on its holder.
class LotMark : public Node2D {
public:
    Ref<Boss> lord;
    Ref<Actor> holder;
    double left = 5;  // s
    double damage_ratio = 0.3;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TOUCH = 22;  // px
    void _frame(double delta) override;
    void _pass_on();
    void _burst();
};
