#pragma once
#include "game/actors/monsters/stage_boss.h"

class CorpseBlast;
class GroundDial;
class PlagueAura;
class PlagueCloud;
class PlagueZombie;
class SoftGlow;
class SoulOrb;

// The doctor who locked the gate, with the medicine inside and the people outside. His clouds lie everywhere.
// He raises those who died there; he lets all of his plague out at once, and only who stands in one of the
// clouds survives it; and he sends three souls after the hero, which find their way back to him as well.
class PlagueMage : public StageBoss {
public:
    void note_blast(CorpseBlast* blast);

protected:
    void _setup() override;
    std::vector<Id> _order() const override { return {"horde", "spread", "souls"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    Vec2 _key() const;                          // of the gate, which he holds up; from his feet
    void _stand(Id state);                      // as he casts
    void _ward(bool on);

    void _horde(double delta);
    void _raise();
    void _release();

    void _spread();
    void _open_burst();
    void _close_burst();
    void _ambient(double delta);
    void _lay_clouds(int count, Vec2 tiles_from_hero, double life);
    std::vector<PlagueCloud*> _clouds() const;

    void _souls();
    void _launch(int i);
    void _take_back(Vec2 at);

    struct Withering {
        Ref<PlagueZombie> who;
        double at;                              // s of the state
    };
    std::vector<Ref<PlagueZombie>> _risen;
    std::vector<Withering> _withering;
    std::vector<Ref<CorpseBlast>> _blasts;
    std::vector<Ref<PlagueCloud>> _laid;
    std::vector<Ref<SoulOrb>> _orbs;
    Ref<PlagueAura> _burst;
    Ref<GroundDial> _dial;
    SoftGlow *_light = nullptr, *_shell = nullptr;      // of the key; round him while nothing harms him
    int _sent = 0;                              // souls of this skill
    double _beat = 0, _smoke = 0, _next_cloud = 0;      // s
};
