#pragma once
#include "game/actors/monsters/boss.h"

class WaterJet;

// A boss: a slow giant who guards a sluice. He punches close targets, and smashes the ground around him, which leaves
// him out of breath for a moment. He also opens some of the four water gates around his arena. Their jets of water push
// the hero and his allies away. Where a jet ends, a drowned man can rise and attack.
class IronJaw : public Boss {
public:
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _is_unstoppable() const override { return state == "smash"_id; }

private:
    // s that his move takes when he opens the gates; s between two jets.
    static constexpr double PULL = 0.5, NEXT_JET = 0.15;

    void _open_gates(Actor* target);
    void _start_jet(Vec2 gate, Vec2 aim, double wait);
    double _jet_length(Vec2 gate, Vec2 dir) const;  // px from a gate to the first wall, at most the arena's diameter
    void _on_jet_ended(Vec2 at);
    void _smash();
    void _punch(Actor* target);

    std::vector<Ref<WaterJet>> _jets;
};
