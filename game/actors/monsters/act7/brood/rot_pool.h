#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxLiquid;
class Monster;

// A pool of rot on the floor. It spreads, hurts those who stand in it every half second, and dries up.
class RotPool : public Node2D {
public:
    // Largest number of pools that monsters have made; the oldest dries up when there are more.
    static constexpr int MOST = 16;
    static constexpr double TICK = 0.5;                 // s
    static constexpr double SLOW = 0.35, SLOWED = 0.8;  // share by which it slows; s that this lasts
    using Bite = std::function<void(Vec2 at, double reach)>;

    // `life` is in seconds; below 0 the pool never dries up.
    static RotPool* pour(Vec2 at, double radius, double life, Bite bite);
    // Adds a pool that hurts and slows the hero's side while its owner lives. For `ratio` see `Monster::hit_player`.
    static RotPool* spawn(Monster* owner, Vec2 at, double radius = 28, double life = 6, double ratio = 0.04);
    static void dry_all();  // removes all pools that monsters have made
    void dry();             // fades from now on

private:
    void _frame(double delta) override;
    Bite _bite;
    FxLiquid* _surface = nullptr;
    double _r = 28, _life = 6;
    double _clock = 0, _k = 0, _next = TICK, _bubble = 0;
    static inline std::vector<Ref<RotPool>> _live;  // pools of monsters, the oldest first
};
