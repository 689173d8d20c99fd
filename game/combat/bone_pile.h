#pragma once
#include "game/combat/combat.h"

// Bones that serve as a corpse.
class BonePile : public Node2D, public CorpseBody {
public:
    double life = 30;                       // that corpse skills count with
    bool has_corpse() const override { return false; }
    void consume_corpse() override {}
    double corpse_life() const override { return life; }
};
