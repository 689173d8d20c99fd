#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// The sound of a great bell: a visible ring that grows and hits those on the hero's side once.
class BellWave : public Node2D {
public:
    double speed = 150;         // px/s
    double max_r = 300;         // px, radius at which the ring has faded and ends
    double damage_ratio = 0.1;  // `EnemyHit::ratio` of the hit
    int level = 1;              // of the attacker
    Id elem = "cold";

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double WIDTH = 14;  // px, distance from the ring within which a body is hit
    void _frame(double delta) override;
    double _radius = 8;
    RefSet<Actor> _already_hit;
};
