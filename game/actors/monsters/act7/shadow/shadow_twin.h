#pragma once
#include "game/actors/player/shadow_copy.h"

class FxTelegraph;
class Monster;

// The hero's own shadow, which follows him and repeats what he did in the last seconds: his attacks and spells, in
// their order and rhythm. Light ends it at once.
class ShadowTwin : public ShadowCopy {
public:
    struct UsedSkill {  // a skill that the hero has used
        double at;      // s
        bool spell, basic;
    };
    Ref<Monster> demon;           // the demon who raised it; its hits count as the demon's
    std::vector<UsedSkill> plan;  // the actions that it repeats; `at` counts from the moment at which it has risen

    ShadowTwin();

protected:
    Vec2 _live(double delta) override;
    void _exit() override;

private:
    void _aim(bool spell);
    void _strike(const UsedSkill& used);
    void _dispel();

    size_t _next = 0;                // index in `plan`
    double _windup = -1, _late = 0;  // s; `_windup` is below 0 between its attacks
    Vec2 _dir;
    Ref<FxTelegraph> _warning;
};
