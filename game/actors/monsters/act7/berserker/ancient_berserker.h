#pragma once
#include "game/actors/monsters/stage_boss.h"

class LightSource;
class SoftGlow;

// A boss of act 7: a warrior of an old war. With his first skill he makes the ground shake. With his second he becomes
// a spirit, which can't be hurt and is usually faster than the hero. If the hero goes through one of the old gates
// (`WarPortals`), the spirit loses him for a moment. When the skill ends, the boss stands still for a moment,
// exhausted.
class AncientBerserker : public StageBoss {
public:
    bool spirit = false;

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"quake", "berserk"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    class FuryBar;
    void _prepare_quake(double delta);
    void _slam();
    void _prepare_fury(double delta);
    void _set_spirit(bool on);
    Vec2 _rage(double delta, Actor* target);
    void _lose_hero();
    void _chop();

    SoftGlow* _halo = nullptr;
    LightSource* _light = nullptr;
    Ref<FuryBar> _bar;
    int _hops = 0;            // how often the hero had used a gate at the last check
    double _lost = 0;         // s for which he still searches for the hero, who went through a gate
    double _swing_left = -1;  // s until his current swing hits; below 0: no swing
    Vec2 _aim, _from;         // direction and start of that swing, as marked on the ground
    // s. `_cooldown`: time until the spirit can swing; the others are timers for `due`.
    double _cooldown = 0, _puff = 0, _ghost = 0, _turn = 0;
};
