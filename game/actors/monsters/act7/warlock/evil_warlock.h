#pragma once
#include "game/actors/monsters/stage_boss.h"

class AltarDemon;
class SoftGlow;
class WarlockBeam;

// One life for another: two stone demons stand by him. His death ray ends whoever stands in it for three
// seconds, and only a demon that was slain and turned to stone is something to hide behind. His other beam
// wakes such a stone again, larger than before, unless the hero steps into it.
class EvilWarlock : public StageBoss {
public:
    void cast(Id skill) override;               // without a stone there is nothing to wake

protected:
    void _setup() override;
    std::vector<Id> _order() const override { return {"death", "energy"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    Vec2 _orb() const;                          // what he holds over his head
    std::vector<AltarDemon*> _stones() const;
    void _open_beam();
    void _death_ray(double delta);
    void _devour(Actor* hero);
    void _energy_beam(double delta);
    void _raise_demons();

    std::vector<Ref<AltarDemon>> _demons;
    Ref<WarlockBeam> _beam;
    Ref<AltarDemon> _target;                    // that he wakes
    SoftGlow* _glow = nullptr;
    double _doom = 0, _charge = 0;              // s that the hero was in the ray; that the stone was
    double _blocked = 0;                        // s without a break that something stands in the beam
    double _beat = 0;                           // s
};
