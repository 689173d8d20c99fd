#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// A hook on a chain that the boss `DrownHook` throws. If it hits the hero, it pulls him towards the boss. It doesn't
// catch the hero's allies.
class ChainHook : public Node2D {
public:
    Ref<Monster> owner;
    Vec2 dir{1, 0};
    double length = 256, speed = 512;  // px, px/s
    double damage_ratio = 0.1;
    bool caught = false;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double STOP = 40;          // px: distance from the owner to which the hero is pulled
    static constexpr double CATCH_RADIUS = 10;  // px from the hero's body at which the hook catches him
    static constexpr double BACK_SPEED = 1.4;   // factor on `speed` while the hook flies back
    void _frame(double delta) override;
    void _fly(double delta);
    void _catch_hero();
    void _return(double delta);
    double _reach = 0;  // px from the owner to the hook
    bool _returning = false;
};
