#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class BossStage;

// The six rafts in the water lord's basin. During a flood they drift, keep away from each other, and carry
// the hero and his allies. Their rims glow to tell the player to step on one.
class Rafts : public Node2D {
public:
    enum RimGlow : uint8_t { NO_GLOW, PULSES, PULSES_FAST };  // how their rims glow

    explicit Rafts(BossStage* stage);
    double level = 0;   // level of the water, 0 to 1
    double speed = 40;  // px/s
    RimGlow rim_glow = NO_GLOW;

    void choose_goals();
    void drift(double delta, double strength);  // call it each tick during a flood; `strength`: factor on `speed`
    void stop();
    bool under(Vec2 point) const;  // true if a raft is at that point
    Vec2 nearest(Vec2 to) const;   // the middle of the nearest raft

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Raft {
        Vec2 at, velocity, goal;
        size_t look = 0;
        bool flip = false;
        double goal_left = 0;             // s until it chooses a new goal
        double phase = 0, next_ring = 0;  // rad: phase of its rocking; s until its next ring on the water
    };
    struct Ring {
        Vec2 at;
        double age = 0;
    };
    void _frame(double delta) override;
    bool _fits(Vec2 at) const;
    Vec2 _settle(Vec2 at) const;
    Vec2 _somewhere(Vec2 near) const;

    Ref<BossStage> _stage;
    std::vector<Texture> _looks;
    std::vector<Raft> _rafts;
    std::vector<Ring> _rings;
    double _clock = 0;
};
