#pragma once
#include "engine/canvas/node2d.h"

class Minimap;
class Player;

// A golden arrow on the ground at the hero's feet: the way round houses and fences to whom the
// player asked for, or else to where the tracker's first line leads. It is gone once he stands there.
class WayArrow : public Node2D {
public:
    static constexpr double THERE = 84;            // px to the goal
    static constexpr double AHEAD = 80;            // px of the way that it looks along
    static constexpr double LOOK = 0.5;            // s between two looks for the way

    WayArrow() { set_mode(ALWAYS); }               // it also fades once the game stands still

    Ref<Player> player;
    Ref<Minimap> map;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Vec2 _way() const;                             // none: nothing to show
    Vec2 _dir;
    double _look_t = 0, _strength = 0;
};
