#pragma once
#include "game/actors/monsters/ai/melee.h"

// A monster of the ghost ship: a sailor under the ship's curse. Until the hero breaks the curse, the first death
// usually only turns a skeleton into a heap of bones. If nothing destroys the heap, he stands up again after some
// seconds.
class PirateSkeleton : public Melee {
public:
    static inline bool curse_on = true;  // false when the hero has broken the ship's curse; set by `ShipCurse`

    void die() override;
    void kill_for_good() override;
    void reform_now() { _down_t = _down ? 999 : _down_t; }  // if he is a heap of bones, he stands up at once
    bool is_down() const { return _down; }                  // true while he is a heap of bones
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
    bool _down = false, _reformed = false, _dies_for_good = false;
    double _down_t = 0;   // s since he became a heap of bones
    double _rising = -1;  // s until he has stood up; below 0 if he isn't standing up now
};
