#pragma once
#include "game/actors/monsters/stage_boss.h"

class BoneStorm;
class KingPart;
class KingWard;
class SoftGlow;

// A boss of act 7: a king of bones. When he has no life left, he scatters into parts (`KingPart`) instead of dying.
// After a while he forms again from the parts that haven't been destroyed. He dies when his head, body and legs have
// been destroyed. With his first skill he gets a ward: nothing can hurt him while he hunts the hero, and only the
// spikes of his palace (`BonePalace`) break the ward. His second skill is a storm of flying bones, from which heaps of
// bones give shelter.
class FallenKing : public StageBoss {
public:
    int cracks = 0;  // number of cracks in his ward
    bool scattered() const { return _scattered; }
    // Outside his palace there are no spikes to break his ward, so he uses "storm" instead of "undying".
    void cast(Id skill) override;
    void die() override;

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"undying", "storm"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _reset_ai() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _death_show() override;

private:
    void _end_omen();                 // called near the end of the omen, when his bones have come together
    void _go_in_cast_pose(Id state);  // goes into `state`, with the pose "cast"

    void _set_ward(bool on);
    Vec2 _hunt(Actor* target);
    Vec2 _lunge();
    Vec2 _lunge_velocity(double left) const;  // velocity that takes him to `_lunge_to` in `left` seconds
    void _ward_cut();
    void _on_spikes(Rect plate);
    void _crack();

    void _open_storm();
    void _storm();
    void _throw_wave();

    void _scatter();
    void _throw_part(size_t i, Vec2 to);
    void _reassemble(double delta);
    void _rise();

    SoftGlow *_eyes = nullptr, *_chest = nullptr;
    Ref<KingWard> _ward;
    Vec2 _aim, _lunge_to;
    Ref<BoneStorm> _bones;
    int _waves = 0;
    double _phase = 0, _beat = 0;  // direction of the first bone in a storm's first wave, rad; timer for `due`, s

    bool _scattered = false, _final = false;  // `_final`: head, body and legs are destroyed, so he really dies now
    std::vector<Ref<KingPart>> _parts;
    // s since he scattered; s until he stands up again, below 0 unless his parts are flying back.
    double _scattered_time = 0, _rising = -1;
};
