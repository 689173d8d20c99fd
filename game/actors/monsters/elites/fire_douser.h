#pragma once
#include "game/actors/monsters/ai/melee.h"

// An elite that puts out the campfires around it, and chills the hero if he comes near.
class FireDouser : public Melee {
protected:
    void _setup() override;
    void _after_move(double delta) override;
    void _on_heavy_attack(Vec2 dir) override;
};
