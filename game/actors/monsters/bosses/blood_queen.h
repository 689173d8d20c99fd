#pragma once
#include "game/actors/monsters/boss.h"

// Boss of act 1: a floating swordswoman. At half of her life she screams. From then on she also lets blood rain on the
// arena and charges across it. If she charges into a wall, she is dizzy for a while. Her echo (see `Boss::echo`) uses
// all these moves from the beginning and doesn't scream.
class BloodQueen : public Boss {
public:
    // 2 from her scream on, and for an echo from the beginning. If it is 2, `BossFight` turns the light red in the
    // fight.
    int phase = 1;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _on_notice() override;
    Color _echo_tint() const override { return {0.86, 0.66, 0.82}; }
    bool _is_unstoppable() const override {
        return state == "scream"_id || state == "charge"_id || state == "dizzy"_id;
    }

private:
    static constexpr double SCREAM = 1.5, ARC_WINDUP = 0.5;  // s
    static constexpr double IMPS_AT = 0.65;                  // share of her life below which she can call imps

    void _scream();
    void _call_imps();
    void _throw_arc(Actor* target);

    bool _imps_called = false;
};
