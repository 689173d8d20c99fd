#pragma once
#include "game/actors/monsters/stage_boss.h"

class CorpseBlast;
class GroundDial;
class PlagueAura;
class PlagueCloud;
class PlagueZombie;
class SoftGlow;
class SoulOrb;

// A boss of act 7: a doctor who has locked a gate and carries its key. Plague clouds lie in his arena. With his first
// skill he raises the dead. With his second he releases a great burst of plague, from which the clouds give shelter.
// With his third he sends souls after the hero; a soul that the hero leads back to the mage hurts the mage himself.
class PlagueMage : public StageBoss {
public:
    // Remembers a corpse that will explode. The death of the mage cancels the explosion.
    void note_blast(CorpseBlast* blast);

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"horde", "spread", "souls"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    Vec2 _key() const;  // position of the key in his hand, px from his feet
    void _go_in_cast_pose(Id state);
    void _set_ward(bool on);

    void _horde(double delta);
    void _raise();
    void _end_horde();

    void _spread();
    void _open_burst();
    void _close_burst();
    void _add_cloud(double delta);
    void _lay_clouds(int count, Vec2 tiles_from_hero, double life);
    std::vector<PlagueCloud*> _clouds() const;

    void _souls();
    void _launch(int i);
    void _hit_by_soul(Vec2 at);

    struct Withering {  // a zombie that dies at the end of the skill
        Ref<PlagueZombie> who;
        double at;  // value of `state_t` at which the zombie dies, s
    };
    std::vector<Ref<PlagueZombie>> _risen;
    std::vector<Withering> _withering;
    std::vector<Ref<CorpseBlast>> _blasts;
    std::vector<Ref<PlagueCloud>> _laid_clouds;
    std::vector<Ref<SoulOrb>> _orbs;
    Ref<PlagueAura> _burst;
    Ref<GroundDial> _dial;
    SoftGlow *_light = nullptr, *_shell = nullptr;  // glow of the key; glow around him while his ward protects him
    int _souls_sent = 0;                            // number of souls that he has sent in this skill
    double _beat = 0, _smoke = 0, _next_cloud = 0;  // timers for `due`, s
};
