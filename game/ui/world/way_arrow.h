#pragma once
#include "engine/canvas/node2d.h"

class Minimap;
class Player;

// A golden arrow on the ground near the hero's feet. It shows the path to the person that the player is looking
// for, or to the target of the first line in the quest tracker. It disappears when the hero is close to the target.
class WayArrow : public Node2D {
public:
    static constexpr double ARRIVED = 84;        // distance to the target at which it disappears, px
    static constexpr double AHEAD = 80;          // the arrow points to the spot that is this far along the path, px
    static constexpr double SEARCH_EVERY = 0.5;  // time between two path searches, s

    WayArrow() { set_mode(ALWAYS); }  // it fades out even while the game is paused

    Ref<Player> player;
    Ref<Minimap> map;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Vec2 _find_direction() const;  // direction of the path; zero: nothing to show
    Vec2 _dir;
    double _search_wait = 0, _strength = 0;
};
