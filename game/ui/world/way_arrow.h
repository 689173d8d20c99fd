#pragma once
#include "engine/canvas/node2d.h"

class Minimap;
class Player;

// A golden arrow on the ground near the hero's feet. It points along the path to the current quest's target (see
// `Minimap::quest_spot`) and disappears when the hero is close to that target.
class WayArrow : public Node2D {
public:
    static constexpr double ARRIVED = 84;  // px; the arrow disappears at this distance from the target
    static constexpr double AHEAD = 80;  // px; the arrow points to the spot of the path at this distance from the hero
    static constexpr double SEARCH_EVERY = 0.5;  // time between two path searches, s

    WayArrow() { set_mode(ALWAYS); }  // so that it can fade out while the game is paused

    Ref<Player> player;
    Ref<Minimap> map;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Vec2 _find_direction() const;  // zero: no arrow, for example because the target is close
    Vec2 _dir;
    double _search_wait = 0, _strength = 0;
};
