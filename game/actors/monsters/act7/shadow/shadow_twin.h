#pragma once
#include "game/actors/player/shadow_copy.h"

class FxTelegraph;
class Monster;

// What the hero did in the last seconds comes back at him: his shadow walks after him and repeats his blows
// and spells, in their order and at their pace. Only light ends it early.
class ShadowTwin : public ShadowCopy {
public:
    struct Deed {
        double at;                              // s
        bool spell, basic;
    };
    Ref<Monster> demon;                         // who raised it: its blows are his
    std::vector<Deed> plan;                     // in their order, from the moment it stands

    ShadowTwin();

protected:
    Vec2 _live(double delta) override;
    void _exit() override;

private:
    void _aim(bool spell);
    void _strike(const Deed& deed);
    void _dispel();

    size_t _next = 0;                           // in its plan
    double _windup = -1, _late = 0;             // s; less than 0: it strikes nobody now
    Vec2 _dir;
    Ref<FxTelegraph> _warning;
};
