#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxLiquid;
class Monster;

// Rot on the floor. It spreads, bites whoever stands in it every half second, and dries up.
class RotPool : public Node2D {
public:
    static constexpr int MOST = 16;             // of monsters: beyond that the oldest dries up
    static constexpr double TICK = 0.5;         // s
    static constexpr double SLOW = 0.35, SLOWED = 0.8;      // share; s
    using Bite = std::function<void(Vec2 at, double reach)>;

    // `life` in s, less than 0: for ever.
    static RotPool* pour(Vec2 at, double radius, double life, Bite bite);
    // Hurts and slows the hero's side for as long as she lives who made it; `ratio` of a reference life.
    static RotPool* spawn(Monster* owner, Vec2 at, double radius = 28, double life = 6, double ratio = 0.04);
    static void dry_all();                      // of monsters
    void dry();                                 // fades from now on

private:
    void _frame(double delta) override;
    Bite _bite;
    FxLiquid* _surface = nullptr;
    double _r = 28, _life = 6;
    double _clock = 0, _k = 0, _next = TICK, _bubble = 0;
    static inline std::vector<Ref<RotPool>> _live;       // of monsters, the oldest first
};
