#pragma once
#include "game/actors/monsters/stage_boss.h"

class FrostWave;
class IceSpire;
class SoftGlow;

// A boss of act 7: a demon of ice. With her first skill she curls up into a ball and leaps at the hero several times.
// Each leap ends at the point where he stood when it began. With her second skill, pillars of ice fall around him. When
// the last one has landed, a deadly wave of cold (`FrostWave`) spreads from her, and he must hide behind a pillar.
class IceDemon : public StageBoss {
protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"ball", "spires"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _strike(Vec2 dir) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    void _gather(double delta, Id time);
    void _curl(bool up);
    void _ball(double delta);
    void _leap();
    void _fly();
    void _slam();

    void _spires(double delta);
    void _choose_spots();
    void _charge_storm();
    void _drop(Vec2 at);
    void _release_storm();
    void _reach(Actor* victim, bool sheltered);

    SoftGlow* _core = nullptr;
    int _slams = 0;
    Vec2 _from, _to;           // start and end of a leap
    std::vector<Vec2> _spots;  // where pillars fall
    size_t _dropped = 0;       // number of pillars that fall or have fallen
    std::vector<Ref<IceSpire>> _pillars;
    Ref<FrostWave> _wave;
    double _beat = 0, _mist = 0;  // timers for `due`, s
};
