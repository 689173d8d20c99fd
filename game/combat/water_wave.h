#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class List;

// A growing ring of water or fire around the slam of a monster. It hurts and pushes those on the hero's side whom it
// reaches, and can slow them. Fire also burns them.
class WaterWave : public Node2D {
public:
    double r0 = 64, r1 = 192, speed = 128;  // px, first and last radius; px/s
    double damage_ratio = 0.08;             // `EnemyHit::ratio` of the hit
    double slow = 0.35, slow_time = 1.5;    // share by which it slows; s
    int level = 1;                          // of the attacker
    bool fire = false;
    void set_slow(const List& slow);  // [share, seconds] from a monster's record; any other list: no slow

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double BAND = 8;  // px, thickness of the ring
    void _frame(double delta) override;
    double _radius = 0;
    RefSet<Actor> _already_hit;
};
