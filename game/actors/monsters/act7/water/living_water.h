#pragma once
#include "game/actors/monsters/stage_boss.h"

class WaterRipples;
class WaterShell;

// Base class of the water lord and of his two halves: a body of running water. It forms out of a pool and
// dissolves into a pool, and attacks with a wave. Nothing can hurt it while it forms or dissolves, or while a
// bubble surrounds it.
class LivingWater : public StageBoss {
protected:
    LivingWater(const char* kind, double size) : _flow(kind), _size(size) {}  // `size`: 1 for the water lord

    void _setup() override;
    void _clean_up() override;
    void _strike(Vec2 dir) override;
    void _after_move(double delta) override;
    bool _is_unstoppable() const override { return StageBoss::_is_unstoppable() || invulnerable; }

    // Changes `_solid` to `to` within `seconds`, after a pause of `wait` seconds.
    void _change_solid(double to, double seconds, double wait = 0);
    // Lets it form out of its pool in `seconds`. It then stands still for `stands` seconds. After that, calls `then`.
    void _rise(double seconds, double stands, std::function<void()> then = nullptr);
    void _show_bubble(bool on);  // shows or hides the bubble, in which nothing can hurt it
    void _splash(int count, double spread, double power = 1) const;
    WaterRipples* _ripples = nullptr;

private:
    const char* _flow;  // name of the body's flow texture, without "_flow.png"
    double _size;
    double _solid = 1;  // how solid the body is: 0 a puddle, 1 a whole body
    WaterShell* _bubble = nullptr;
    double _drip = 0;  // s until the next drops fall from its body
};
