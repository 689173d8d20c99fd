#pragma once
#include "game/actors/monsters/act7/shadow/shadow_twin.h"
#include "game/actors/monsters/stage_boss.h"

class Brazier;
class ShadowClone;
class ShadowPuddle;
class Skill;

// A boss of act 7: a shadow. In its `ShadowHall`, its body can only be seen and hit in the light of a brazier. Most of
// its skills depend on light as well. It swallows fires. It dives through dark ground and is thrown out where the
// ground is lit. It raises the hero's own shadow against him (`ShadowTwin`). In the dark tide, the darkness closes in
// until only one fire is safe.
//
// shadow_demon.cpp has its body, its entrance and its death; shadow_demon_skills.cpp has its skills.
class ShadowDemon : public StageBoss {
public:
    bool targetable() const override { return StageBoss::targetable() && _is_lit; }
    double take_damage(Hit hit) override { return _is_lit ? StageBoss::take_damage(hit) : 0; }

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override;
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _strike(Vec2 dir) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    void _show_eyes(double seconds = 0.8);  // shows its eyes in the dark
    void _set_opacity(double body, double eyes);
    void _lay_shadow(const Brazier* fire);
    void _remember_skill(const Skill* skill);
    std::vector<ShadowTwin::UsedSkill> _plan_twin(const Player* hero) const;

    void _choose_fires(const Player* hero);
    void _swallow(double delta);

    void _open_ground(const Player* hero);
    void _raise_twin();

    void _dive(double delta);
    void _sink();
    void _swim(double delta, const Player* hero);
    void _erupt();
    void _surface();
    void _thrown_out();

    void _choose_refuge(const Player* hero);
    void _dark_tide(double delta);
    void _drown();

    void _make_clones();
    void _volley(double delta);

    bool _is_lit = true;
    Sprite *_eyes = nullptr, *_long_shadow = nullptr;  // `_long_shadow`: on the ground, cast by a fire
    double _body_alpha = 1, _eyes_alpha = 1;
    // s. `_eyes_shine`: its eyes still shine for so long; the others are timers for `due`.
    double _eyes_shine = 0, _blink = 2, _smoke = 0, _beat = 0;
    std::vector<ShadowTwin::UsedSkill> _used_skills;  // skills that the hero has used in the last seconds
    std::vector<Ref<Brazier>> _fires_to_swallow;
    Ref<ShadowPuddle> _puddle;
    Ref<ShadowTwin> _twin;
    std::vector<Ref<ShadowClone>> _clones;
    Ref<Brazier> _refuge;  // the fire that stays safe in the dark tide
    int _dives = 0;
};
