#pragma once
#include "game/actors/monsters/stage_boss.h"

class WaterRipples;
class WaterShell;

// A body of running water. It comes together out of a pool and runs apart into one, and strikes with a wave.
// While it does the one or the other, or a bubble has closed round it, nothing harms it.
class LivingWater : public StageBoss {
protected:
    LivingWater(const char* kind, double size) : _flow(kind), _size(size) {}     // size: 1 the lord's

    void _setup() override;
    void _clean_up() override;
    void _strike(Vec2 dir) override;
    void _after_move(double delta) override;
    bool _unshaken() const override { return StageBoss::_unshaken() || invulnerable; }

    void _pour(double to, double seconds, double wait = 0);     // how much of it stands there, 0 to 1
    void _rise(double seconds, double stands, std::function<void()> then = nullptr);     // out of its pool
    void _shell(bool on);
    void _splash(int count, double spread, double power = 1) const;
    WaterRipples* _ripples = nullptr;

private:
    const char* _flow;                                          // whose picture of where it runs
    double _size;
    double _solid = 1;
    WaterShell* _bubble = nullptr;
    double _drip = 0;                                           // s
};
