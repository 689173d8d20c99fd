#pragma once
#include "game/actors/monsters/stage_boss.h"

class LightSource;
class SoftGlow;

// Nobody told him that the war is over. He makes the ground heave; and then his fury takes him: a spirit
// whom nothing harms and nobody outruns. Only who goes through one of the old gates shakes him off for a
// moment. When it has left him he stands there and pants.
class AncientBerserker : public StageBoss {
public:
    bool spirit = false;

protected:
    void _setup() override;
    std::vector<Id> _order() const override { return {"quake", "berserk"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;

private:
    class FuryBar;
    void _heave(double delta);
    void _slam();
    void _burn(double delta);
    void _be_spirit(bool on);
    Vec2 _rage(double delta, Actor* target);
    void _lose_him();
    void _chop();

    SoftGlow* _halo = nullptr;
    LightSource* _light = nullptr;
    Ref<FuryBar> _bar;
    int _hops = 0;                              // of the hero through the gates, when he last looked
    double _lost = 0;                           // s that he still seeks him
    double _swing = -1;                         // s until the swing under way lands; less than 0: none
    Vec2 _aim, _from;                           // of that swing, as the ground shows it
    double _cooldown = 0, _puff = 0, _ghost = 0, _turn = 0;      // s
};
