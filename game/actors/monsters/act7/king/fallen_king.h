#pragma once
#include "game/actors/monsters/stage_boss.h"

class BoneStorm;
class KingPart;
class KingWard;
class SoftGlow;

// The head says that the hands have done it, the hands that the head had ordered it. Beaten, he doesn't die:
// he scatters, and comes back from what still stands of him after a while. His ward harms whoever comes near
// and breaks only on the spikes of his own palace; his bones fly through all of it, but not through heaps.
class FallenKing : public StageBoss {
public:
    int cracks = 0;                                        // of the ward
    bool scattered() const { return _scattered; }
    void cast(Id skill) override;                          // outside his palace nothing would break his ward
    void die() override;

protected:
    void _setup() override;
    std::vector<Id> _order() const override { return {"undying", "storm"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _reset_ai() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _death_show() override;

private:
    void _stands_up();                                     // put together, for the first time
    void _stand(Id state);                                 // as he lifts the sword

    void _set_ward(bool on);
    Vec2 _hunt(Actor* target);
    Vec2 _lunge();
    Vec2 _carried(double left) const;                      // towards _lunge_to, in so many s
    void _ward_cut();
    void _spiked(Rect plate);
    void _crack();

    void _open_storm();
    void _storm();
    void _throw_wave();

    void _scatter();
    void _fling(size_t i, Vec2 to);
    void _call(double delta);
    void _rise();

    SoftGlow *_eyes = nullptr, *_chest = nullptr;
    Ref<KingWard> _ward;
    Vec2 _aim, _lunge_to;
    Ref<BoneStorm> _bones;
    int _waves = 0;
    double _phase = 0, _beat = 0;                          // rad, s

    bool _scattered = false, _final = false;
    std::vector<Ref<KingPart>> _parts;
    double _called = 0, _rising = -1;                      // s; rising less than 0: not yet
};
