#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// A whisper that runs outward through the whole room. It hits those on the hero's side who stand still as it passes.
class WhisperWave : public Node2D {
public:
    double speed = 180;         // px/s
    double max_r = 560;         // px
    double damage_ratio = 0.1;  // see `EnemyHit::ratio`
    int level = 1;              // of the attacker
    double radius() const { return _radius; }

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double WIDTH = 22;   // px
    static constexpr double MOVING = 30;  // px/s; a slower body counts as standing still
    void _frame(double delta) override;
    double _radius = 12;
    RefSet<Actor> _already_passed;
};
