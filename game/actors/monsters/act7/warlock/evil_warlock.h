#pragma once
#include "game/actors/monsters/stage_boss.h"

class AltarDemon;
class SoftGlow;
class WarlockBeam;

// A boss of act 7: a warlock with two demons (`AltarDemon`), which turn to stone when they are killed. His death ray
// can kill the hero if it hits him for too long; behind a demon of stone he is safe from it. The warlock's energy beam
// wakes a demon of stone, unless the hero steps into the beam.
class EvilWarlock : public StageBoss {
public:
    void cast(Id skill) override;  // without a demon of stone to wake, he uses the death ray instead

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"death", "energy"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    Vec2 _orb() const;  // position of the orb above his head, from which his beams come
    std::vector<AltarDemon*> _stone_demons() const;
    void _open_beam();
    void _death_ray(double delta);
    void _kill_hero(Actor* hero);
    void _energy_beam(double delta);
    void _raise_demons();

    std::vector<Ref<AltarDemon>> _demons;
    Ref<WarlockBeam> _beam;
    Ref<AltarDemon> _target;  // the demon that he is waking
    SoftGlow* _glow = nullptr;
    // s for which the death ray has hit the hero, and the energy beam the demon of stone. They start anew when the beam
    // stays blocked for a moment.
    double _ray_time = 0, _charge = 0;
    double _blocked_time = 0;  // s for which something has blocked the beam without a break
    double _beat = 0;          // s until the next sound, hit or spark of a beam
};
