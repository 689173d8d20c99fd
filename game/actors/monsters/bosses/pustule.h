#pragma once
#include "game/actors/monsters/monster.h"

class RotMother;

// A boil on the rot mother's body. It can be hit like any monster, costs her a piece of her life
// when it bursts, and leaves a blast of poison behind.
class Pustule : public Monster {
public:
    Ref<RotMother> mother;
    Vec2 offset;                            // from her feet
    double height = 0;                      // px above the ground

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
