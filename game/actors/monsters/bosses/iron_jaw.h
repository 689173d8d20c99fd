#pragma once
#include "game/actors/monsters/boss.h"

class WaterJet;

// A boss: a slow giant who guards the sluice. He punches at close range. He smashes the ground, and is
// exhausted for a moment afterwards. He also opens some of the four water gates around his arena: their jets
// carry away everybody whom they hit, and a drowned man rises where a jet ends.
class IronJaw : public Boss {
public:
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _is_unstoppable() const override { return state == "smash"_id; }

private:
    static constexpr double PULL = 0.5, NEXT_JET = 0.15;  // s

    void _open_gates(Actor* target);
    void _open(Vec2 gate, Vec2 aim, double wait);
    double _jet_length(Vec2 gate, Vec2 dir) const;  // px, to the first wall
    void _on_jet_ended(Vec2 at);
    void _smash();
    void _punch(Actor* target);

    std::vector<Ref<WaterJet>> _jets;
};
