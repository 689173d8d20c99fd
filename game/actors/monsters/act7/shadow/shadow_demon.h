#pragma once
#include "game/actors/monsters/act7/shadow/shadow_twin.h"
#include "game/actors/monsters/stage_boss.h"

class Brazier;
class ShadowClone;
class ShadowPuddle;
class Skill;

// His lamp went out and the guard ran; the shadow stayed at its post. One sees and strikes it only where a
// brazier burns, and all that it does is about that light: it swallows fires, dives through the dark and is
// thrown out of any light it meets, raises the hero's own shadow, and lets the darkness close in until a
// single fire is left to stand at.
//
// shadow_demon.cpp is its body, how it comes and goes; shadow_demon_skills.cpp what it does.
class ShadowDemon : public StageBoss {
public:
    bool targetable() const override { return StageBoss::targetable() && _lit; }
    double take_damage(Blow blow) override { return _lit ? StageBoss::take_damage(blow) : 0; }

protected:
    void _setup() override;
    std::vector<Id> _order() const override;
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
    void _glint(double seconds = 0.8);                     // two eyes in the dark
    void _show(double body, double eyes);
    void _lay_shadow(const Brazier* fire);
    void _note(const Skill* skill);
    std::vector<ShadowTwin::Deed> _plan(const Player* hero) const;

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
    void _close_in_dark(double delta);
    void _drown();

    void _split();
    void _volley(double delta);

    bool _lit = true;
    Sprite *_eyes = nullptr, *_long = nullptr;             // its own shadow, away from the fire
    double _seen = 1, _sight = 1;                          // of its body and of its eyes, 0 to 1
    double _shines = 0, _blink = 2, _smoke = 0, _beat = 0; // s
    std::vector<ShadowTwin::Deed> _deeds;                  // of the hero, the last seconds
    std::vector<Ref<Brazier>> _prey;                       // fires it breathes in
    Ref<ShadowPuddle> _puddle;
    Ref<ShadowTwin> _twin;
    std::vector<Ref<ShadowClone>> _clones;
    Ref<Brazier> _refuge;                                  // that the tide spares
    int _dives = 0;
};
