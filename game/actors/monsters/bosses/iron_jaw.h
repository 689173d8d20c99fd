#pragma once
#include "game/actors/monsters/boss.h"

class WaterJet;

// A slow brute who guards the sluice: short punches, a smash that leaves him out of breath, and the
// four gates round his arena, whose water washes one away and leaves a drowned man where it ends.
class IronJaw : public Boss {
public:
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _unshaken() const override { return state == "smash"_id; }

private:
    static constexpr double PULL = 0.5, NEXT_JET = 0.15;        // s

    void _open_gates(Actor* target);
    void _open(Vec2 gate, Vec2 aim, double wait);
    double _jet_length(Vec2 gate, Vec2 dir) const;              // px, to the first wall
    void _on_jet_ended(Vec2 at);
    void _smash();
    void _punch(Actor* target);

    std::vector<Ref<WaterJet>> _jets;
};
