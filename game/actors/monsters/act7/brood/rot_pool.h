#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxLiquid;
class Monster;

// A pool of rot on the floor. It spreads, hurts its victims every half second, and usually dries up after a while.
// `spawn` adds a monster's pool, which hurts the hero's side. With `pour` the caller decides who is hurt.
class RotPool : public Node2D {
public:
    // Largest number of pools made with `spawn`. When there are more, the oldest dries up.
    static constexpr int MOST = 16;
    static constexpr double TICK = 0.5;                 // s between two hits
    static constexpr double SLOW = 0.35, SLOWED = 0.8;  // share of the speed that a victim loses; s that this lasts
    using Bite = std::function<void(Vec2 at, double reach)>;

    // Adds a pool. While it is wide enough, it calls `bite` every `TICK` seconds with its position and its reach (px).
    // `life`: s until the pool dries up; below 0 it stays until `dry` is called.
    static RotPool* pour(Vec2 at, double radius, double life, Bite bite);
    // Adds a pool that hurts and slows the hero's side while its owner lives. For `ratio` see `Monster::hit_player`.
    static RotPool* spawn(Monster* owner, Vec2 at, double radius = 28, double life = 6, double ratio = 0.04);
    static void dry_all();  // dries up all pools made with `spawn`
    void dry();             // from now on it fades

private:
    void _frame(double delta) override;
    Bite _bite;
    FxLiquid* _surface = nullptr;
    double _r = 28, _life = 6;
    double _clock = 0, _k = 0, _next = TICK, _bubble = 0;
    static inline std::vector<Ref<RotPool>> _live;  // pools made with `spawn`, the oldest first
};
