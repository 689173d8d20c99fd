#pragma once
#include "engine/canvas/node2d.h"
#include "game/bodies/actor.h"

class RangerKit;

// A golden circle on the ground that slows enemies inside it.
class TrapCircle : public Node2D {
public:
    TrapCircle(RangerKit* kit, double radius, double slow, double seconds);
    double radius;                       // px
    double slow;                         // percent
    double left;                         // s
    double burst_at = 0, pillar_at = 0;  // game time when these effects may trigger again

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TICK = 0.2, HOLD = 0.35;
    void _frame(double delta) override;
    Ref<RangerKit> _kit;
    RefSet<Actor> _rooted;
    double _next = 0, _clock = 0, _lit = 0;
};
