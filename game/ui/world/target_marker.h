#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class Player;

// The mark over the enemy that the hero aims at; one that the player chose himself is framed.
class TargetMarker : public Node2D {
public:
    Ref<Player> player;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;                             // s
    Ref<Actor> _target;
};
