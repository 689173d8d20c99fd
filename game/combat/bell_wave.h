#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// The sound of a great bell as a visible ring of cold. It runs outward and hits everybody on the hero's side once.
class BellWave : public Node2D {
public:
    double speed = 150;         // px/s
    double max_r = 300;         // px; the ring has faded there
    double damage_ratio = 0.1;  // see `EnemyHit::ratio`
    int level = 1;              // of the attacker
    Id elem = "cold";

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double WIDTH = 14;  // px
    void _frame(double delta) override;
    double _radius = 8;
    RefSet<Actor> _already_hit;
};
