#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// A growing ring that runs through the whole arena of the boss "night lord". It hits those on the hero's side who stand
// still when it passes them.
class WhisperWave : public Node2D {
public:
    double speed = 180;         // px/s
    double max_r = 560;         // px, radius at which it ends
    double damage_ratio = 0.1;  // `EnemyHit::ratio` of the hit
    int level = 1;              // of the attacker
    double radius() const { return _radius; }

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double WIDTH = 22;   // px, greatest distance from the ring at which a body can be hit
    static constexpr double MOVING = 30;  // px/s; a slower body counts as standing still
    void _frame(double delta) override;
    double _radius = 12;
    RefSet<Actor> _already_passed;
};
