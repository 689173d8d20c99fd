#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// The sound of a great bell made visible: a cold ring that runs outward and strikes each friend it
// meets once.
class BellWave : public Node2D {
public:
    double speed = 150;                     // px/s
    double max_r = 300;                     // px, where it fades
    double damage_ratio = 0.1;
    int level = 1;
    Id elem = "cold";

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double WIDTH = 14;     // px
    void _frame(double delta) override;
    double _radius = 8;
    RefSet<Actor> _struck;
};
