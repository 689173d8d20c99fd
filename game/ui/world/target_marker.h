#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class Player;

// The mark above the enemy that the hero attacks next. If the player has selected this enemy by a tap, the mark is red
// and the enemy's feet are framed.
class TargetMarker : public Node2D {
public:
    Ref<Player> player;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;  // s
    Ref<Actor> _target;
};
