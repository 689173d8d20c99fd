#pragma once
#include "game/actors/monsters/ai/melee.h"

// A monster of the ghost ship: a sailor under the ship's curse. Until the curse is broken, his first death
// only turns him into a heap of bones, and after some seconds he stands up again. Hitting the heap before
// that kills him.
class PirateSkeleton : public Melee {
public:
    static inline bool curse_on = true;  // the ship's curse isn't broken yet; for all skeletons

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
    static constexpr double RISE = 0.5;  // s
    void _collapse();
    void _reform();
    void _stand();
    bool _down = false, _reformed = false, _for_good = false;
    double _down_t = 0, _rising = -1;  // s; `_rising` is below 0 unless he is standing up
};
