#pragma once
#include "game/actors/monsters/ai/reviver.h"

// A monster of the ghost ship: the ship's doctor, who casts bolts of poison. With a chant he makes skeletons
// (`PirateSkeleton`) that are heaps of bones stand up at once, and gives shields to other pirates near him. A hit
// interrupts the chant.
class WitchDoctor : public Reviver {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_hurt(double damage) override;
    void _reset_ai() override;

private:
    static constexpr Color GREEN{0.45, 1.0, 0.5};
    bool _begin_juju();
    void _finish_juju();
    void _stop_juju();
    double _juju_cd = 0;        // s until he can chant again
    RefSet<Monster> _patients;  // the monsters that his chant will help
    std::vector<Ref<FxBeam>> _links;
};
