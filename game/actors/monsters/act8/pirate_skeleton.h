#pragma once
#include "game/actors/monsters/ai/melee.h"

// A sailor who can't die as long as the curse holds: once, he gathers his bones and stands up again.
// Whoever strikes the heap before that is rid of him.
class PirateSkeleton : public Melee {
public:
    static inline bool curse_on = true;                     // on the whole ship

    void die() override;
    void kill_for_good() override;
    void reform_now() { _down_t = _down ? 999 : _down_t; }
    bool is_down() const { return _down; }
    void knockback(Vec2 dir, double px) override;

protected:
    void _tick(double delta) override;
    Vec2 _separation() override { return _down || _rising >= 0 ? Vec2() : Melee::_separation(); }
    void _draw_overlay(Canvas& canvas) override;

private:
    static constexpr double RISE = 0.5;                     // s
    void _collapse();
    void _reform();
    void _stand();
    bool _down = false, _reformed = false, _for_good = false;
    double _down_t = 0, _rising = -1;                       // s; less than 0: he isn't
};
