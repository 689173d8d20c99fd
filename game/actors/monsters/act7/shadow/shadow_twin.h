#pragma once
#include "game/actors/player/shadow_copy.h"

class FxTelegraph;
class Monster;

// The hero's own shadow, which follows him and imitates his attacks and spells. Light destroys it.
class ShadowTwin : public ShadowCopy {
public:
    struct UsedSkill {  // a skill that the hero has used
        double at;      // s; time at which he used it, or at which the twin repeats it
        bool spell, basic;
    };
    Ref<Monster> demon;           // the demon that raised it
    std::vector<UsedSkill> plan;  // the actions that it repeats; `at` counts from the moment at which it has risen

    ShadowTwin();

protected:
    Vec2 _live(double delta) override;
    void _exit() override;

private:
    void _aim(bool spell);
    void _strike(const UsedSkill& used);
    void _dispel();

    size_t _next = 0;  // index in `plan` of the next action
    // s until its attack hits, below 0 between two attacks; s for which it has tried to reach the hero for a swing.
    double _windup = -1, _late = 0;
    Vec2 _dir;
    Ref<FxTelegraph> _warning;
};
