#pragma once
#include "game/actors/monsters/monster.h"

class FxBeam;

// A monster that keeps its distance and casts bolts. With a chant it revives dead monsters near it, of the kinds that
// its record names. A hit interrupts the chant.
class Reviver : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_hurt(double damage) override;
    void _reset_ai() override;

private:
    bool _start_chant();
    void _chant();
    void _stop_chant();
    void _cast(Actor* target);

    double _cd = 0, _revive_cd = 0;  // s
    Vec2 _aim;
    RefSet<Monster> _fallen;  // the dead monsters that it is reviving
    std::vector<Ref<FxBeam>> _beams;
};
