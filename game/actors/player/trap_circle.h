#pragma once
#include "engine/canvas/node2d.h"
#include "game/bodies/actor.h"

class RangerKit;

// A trap that a ranger has laid: a golden circle on the ground, which slows enemies inside it.
class TrapCircle : public Node2D {
public:
    TrapCircle(RangerKit* kit, double radius, double slow, double seconds);
    double radius;  // px
    double slow;    // percent by which it slows enemies, except bosses: they are slowed half as much
    double left;    // s until it ends
    double burst_at = 0, pillar_at = 0;  // game times from which "trap_burst" and "rune_pillar" can trigger in it again

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TICK = 0.2;   // s between two checks for enemies
    static constexpr double HOLD = 0.35;  // s for which a check slows them
    void _frame(double delta) override;
    Ref<RangerKit> _kit;
    RefSet<Actor> _rooted;  // enemies that "trap_root" has already stunned
    // Seconds until it slows enemies again, since it was placed, and for which its edge is still brighter.
    double _next = 0, _clock = 0, _lit = 0;
};
