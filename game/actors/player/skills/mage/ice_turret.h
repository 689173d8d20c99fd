#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxHoldSheet;
class FxLight;
class Skill;

// A pillar of ice that shoots at enemies near it. It melts when its time is over, or when the hero is dead or too far
// away.
class IceTurret : public Node2D {
public:
    Ref<Skill> skill;  // the skill that placed the pillar; the pillar melts when that skill is gone
    std::function<void(Vec2 from, Actor* target)> fire;  // shoots a projectile at the target
    double duration = 8, interval = 0.7;                 // s: until it melts, and between two shots
    double reach = 160;                                  // px within which it shoots at enemies

    void melt();

protected:
    void _ready() override;

private:
    static constexpr double LEASH = 320;          // px: it melts when the hero is farther away
    static constexpr double SEARCH_EVERY = 0.25;  // s until it chooses its target anew, at most
    static constexpr double MELT = 0.35;          // s that it takes to melt
    void _frame(double delta) override;
    void _find_target();
    double _age = 0, _shot_in = 0.3, _search_in = 0;  // s: since it was placed, until its next shot and its next search
    double _melting = -1;                             // s since it began to melt; negative: it hasn't begun
    Ref<Actor> _target;
    Ref<FxHoldSheet> _sheet;
    Ref<FxLight> _light;
};
