#pragma once
#include "game/actors/monsters/ai/melee.h"

// Fires die around it, and the hero freezes.
class FireDouser : public Melee {
protected:
    void _setup() override;
    void _after_move(double delta) override;
    void _heavy_falls(Vec2 dir) override;
};
