#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class List;

// A ring of water, or of fire, that runs outward from a giant's slam. It slows whom it sweeps over.
class WaterWave : public Node2D {
public:
    double r0 = 64, r1 = 192, speed = 128;  // px, px/s
    double damage_ratio = 0.08;
    double slow = 0.35, slow_time = 1.5;    // a share, s
    int level = 1;
    bool fire = false;
    void set_slow(const List& slow);        // [share, seconds] of a record; anything else: none

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double BAND = 8;       // px
    void _frame(double delta) override;
    double _radius = 0;
    RefSet<Actor> _struck;
};
