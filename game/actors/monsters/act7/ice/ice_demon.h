#pragma once
#include "game/actors/monsters/stage_boss.h"

class FrostWave;
class IceSpire;
class SoftGlow;

// She told her husband that the ice would hold. Curled up into a ball of ice she falls on the hero three
// times, each time where he stood when she rose. Then pillars fall round him, and when the last one has
// landed a storm leaves her that only those survive who stand behind one.
class IceDemon : public StageBoss {
protected:
    void _setup() override;
    std::vector<Id> _order() const override { return {"ball", "spires"}; }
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
    void _blow();
    void _reach(Actor* friend_, bool sheltered);

    SoftGlow* _core = nullptr;
    int _slams = 0;
    Vec2 _from, _to;                            // of the leap
    std::vector<Vec2> _spots;                   // where pillars fall
    size_t _dropped = 0;
    std::vector<Ref<IceSpire>> _pillars;
    Ref<FrostWave> _wave;
    double _beat = 0, _mist = 0;                // s
};
