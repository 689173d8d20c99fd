#pragma once
#include "engine/canvas/material.h"
#include "game/actors/monsters/stage_boss.h"

class FxCord;
class RotBabe;

// A boss of act 7: a mother whose children (`RotBabe`) run back to her. Each child that reaches her heals her, and the
// first few also make her attacks stronger. She ties the hero to herself with a cord and pulls him in, leaps at him,
// and leaves pools of rot.
//
// brood_mother.cpp has her body, her children, her entrance and her death; brood_mother_skills.cpp has her skills.
class BroodMother : public StageBoss {
public:
    int fed = 0;                                // children that she has absorbed, up to "fed_max" of her record
    void absorb(RotBabe* babe);                 // called by a child that has reached her
    double damage_taken_mult() const override;  // higher during the skill "awaken"

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override;
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _strike(Vec2 dir) override;
    void _after_move(double delta) override;
    void _on_hurt(double damage) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    double _damage_factor() const;  // factor on the damage of her attacks; rises with `fed`
    Vec2 _mouth() const;
    void _drip(bool blood = false);
    void _drip_many(int drops);
    void _strain(double delta);  // shows how she strains to give birth
    RotBabe* _add_babe(Vec2 at, Vec2 away, double away_time);
    void _spit(const Actor* target);

    void _birth(double delta);
    void _cord_skill();
    void _tie_hero(Player* hero);
    void _pull_in(Player* hero);
    void _pounce();
    void _leap();
    void _come_down();
    void _rot_tide(double delta);
    void _wave();
    void _awaken(double delta);

    Material::Shared _flesh;
    double _breath = 1;           // see `brood_body`
    double _drop = 0, _beat = 0;  // timers for `due`, s
    std::vector<Ref<RotBabe>> _babes;
    Ref<FxCord> _cord;
    Vec2 _from, _to;          // start and end of a leap; the cord and the tide of rot aim at `_to`
    int _count = 0;           // number of leaps, or of children from the sacs, so far in this skill
    std::vector<Vec2> _sacs;  // positions of the sacs in the room from which children come
};
