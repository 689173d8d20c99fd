#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxHoldSheet;
class FxLight;
class Skill;

// A pillar of ice that shoots for its skill at whoever comes near, until its time is over or the
// hero has left it behind.
class IceTurret : public Node2D {
public:
    Ref<Skill> skill;                       // without it, it melts
    std::function<void(Vec2 from, Actor* target)> fire;
    double duration = 8, interval = 0.7;    // s
    double reach = 160;                     // px

    void melt();

protected:
    void _ready() override;

private:
    static constexpr double LEASH = 320;                // px from the hero
    static constexpr double SEARCH_EVERY = 0.25, MELT = 0.35;       // s
    void _frame(double delta) override;
    void _find_target();
    double _age = 0, _shot_in = 0.3, _search_in = 0;
    double _melting = -1;                   // s; less than 0: it stands
    Ref<Actor> _target;
    Ref<FxHoldSheet> _sheet;
    Ref<FxLight> _light;
};
