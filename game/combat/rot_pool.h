#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// Rot on the floor, that hurts and slows friends for as long as she lives who made it. There are never
// more than a few: the oldest dries up.
class RotPool : public Node2D {
public:
    static constexpr int MOST = 16;
    static constexpr double TICK = 0.5;         // s
    static constexpr double SLOW = 0.35;

    // `life` in s, less than 0: for ever; `ratio` of a reference life, a tick.
    static RotPool* spawn(Monster* owner, Vec2 at, double radius = 28, double life = 6, double ratio = 0.04);
    static void dry_all();
    void dry();                                 // fades from now on

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _bite();
    Ref<Monster> _owner;
    double _r = 28, _life = 6, _ratio = 0.04;
    double _clock = 0, _k = 0, _next = TICK, _bubble = 0;
    static inline std::vector<Ref<RotPool>> _live;       // the oldest first
};
