#pragma once
#include "game/actors/monsters/ai/caster.h"

class FxBeam;

// An elite who gives shields of blood to herself and the monsters of her family near her. When she has little life
// left, she can kill one of them to heal herself.
class Matron : public Caster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;

private:
    static constexpr Color BLOOD{0.9, 0.15, 0.2};
    void _shield_kin();
    bool _start_sacrifice();
    void _sacrifice();

    double _shield_cd = 0, _sacrifice_cd = 0;  // s
    Ref<Monster> _victim;
    Ref<FxBeam> _beam;  // shown from the victim to her while she sacrifices it
};
