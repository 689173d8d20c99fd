#pragma once
#include "engine/canvas/material.h"
#include "game/actors/monsters/stage_boss.h"

class FxCord;
class RotBabe;

// The midwife told every child that it was dark outside and had better wait. Each one that comes back to her
// heals her and makes her strike harder. She ties the hero to herself and reels him in, leaps on him, and
// leaves rot wherever she can.
//
// brood_mother.cpp is her body, her children, how she comes and goes; brood_mother_skills.cpp what she does.
class BroodMother : public StageBoss {
public:
    int fed = 0;
    void absorb(RotBabe* babe);                            // it has come back to her
    double damage_taken_mult() const override;             // she minds nothing else while her brood wakes

protected:
    void _setup() override;
    std::vector<Id> _order() const override;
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
    double _fury() const;                                  // what feeding adds to her blows
    Vec2 _mouth() const;
    void _drip(bool blood = false);
    void _gush(int drops);
    void _heave(double delta);                             // before she gives birth
    RotBabe* _bear(Vec2 at, Vec2 away, double strays);
    void _spit(const Actor* target);

    void _birth(double delta);
    void _cord_skill();
    void _tie(Player* hero);
    void _reel(Player* hero);
    void _pounce();
    void _leap();
    void _land();
    void _rot_tide(double delta);
    void _wave();
    void _awaken(double delta);

    Material::Shared _flesh;
    double _breath = 1;                                    // 1 as a rule
    double _drop = 0, _beat = 0;                           // s
    std::vector<Ref<RotBabe>> _babes;
    Ref<FxCord> _cord;
    Vec2 _from, _to;                                       // of a leap; _to also where she aims
    int _count = 0;                                        // leaps, waves, children of this skill
    std::vector<Vec2> _sacs;
};
