#pragma once
#include "game/actors/monsters/monster.h"

class RotMother;

// A boil on the rot mother's body that can be hit like a monster. When it bursts, it costs her part
// of her life and leaves a blast of poison.
class Pustule : public Monster {
public:
    Ref<RotMother> mother;
    Vec2 offset;        // px from her feet
    double height = 0;  // px above the ground

    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}
    void launch(double) override {}

protected:
    void _setup() override;
    void _after_move(double delta) override;
    Vec2 _separation() override { return {}; }
    void _update_awareness(Player* hero) override;
    void _on_died() override;
};
